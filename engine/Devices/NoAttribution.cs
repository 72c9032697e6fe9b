using System.Collections.Generic;

namespace Engine;

/// <summary>Sends nothing anywhere. It only keeps what would have been told.</summary>
public sealed class NoAttribution : IAttribution
{
    private readonly List<object> m_Calls = [];

    /// <summary>The names of the calls, and the purchases.</summary>
    public IReadOnlyList<object> Calls => m_Calls;

    public void Activate() => m_Calls.Add(nameof(Activate));

    public void TrackInstall() => m_Calls.Add(nameof(TrackInstall));

    public void TrackSession() => m_Calls.Add(nameof(TrackSession));

    public void TrackPurchase(AttributedPurchase purchase) => m_Calls.Add(purchase);
}
