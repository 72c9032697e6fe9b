using Fwk.Scene;

namespace App.Sequence.Prologue;

/// <summary>The way of a new player from the whole country down to the street where he stands. It plays over the map and takes no touches.</summary>
public sealed class Main : SequenceBase
{
    private Controller m_Controller = null!;
    private bool m_Initialized;

    public override bool IsInitialized() => m_Initialized;

    protected override void OnCreate() => m_Controller = GetComponent<Controller>()!;

    protected override void OnStart()
    {
        m_Controller.onFinish = static () => SequenceManager.instance?.RequestChange("Home", false);
        m_Controller.Setup();
        m_Initialized = true;
    }
}
