using System.Collections;
using Fwk.Core;
using Fwk.Scene;

namespace App.Sequence.Loading;

/// <summary>Ends the way through the game as far as it is built, and leads back to the logo.</summary>
public sealed class Main : SequenceBase
{
    private View? m_View;

    public override bool IsInitialized() => m_View is not null;

    protected override void OnStart() => StartRoutine(Initialize());

    protected override void OnDestroy() => Utilities.SafeDestroy(ref m_View);

    private IEnumerator Initialize()
    {
        yield return View.Create(view => m_View = view);
        m_View!.onClickBack = () => SequenceManager.instance?.RequestChange("Logo", false);
    }
}
