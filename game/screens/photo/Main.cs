using App.UI;

namespace App.Sequence.AugmentedRealityMode;

/// <summary>The player's character stands in the picture of the phone's camera, and can be photographed there.</summary>
public sealed class Main : ScreenMain<View>
{
    private Controller m_Controller = null!;

    protected override void OnCreate() => m_Controller = GetComponent<Controller>()!;

    protected override void Setup(View view)
    {
        Owns(new HeldFeeds());
        m_Controller.onBack = Back;
        m_Controller.Setup(view);
    }
}
