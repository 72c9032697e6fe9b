namespace App.General;

/// <summary>The fixed numbers of the treasure-box rules.</summary>
public static class CommonConstants
{
    public const int TREASURE_BOX_EXTRA_DAY = 7;

    /// <summary>Most additional slots.</summary>
    public const int TREASURE_BOX_EXTENSION_MAX = 1020;

    public const int TREASURE_BOX_FREEZE_TIME = 24;

    /// <summary>Most frozen slots, and most thawed ones.</summary>
    public const int TREASURE_BOX_FREEZE_MAX_NUM = 1024;

    /// <summary>Slots that every player starts with.</summary>
    public const int TREASURE_BOX_INITIAL_NUM = 4;

    /// <summary>Minutes of waiting that one walk stone buys.</summary>
    public const int TREASURE_BOX_OPEN_PER_MINUTES = 2;
}
