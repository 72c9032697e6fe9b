using Fwk.Scene;

namespace App.Sequence.Unfinished;

/// <summary>Stands in for every screen that isn't built yet, and leads back to where the player came from.</summary>
public sealed class Main : ScreenMain<View>
{
    public override void Open()
    {
        base.Open();

        // Where nothing is stacked there would be no way out.
        if (BackKey.instance is { } backKey && backKey.CalculateContentIndex(false) < 0)
        {
            backKey.Push(GameObject, _ => GoTo("Home", false));
        }
    }

    public override void Close()
    {
        BackKey.instance?.Remove(GameObject);
        base.Close();
    }

    protected override void Setup(View view)
    {
        view.screenName = SequenceManager.instance?.sequenceName ?? "";
        view.onClickBack = Back;
    }
}
