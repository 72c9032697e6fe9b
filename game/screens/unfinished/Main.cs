using System.Collections;
using Fwk.Core;
using Fwk.Scene;

namespace App.Sequence.Unfinished;

/// <summary>Stands in for every screen that isn't built yet, and leads back to where the player came from.</summary>
public sealed class Main : SequenceBase
{
    private View? m_View;

    public override bool IsInitialized() => m_View is not null;

    public override void Open()
    {
        // Where nothing is stacked there would be no way out.
        if (BackKey.instance is { } backKey && backKey.CalculateContentIndex(false) < 0)
        {
            backKey.Push(GameObject, _ => SequenceManager.instance?.RequestChange("Home", false));
        }
    }

    public override void Close()
    {
        BackKey.instance?.Remove(GameObject);
        m_View!.onClickBack = null;
    }

    protected override void OnStart() => StartRoutine(Initialize());

    protected override void OnDestroy() => Utilities.SafeDestroy(ref m_View);

    private IEnumerator Initialize()
    {
        yield return View.Create(view => m_View = view);
        m_View!.screenName = SequenceManager.instance?.sequenceName ?? "";
        m_View.onClickBack = () => SequenceManager.instance?.Back();
    }
}
