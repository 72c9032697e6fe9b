using System.Collections.Generic;
using App.Field;

namespace App.Sequence.PlayerStatus;

/// <summary>Shows the player's character and how he has come along. From here he changes his name, his looks and his music.</summary>
public sealed class Main : ScreenMain<View>
{
    private const string VisualLevelKey = "VisualLevel";

    private Model m_Model = null!;
    private Controller m_Controller = null!;

    public override void Bootstrap(Dictionary<string, object?>? parameters, bool forward)
    {
        if (!forward && parameters?.GetValueOrDefault(VisualLevelKey) is ZoomLevelObserver.VisualLevel visualLevel)
        {
            m_Controller.visualLevel = visualLevel;
        }
    }

    public override void Backup(ref Dictionary<string, object?>? parameters) => (parameters ??= [])[VisualLevelKey] = m_Controller.visualLevel;

    /// <summary>A server that refuses the present name has to be given another one, and that can only be typed here.</summary>
    public override void ConnectFinish(object? response, bool success) => m_Model.Setup();

    public void GotoBgm() => ChangeSequence("BGMSelection");

    public void GotoSkin() => ChangeSequence("SkinSelection");

    protected override void OnCreate()
    {
        m_Model = GetComponent<Model>()!;
        m_Controller = GetComponent<Controller>()!;
    }

    protected override bool IsReady() => m_Model.ready;

    protected override void Setup(View view)
    {
        view.Setup(m_Model);
        view.onClickBgm = GotoBgm;
        view.onClickSkin = GotoSkin;
        m_Controller.Setup(m_Model, view);
        m_Controller.onClickBack = Back;
    }

    private void ChangeSequence(string sequenceName)
    {
        m_Controller.isComingBack |= !decided;
        GoTo(sequenceName, true);
    }
}
