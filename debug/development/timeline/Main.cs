namespace App.Sequence.TestTimeline;

/// <summary>Plays the production of a drip without a drip.</summary>
public sealed class Main : ScreenMain<View>
{
    protected override void Setup(View view) => view.onClickBack = Back;
}
