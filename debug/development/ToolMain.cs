namespace App.Sequence.Development;

/// <summary>Base of the tools' screens. Opened from the menu they have none to return to.</summary>
public abstract class ToolMain<TView> : ScreenMain<TView>
    where TView : ScreenView
{
    protected void Leave()
    {
        Back();
        GoTo(WayBack.screen, false);
    }
}
