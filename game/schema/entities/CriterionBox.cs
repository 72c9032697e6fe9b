namespace App.Network.Entity.CriterionBox;

/// <summary>What a block's box held.</summary>
public class Reward
{
    public int id;
    public Item.CriterionBoxItem[]? items;
    public int treasureBoxKeyCount;
    public int freeWalkStoneCount;
}
