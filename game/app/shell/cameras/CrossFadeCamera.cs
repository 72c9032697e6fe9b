using Fwk.Core;

namespace App.General;

/// <summary>Can hold the picture of the field and fade it out over the live one.</summary>
public sealed class CrossFadeCamera : SingletonBehaviour<CrossFadeCamera>
{
    public void BeginCrossfade()
    {
    }

    /// <param name="duration">Seconds from full to nothing.</param>
    /// <param name="ratio">The share of it that has already passed when it begins.</param>
    public void BeginCrossfade(float duration, float ratio)
    {
    }

    public void EndCrossfade()
    {
    }
}
