namespace App.Sequence.Development.GpsTest;

/// <summary>Shows what the phone's positioning says, frame by frame. It starts nothing: the map does.</summary>
public sealed class Main : ToolMain<View>
{
    protected override void Setup(View view) => view.onClickBack = Leave;
}
