using System.Collections.Generic;
using Engine;

namespace Fwk.Graphics.UI;

/// <summary>Shows the state of a control around it with colours and sprites of its own. It can't be touched itself.</summary>
public sealed class ButtonTransition : Selectable
{
    private SelectionState m_SelectionState;

    public void Relay(SelectionState state, bool instant)
    {
        m_SelectionState = state;
        Show(instant);
    }

    /// <summary>All that a control shows its state with, unless it was given some.</summary>
    internal static ButtonTransition[] Find(Component owner, ButtonTransition[] given)
    {
        if (given.Length > 0)
        {
            return given;
        }

        List<ButtonTransition> found = [];
        Collect(owner.Transform, found);
        return [.. found];
    }

    internal static void RelayAll(Component owner, ButtonTransition[] children, SelectionState state, bool instant)
    {
        if (!owner.GameObject.IsActive)
        {
            return;
        }

        foreach (ButtonTransition child in children)
        {
            child.Relay(state, instant);
        }
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        if (!Target.IsNull())
        {
            Target.RaycastTarget = false;
        }
    }

    protected override SelectionState FindState() => m_SelectionState;

    /// <summary>By their own switches: while its owner is created, nothing counts as active in the scene yet.</summary>
    private static void Collect(Transform at, List<ButtonTransition> into)
    {
        if (at.GetComponent<ButtonTransition>() is { } found)
        {
            into.Add(found);
        }

        foreach (Transform child in at.Children)
        {
            if (child.GameObject.ActiveSelf)
            {
                Collect(child, into);
            }
        }
    }
}
