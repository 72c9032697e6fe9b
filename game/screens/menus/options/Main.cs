using System.Collections.Generic;

namespace App.Sequence.OptionSetting;

/// <summary>The game as the player likes it, and all that there is to read and to do about it.</summary>
public sealed class Main : ScreenMain<View>
{
    private Model m_Model = null!;
    private Controller m_Controller = null!;

    public override void Bootstrap(Dictionary<string, object?>? parameters, bool forward) => m_Model.Setup();

    protected override void OnCreate()
    {
        m_Model = GetComponent<Model>()!;
        m_Controller = GetComponent<Controller>()!;
    }

    protected override bool IsReady() => m_Model.ready;

    protected override void Setup(View view)
    {
        view.Setup(m_Model);
        view.onClickBack = Back;
        m_Controller.Setup(m_Model, view);
    }
}
