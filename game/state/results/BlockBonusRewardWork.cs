namespace App.Work;

/// <summary>What a block bonus is worth.</summary>
public sealed class BlockBonusRewardWork(int vmp, int gold, int lvExp)
{
    public int vmp = vmp;
    public int gold = gold;
    public int lvExp = lvExp;
}
