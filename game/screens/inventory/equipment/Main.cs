using System.Collections.Generic;

namespace App.Sequence.EquipmentCustomization;

/// <summary>What the player wears. The server hears of each group when the player is done with it.</summary>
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
        WaitsFor(m_Model.inventory.requests);
        m_Controller.onBack = Back;
        view.Setup(m_Model);
        m_Controller.Setup(m_Model, view);
    }
}
