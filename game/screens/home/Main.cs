using Fwk.Scene;

namespace App.Sequence.Home;

/// <summary>The map to walk on, from which all other screens of play are opened. Its menus and panels aren't built yet.</summary>
public sealed class Main : SequenceBase
{
    private Controller m_Controller = null!;

    protected override void OnCreate() => m_Controller = GetComponent<Controller>()!;

    protected override void OnStart() => m_Controller.Setup();

    public override void Close() => m_Controller.Teardown();
}
