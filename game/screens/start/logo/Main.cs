using System.Collections;
using App.General;
using Fwk.Core;
using Fwk.Scene;

namespace App.Sequence.Logo;

/// <summary>The first screen, and the one to which every reset returns.</summary>
public sealed class Main : SequenceBase
{
    private Controller m_Controller = null!;
    private View? m_View;
    private bool m_Initialized;
    private bool m_Decided;

    public override bool IsInitialized() => m_Initialized;

    protected override void OnCreate() => m_Controller = GetComponent<Controller>()!;

    protected override void OnStart() => StartRoutine(Initialize());

    protected override void OnDestroy() => Utilities.SafeDestroy(ref m_View);

    private IEnumerator Initialize()
    {
        yield return Downloader.instance?.Create();
        yield return View.Create(view => m_View = view);
        m_Controller.onTimeout = GotoNextSequence;
        m_Controller.Setup(m_View!);
        m_Initialized = true;
    }

    private void GotoNextSequence()
    {
        if (!m_Decided)
        {
            m_Decided = true;
            SequenceManager.instance?.RequestChange("Loading", false);
        }
    }
}
