using System.Collections;
using App.Work;
using Engine;
using Fwk.Scene;

namespace App.Sequence.Startup;

/// <summary>Brings a player back onto the map, or into the battle that was cut off. It has no view: the map shows all of it.</summary>
public sealed class Main : SequenceBase
{
    private Model m_Model = null!;
    private Controller m_Controller = null!;
    private bool m_Initialized;
    private bool m_Decided;

    public override bool IsInitialized() => m_Initialized;

    protected override void OnCreate()
    {
        m_Model = GetComponent<Model>()!;
        m_Controller = GetComponent<Controller>()!;
    }

    protected override void OnStart() => StartRoutine(Initialize());

    private IEnumerator Initialize()
    {
        yield return Wait.While(static () => GameWork.instance?.playerWork is null);
        m_Controller.onFinish = GotoNextSequence;
        m_Controller.Setup(m_Model);
        m_Initialized = true;
    }

    private void GotoNextSequence()
    {
        if (m_Decided)
        {
            return;
        }

        m_Decided = true;
        if (m_Model.ticket.Length == 0)
        {
            SequenceManager.instance?.RequestChange("Home", false);
        }
        else
        {
            SequenceManager.instance?.RequestChange("Battle", m_Model.parameters, false);
        }
    }
}
