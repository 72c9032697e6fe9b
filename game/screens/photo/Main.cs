using System.Collections;
using Fwk.Core;
using Fwk.Scene;

namespace App.Sequence.AugmentedRealityMode;

/// <summary>The player's character stands in the picture of the phone's camera, and can be photographed there.</summary>
public sealed class Main : SequenceBase
{
    private Controller m_Controller = null!;
    private View? m_View;
    private bool m_Initialized;
    private bool m_Decided;

    public override bool IsInitialized() => m_Initialized;

    public override bool IsFinalized() => m_View is null || m_View.IsClosed();

    public override void Open() => m_View?.Open();

    public override void Close() => m_View?.Close();

    protected override void OnCreate() => m_Controller = GetComponent<Controller>()!;

    protected override void OnStart() => StartRoutine(Initialize());

    protected override void OnDestroy() => Utilities.SafeDestroy(ref m_View);

    private IEnumerator Initialize()
    {
        yield return View.Create(view => m_View = view);
        m_Controller.onBack = Back;
        m_Controller.Setup(m_View!);
        m_Initialized = true;
    }

    private void Back() => m_Decided = m_Decided || SequenceManager.instance is { } screens && screens.Back();
}
