using System.Collections.Generic;
using App.General;
using App.Network;

namespace App.Sequence.Loading;

/// <summary>Between logo and title: makes the game ready to be played, and shows how far it is.</summary>
public sealed class Main : ScreenMain<View>
{
    private Model m_Model = null!;
    private Controller m_Controller = null!;

    protected override void OnCreate()
    {
        AppManager.instance?.InitializeGame();
        m_Model = GetComponent<Model>()!;
        m_Controller = GetComponent<Controller>()!;
    }

    /// <summary>A server that runs within the program may still be starting.</summary>
    protected override bool IsReady() => AppManager.instance is { enableGame: true } && NetworkConfig.Server.Length > 0;

    protected override void Setup(View view)
    {
        view.Setup(m_Model);
        m_Controller.onFinish = () => GoTo("Title", false, new Dictionary<string, object?> { ["IsValidPlayer"] = m_Model.isValidPlayer });
        m_Controller.Setup(m_Model, view);
    }

    protected override void OnDestroy() => view?.End();
}
