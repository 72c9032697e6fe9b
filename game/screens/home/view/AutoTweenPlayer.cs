using Engine;
using Fwk.Graphics.UI.Animation;

namespace App.Sequence.Home;

/// <summary>Begins the tween on its object each time that the object appears.</summary>
public sealed class AutoTweenPlayer : Component
{
    private TweenAnimation? m_Tweener;

    protected override void OnEnable()
    {
        m_Tweener ??= GetComponent<TweenAnimation>();
        m_Tweener?.Begin(false);
    }
}
