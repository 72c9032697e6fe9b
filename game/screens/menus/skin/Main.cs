namespace App.Sequence.SkinSelection;

/// <summary>Dresses the player's character: first who he is, then in which colour.</summary>
public sealed class Main : ScreenMain<View>
{
    private Model m_Model = null!;
    private Controller m_Controller = null!;

    /// <summary>The skins have come when the view is filled.</summary>
    public override void ConnectFinish(object? response, bool success) => m_Model.Setup();

    protected override void OnCreate()
    {
        m_Model = GetComponent<Model>()!;
        m_Controller = GetComponent<Controller>()!;
    }

    protected override bool IsReady() => m_Model.ready;

    protected override void Setup(View view)
    {
        view.Setup(m_Model);
        m_Controller.Setup(m_Model, view);
        m_Controller.onBack = Back;
    }
}
