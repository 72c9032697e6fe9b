namespace App.Sequence.Development.SoundTest;

/// <summary>Plays any sound of the game.</summary>
public sealed class Main : ToolMain<View>
{
    protected override void Setup(View view)
    {
        view.Setup(GetComponent<Model>()!);
        view.onClickBack = Leave;
    }
}
