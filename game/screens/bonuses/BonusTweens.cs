using System;
using System.Linq;
using Fwk.Core;
using Fwk.Graphics.UI.Animation;

namespace App.Sequence;

/// <summary>The tweens that bring a bonus screen's dialog and take it away.</summary>
internal sealed class BonusTweens
{
    private readonly TweenAnimation[] m_Tweens;
    private bool m_Begin = true;

    public BonusTweens(TweenAnimation[] tweens)
    {
        m_Tweens = tweens;
        foreach (TweenAnimation tween in tweens)
        {
            tween.ReflectStart();
        }

        tweens.OrderBy(tween => tween.animationTime).Last().onFinish.AddListener(() =>
        {
            if (!m_Begin)
            {
                onClosed.Call();
            }
        });
    }

    /// <summary>The longest tween has taken the dialog away.</summary>
    public Action? onClosed { private get; set; }

    public bool isOpening => m_Begin;

    public void Begin(bool isOpening)
    {
        m_Begin = isOpening;
        foreach (TweenAnimation tween in m_Tweens)
        {
            tween.Begin(!isOpening);
        }
    }
}
