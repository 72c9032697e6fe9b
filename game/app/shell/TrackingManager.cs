using Fwk.Core;

namespace App;

/// <summary>Tells an attribution service of installs and sessions. There is none yet: nothing is sent.</summary>
public sealed class TrackingManager : Singleton<TrackingManager>
{
    public void Activate()
    {
    }

    public void TrackInstall()
    {
    }

    public void TrackSession()
    {
    }
}
