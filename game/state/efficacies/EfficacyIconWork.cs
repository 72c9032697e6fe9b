namespace App.Work;

/// <summary>What the status panels show of a field efficacy; it ends <c>expireTime</c> seconds after <c>appliedTime</c>.</summary>
public sealed class EfficacyIconWork(int iconType, int appliedTime, int expireTime, string name, string description)
{
    public readonly int iconType = iconType;
    public readonly int appliedTime = appliedTime;
    public readonly int expireTime = expireTime;
    public readonly string name = name;
    public readonly string description = description;
}
