/*
 * Runs the machine in a cycle: a dragged drip goes to the model, a success refreshes the view and
 * plays the result, and the end of that play either starts the same drip again or ends the tween.
 */
using App.Work;
using Engine;

namespace App.Sequence.Drips;

/// <summary>Lets the machine work when something was put into it.</summary>
public sealed class DripController : Component
{
    private DripModel m_Model = null!;
    private DripView m_View = null!;
    /// <summary>
    /// Raised by the view and used up when the current drip ends, so several requests during one
    /// drip bring just one more.
    /// </summary>
    private bool m_RequestOneMoreDrip;

    public void Setup(DripModel model, DripView view)
    {
        (m_Model, m_View) = (model, view);
        model.onReplaced = view.Refresh;
        view.onDraggedDripItem = Drip;
        view.onOneMoreDrip = () => m_RequestOneMoreDrip = true;
        view.onEndDrip = OnEndDrip;
        Enabled = true;
    }

    protected override void OnCreate() => Enabled = false;

    private void Drip(DripWork work)
    {
        // A drip that arrives during a request is dropped, not queued.
        if (!m_Model.connecting)
        {
            m_Model.Drip(work, result => OnDripSuccess(work, result), OnDripFailure);
        }
    }

    private void OnDripSuccess(DripWork work, DripResultWork result)
    {
        m_View.Refresh();
        m_View.PlayDrip(work, result);
    }

    /// <summary>The list was hidden when the drip was taken out of it.</summary>
    private void OnDripFailure()
    {
        m_View.Refresh();
        m_View.EndDripTween();
    }

    private void OnEndDrip(DripWork work)
    {
        if (m_RequestOneMoreDrip)
        {
            // Lowered before the next drip starts, so its end doesn't repeat it unasked.
            m_RequestOneMoreDrip = false;
            Drip(work);
        }
        else
        {
            m_View.EndDripTween();
        }
    }
}
