namespace App.Network.Entity.PresentBox;

/// <summary>The item of a present.</summary>
public class Item
{
    public int id;
    public int count;
}

/// <summary>A present that waits until <c>expire</c>.</summary>
public class PresentBox
{
    public string id = string.Empty;
    public Item? item;
    public int? treasureBoxKeyCount;
    public int? freeWalkStoneCount;
    public int? reasonTextId;
    public string reasonFreeMsg = string.Empty;
    public int expire;
}

/// <summary>A present in the list.</summary>
public class PresentBoxAndIsNew : PresentBox
{
    public bool isNew;
}

/// <summary>A present that the player has asked for.</summary>
public class ReceivedPresentBox
{
    public string id = string.Empty;
    public Item? item;
    public int treasureBoxKeyCount;
    public int freeWalkStoneCount;
    public int reasonTextId;
    public int expire;
}

/// <summary>Whether a present was received.</summary>
public class ReceiveResult
{
    public ReceivedPresentBox? presentBox;
    public bool isReceived;
    public ReceiveFailureReason failureReason;
}
