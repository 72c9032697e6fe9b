using System.Collections.Generic;

namespace App.Sequence.PlayerCreation;

/// <summary>Lets a new player choose who walks, in which colour, and under which name.</summary>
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

    protected override void Setup(View view)
    {
        view.Setup(m_Model);
        m_Controller.onFinish = () => GoTo("Prologue", false);
        m_Controller.Setup(m_Model, view);
    }
}
