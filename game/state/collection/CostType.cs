namespace App.Work;

/// <summary>What a shop on the map sells for.</summary>
public enum CostType
{
    Gold = 0,
    VMP = 1,
}
