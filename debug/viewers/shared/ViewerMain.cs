/*
 * Connects a view to its screen before calling its Setup, because the view finds its stage through
 * screen.
 */
using App.Sequence.Development;

namespace App.Sequence.Viewer;

/// <summary>Base of the viewers.</summary>
public abstract class ViewerMain<TView> : ToolMain<TView>
    where TView : ViewerView
{
    protected override void Setup(TView view)
    {
        view.onClickBack = Leave;
        view.screen = GameObject;
        view.Setup();
    }
}
