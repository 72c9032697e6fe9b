namespace App.Network.Entity.MonsterDex;

/// <summary>An entry of the monster dictionary.</summary>
public class MonsterDex
{
    public int collectionNo;
    public int monsterId;
    public int winCount;
    public int joinCount;
}

/// <summary>What the dictionary's pages say of the whole.</summary>
public class ListInfo
{
    public int totalCountJoinTypes;
}
