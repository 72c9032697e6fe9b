namespace App.Field.Objects;

/// <summary>What holds for everyone who walks on the map.</summary>
public static class Config
{
    /// <summary>While it is off they walk on the spot.</summary>
    public static bool rigidbodyControllerMoveEnabled { get; set; } = true;
}
