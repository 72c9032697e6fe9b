namespace App.Network.Entity.Event;

/// <summary>Something that a request has caused besides its answer.</summary>
public class Event
{
    public string type = string.Empty;
    public string payload = string.Empty;
}

/// <summary>Payload: the bag has changed.</summary>
public class BagChangePayload
{
    public int itemId;
    public int count;
}

/// <summary>Payload: the equipment has changed.</summary>
public class EquipmentChangePayload
{
    public int itemId;
    public int count;
    public int slot;
    public Category category;

    /// <summary>What was changed; the names are those of the wire.</summary>
    public enum Category
    {
        weapon = 1,
        shield = 2,
        accessory = 3,
    }
}

/// <summary>Payload: a battle pocket has changed.</summary>
public class PocketChangePayload
{
    public int itemId;
    public int count;
    public int slot;
}
