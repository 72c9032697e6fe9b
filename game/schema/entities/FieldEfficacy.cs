namespace App.Network.Entity.FieldEfficacy;

/// <summary>A buff on the map; it ends <c>expire</c> seconds after <c>applied</c>.</summary>
public class FieldEfficacy
{
    public int fieldEfficacyDataId;
    public int applied;
    public int expire;
}
