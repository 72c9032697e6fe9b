using System.Collections;
using System.Collections.Generic;
using Fwk.Core;
using Fwk.Scene;

namespace App.Sequence.PlayerCreation;

/// <summary>Lets a new player choose who walks, in which colour, and under which name.</summary>
public sealed class Main : SequenceBase
{
    private Model m_Model = null!;
    private Controller m_Controller = null!;
    private View? m_View;
    private bool m_Initialized;
    private bool m_Decided;

    public override void Bootstrap(Dictionary<string, object?>? parameters, bool forward) => m_Model.Setup();

    public override bool IsInitialized() => m_Initialized;

    protected override void OnCreate()
    {
        m_Model = GetComponent<Model>()!;
        m_Controller = GetComponent<Controller>()!;
    }

    protected override void OnStart() => StartRoutine(Initialize());

    protected override void OnDestroy() => Utilities.SafeDestroy(ref m_View);

    private IEnumerator Initialize()
    {
        yield return View.Create(view => m_View = view);
        m_View!.Setup(m_Model);
        m_Controller.onFinish = OnFinish;
        m_Controller.Setup(m_Model, m_View);
        m_Initialized = true;
    }

    private void OnFinish()
    {
        if (!m_Decided)
        {
            m_Decided = true;
            SequenceManager.instance?.RequestChange("Prologue", false);
        }
    }
}
