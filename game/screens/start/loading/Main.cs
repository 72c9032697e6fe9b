using System.Collections;
using System.Collections.Generic;
using App.General;
using App.Network;
using Fwk.Scene;

namespace App.Sequence.Loading;

/// <summary>Between logo and title: makes the game ready to be played, and shows how far it is.</summary>
public sealed class Main : SequenceBase
{
    private Model m_Model = null!;
    private Controller m_Controller = null!;
    private View? m_View;
    private bool m_Initialized;

    public override bool IsInitialized() => m_Initialized;

    protected override void OnCreate()
    {
        AppManager.instance?.InitializeGame();
        m_Model = GetComponent<Model>()!;
        m_Controller = GetComponent<Controller>()!;
    }

    protected override void OnStart() => StartRoutine(Initialize());

    protected override void OnDestroy()
    {
        m_View?.End();
        m_View = null;
    }

    private IEnumerator Initialize()
    {
        yield return View.Create(view => m_View = view);
        m_View!.Setup(m_Model);

        // One that runs within the program may still be starting.
        yield return Controller.WaitInGame(static () => NetworkConfig.Server.Length > 0);
        m_Controller.onFinish = GotoNextSequence;
        m_Controller.Setup(m_Model, m_View);
        m_Initialized = true;
    }

    private void GotoNextSequence() =>
        SequenceManager.instance?.RequestChange("Title", new Dictionary<string, object?> { ["IsValidPlayer"] = m_Model.isValidPlayer }, false);
}
