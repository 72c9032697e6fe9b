namespace App.Network.Entity.Speed;

/// <summary>What walking has earned since the last report.</summary>
public class Speed
{
    public float averageSpeed;
    public bool validSpeed;
    public int vmp;
    public int addedVmp;
    public string totalMoveDistance = string.Empty;
    public string addedMoveDistance = string.Empty;
}
