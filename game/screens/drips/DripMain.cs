/*
 * Ties the model and the controller, which sit on the same object, to the view. Bootstrap starts
 * loading the list, IsReady holds until that is done, and Setup connects the three. OnCreate has
 * to run before them, as they use what it finds.
 */
using System.Collections.Generic;

namespace App.Sequence.Drips;

/// <summary>A screen with the drip machine.</summary>
public abstract class DripMain<TView> : ScreenMain<TView>
    where TView : DripView
{
    private DripModel m_Model = null!;
    private DripController m_Controller = null!;

    public override void Bootstrap(Dictionary<string, object?>? parameters, bool forward) => m_Model.Setup();

    public override void Close()
    {
        base.Close();
        m_Model.DropNewPostItems();
    }

    protected override void OnCreate()
    {
        m_Model = GetComponent<DripModel>()!;
        m_Controller = GetComponent<DripController>()!;
    }

    protected override bool IsReady() => m_Model.ready;

    protected override void Setup(TView view)
    {
        WaitsFor(m_Model.connectNotifier);
        m_Controller.Setup(m_Model, view);
        view.Setup(m_Model);
        view.onClickBack = Back;
    }
}
