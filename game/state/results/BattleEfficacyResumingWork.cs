namespace App.Work;

/// <summary>An efficacy of an interrupted battle, and the turns that it still lasts.</summary>
public sealed class BattleEfficacyResumingWork
{
    public int id;
    public int remainingTurn;
}
