using System.Collections.Generic;
using App.General;

namespace App.Sequence.Title;

/// <summary>The title over the living map: whoever has a player goes on to it, everyone else to the making of one.</summary>
public sealed class Main : ScreenMain<View>
{
    private Model m_Model = null!;
    private Controller m_Controller = null!;

    public override void Bootstrap(Dictionary<string, object?>? parameters, bool forward)
    {
        if (parameters?.GetValueOrDefault("IsValidPlayer") is bool isValidPlayer)
        {
            m_Model.isValidPlayer = isValidPlayer;
        }
    }

    public override void Close()
    {
        base.Close();
        m_Controller.Teardown();
    }

    protected override void OnCreate()
    {
        m_Model = GetComponent<Model>()!;
        m_Controller = GetComponent<Controller>()!;
    }

    protected override void Setup(View view)
    {
        view.Setup();
        m_Controller.onFinish = GotoNextSequence;
        m_Controller.Setup(m_Model, view);
    }

    /// <param name="next">False starts the game anew, with empty caches.</param>
    private void GotoNextSequence(bool next)
    {
        if (next)
        {
            GoTo(m_Model.isValidPlayer ? "Startup" : "PlayerCreation", false);
        }
        else if (!decided && AppManager.instance is { } manager)
        {
            decided = true;
            manager.clearCache = true;
            manager.HotReset();
        }
    }
}
