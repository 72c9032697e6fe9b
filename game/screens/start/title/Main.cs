using System.Collections;
using System.Collections.Generic;
using App.General;
using Engine;
using Fwk.Core;
using Fwk.Scene;

namespace App.Sequence.Title;

/// <summary>The title over the living map: whoever has a player goes on to it, everyone else to the making of one.</summary>
public sealed class Main : SequenceBase
{
    private Model m_Model = null!;
    private Controller m_Controller = null!;
    private View? m_View;
    private bool m_Initialized;
    private bool m_Decided;

    public override void Bootstrap(Dictionary<string, object?>? parameters, bool forward)
    {
        if (parameters?.GetValueOrDefault("IsValidPlayer") is bool isValidPlayer)
        {
            m_Model.isValidPlayer = isValidPlayer;
        }
    }

    public override bool IsInitialized() => m_Initialized;

    public override bool IsFinalized() => m_View.IsNull() || m_View.IsClosed;

    public override void Open() => m_View?.Open();

    public override void Close()
    {
        m_View?.Close();
        m_Controller.Teardown();
    }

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
        m_View!.Setup();
        m_Controller.onFinish = GotoNextSequence;
        m_Controller.Setup(m_Model, m_View);
        m_Initialized = true;
    }

    /// <param name="next">False starts the game anew, with empty caches.</param>
    private void GotoNextSequence(bool next)
    {
        if (m_Decided)
        {
            return;
        }

        m_Decided = true;
        if (next)
        {
            SequenceManager.instance?.RequestChange(m_Model.isValidPlayer ? "Startup" : "PlayerCreation", false);
        }
        else if (AppManager.instance is { } manager)
        {
            manager.clearCache = true;
            manager.HotReset();
        }
    }
}
