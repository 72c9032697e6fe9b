namespace App.Work;

/// <summary>How far a block is painted, in percent.</summary>
public sealed class BlockPaintWork
{
    private int m_Percent;

    public int percent => m_Percent;

    public void SetPercent(int value) => m_Percent = value;
}
