using System.Collections.Generic;
using Engine;

namespace Fwk.Graphics.UI.Animation;

/// <summary>Base of the tweens that show the same on all graphics of an object.</summary>
public abstract class GraphicsTween : TweenAnimation
{
    [Authored] private GameObject? m_Target;

    public override GameObject? target
    {
        get => m_Target ??= GameObject;
        set
        {
            m_Target = value;
            SetAllColor();
        }
    }

    protected List<Graphic> graphics { get; private set; } = [];

    protected abstract bool includesChildren { get; }

    /// <summary>Looks anew for the graphics.</summary>
    public void SetAllColor() => graphics = CollectGraphics(target, includesChildren);

    protected override void OnInitialize()
    {
        if (graphics.Count == 0)
        {
            SetAllColor();
        }
    }
}
