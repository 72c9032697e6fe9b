using Fwk.Graphics.UI.Animation;

namespace App.Sequence.Home;

/// <summary>What is shown is active: the tweens see to that.</summary>
internal static class MenuTweens
{
    /// <param name="tweener">Shows its object forward, and hides it backward.</param>
    /// <param name="show">Which of both.</param>
    /// <param name="force">Also when it is there already, or on its way.</param>
    public static void Play(this TweenAnimation tweener, bool show, bool force)
    {
        bool isShown = tweener.GameObject.IsActive;
        if (force || (show ? !isShown : isShown && !tweener.isPlay))
        {
            tweener.Begin(!show);
        }
    }
}
