using Engine;
using Fwk.Graphics.UI.Animation;

namespace App.UI;

/// <summary>Shows its object when the tween on it begins, and hides it when that ends a run backwards.</summary>
public sealed class TweenerSetActive : Component
{
    private TweenAnimation? m_Tweener;

    protected override void OnCreate()
    {
        m_Tweener = GetComponent<TweenAnimation>();
        if (m_Tweener is null)
        {
            Destroy();
            return;
        }

        m_Tweener.onBegin.AddListener(() => GameObject.SetActive(true));
        m_Tweener.onFinish.AddListener(() =>
        {
            if (m_Tweener.isReverse)
            {
                GameObject.SetActive(false);
            }
        });
    }
}
