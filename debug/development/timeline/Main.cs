using App.Sequence.Development;

namespace App.Sequence.TestTimeline;

/// <summary>Plays the production of a drip without a drip.</summary>
public sealed class Main : ToolMain<View>
{
    protected override void Setup(View view) => view.onClickBack = Leave;
}
