using Engine;

namespace App.Sequence.Viewer;

/// <summary>Base of the views of viewers. What they show stands on the stage.</summary>
public abstract class ViewerView : ScreenView
{
    /// <summary>Above and below what is told of something.</summary>
    protected const string Separator = "========--------========--------========--------========";

    /// <summary>The screen's own object, with all that doesn't belong to the interface.</summary>
    public GameObject screen { get; set; } = null!;

    protected ViewerStage stage => screen.GetComponentInChildren<ViewerStage>()!;

    public abstract void Setup();

    public virtual void OnClickResetCamera() => stage.cameraController.ResetCamera();
}
