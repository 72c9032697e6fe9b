using App.Work;

namespace App.Sequence.Viewer;

/// <summary>Base of the viewers.</summary>
public abstract class ViewerMain<TView> : ScreenMain<TView>
    where TView : ViewerView
{
    protected override void Setup(TView view)
    {
        view.onClickBack = Leave;
        view.screen = GameObject;
        view.Setup();
    }

    /// <summary>Opened from the tools' menu it has no screen to return to.</summary>
    private void Leave()
    {
        Back();
        GoTo(GameWork.instance?.playerWork is null ? "Logo" : "Home", false);
    }
}
