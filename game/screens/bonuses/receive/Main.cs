using System.Collections;
using System.Collections.Generic;
using Engine;
using Fwk.Core;
using Fwk.Scene;

namespace App.Sequence.ReceiveBlockBonus;

/// <summary>The bonus that comes regularly for all open blocks: received at once, and shown with those before it.</summary>
public sealed class Main : SequenceBase
{
    private Model m_Model = null!;
    private View? m_View;
    private Controller m_Controller = null!;
    private bool m_Initialized;
    private bool m_Decided;
    private bool m_Finalized;

    public override void Bootstrap(Dictionary<string, object?>? parameters, bool forward) => m_Model.Setup();

    public override bool IsInitialized() => m_Initialized;

    public override bool IsFinalized() => m_Finalized;

    public override void Open() => m_View!.Open();

    public override void Close() => m_View!.Close();

    public void OnClickOK() => m_Decided = m_Decided || SequenceManager.instance?.Back() == true;

    protected override void OnCreate()
    {
        m_Model = GetComponent<Model>()!;
        m_Controller = GetComponent<Controller>()!;
    }

    protected override void OnStart() => StartRoutine(Initialize());

    protected override void OnDestroy()
    {
        Utilities.SafeDestroy(ref m_View);
        m_Controller.AddLog();
    }

    private IEnumerator Initialize()
    {
        yield return View.Create(view => m_View = view);
        yield return Wait.Until(() => m_Model.ready);
        m_View!.onFinishLongestTween = () => m_Finalized = true;
        m_View.Setup(m_Model);
        m_View.onClickOK = OnClickOK;
        m_Controller.Setup(m_Model);
        m_Initialized = true;
    }
}
