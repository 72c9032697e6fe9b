namespace App.Network.Entity.MonsterDrip;

/// <summary>What the player has gathered for a monster drip.</summary>
public class MonsterDrip
{
    public int id;
    public sbyte energy;
    public bool isNew;
}

/// <summary>An item that a monster drip has given.</summary>
public class GeneratedItem
{
    public int id;
    public int count;
    public bool isNew;
}

/// <summary>A monster that has become a friend.</summary>
public class JoinedMonster
{
    public int id;
    public bool isNew;
}

/// <summary>Either an item or a friend.</summary>
public class MonsterDripProduct
{
    public GeneratedItem? item;
    public JoinedMonster? monster;
}

/// <summary>Answer to a monster drip: the product, and what it cost.</summary>
public class MonsterDripResult
{
    public MonsterDripProduct? product;
    public int usedEnergy;
    public int remainingEnergy;
    public bool presentBox;
    public int destroyedCount;
}
