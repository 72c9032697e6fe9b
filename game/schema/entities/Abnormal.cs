namespace App.Network.Entity.Abnormal;

/// <summary>An abnormal state; it ends <c>expire</c> seconds after <c>applied</c>.</summary>
public class Abnormal
{
    public int id;
    public int applied;
    public int expire;
}

/// <summary>The player's abnormal state, if there is one.</summary>
public class PlayerAbnormal
{
    public Abnormal? abnormal;
}
