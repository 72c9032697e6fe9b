using Engine;

namespace Fwk.Graphics.UI;

/// <summary>An input field whose state shows on any number of pictures, each in its own way.</summary>
public sealed class MultiImageInputField : InputField
{
    [Authored] private ButtonTransition[] m_Children = [];

    protected override void OnCreate()
    {
        base.OnCreate();
        m_Children = ButtonTransition.Find(this, m_Children);
    }

    /// <summary>None: its look is the children's.</summary>
    protected override Graphic? FindTarget() => null;

    protected override void OnTransition(SelectionState state, bool isInstant)
    {
        base.OnTransition(state, isInstant);
        ButtonTransition.RelayAll(this, m_Children, state, isInstant);
    }
}
