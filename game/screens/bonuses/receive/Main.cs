using System.Collections.Generic;

namespace App.Sequence.ReceiveBlockBonus;

/// <summary>The bonus that comes regularly for all open blocks: received at once, and shown with those before it.</summary>
public sealed class Main : ScreenMain<View>
{
    private Model m_Model = null!;
    private Controller m_Controller = null!;

    public override void Bootstrap(Dictionary<string, object?>? parameters, bool forward) => m_Model.Setup();

    public void OnClickOK() => Back();

    protected override void OnCreate()
    {
        m_Model = GetComponent<Model>()!;
        m_Controller = GetComponent<Controller>()!;
    }

    protected override bool IsReady() => m_Model.ready;

    protected override void Setup(View view)
    {
        view.onClickOK = OnClickOK;
        view.Setup(m_Model);
        m_Controller.Setup(m_Model);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        m_Controller.AddLog();
    }
}
