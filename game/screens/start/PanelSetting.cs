using Engine;
using Fwk.Graphics.UI.Animation;

namespace App.UI;

/// <summary>A part of a view that opens and closes with its tweens, as its view fills it in. Asked for what it already is, it does nothing.</summary>
public abstract class PanelSetting
{
    [Authored] private GameObject m_Root = null!;
    [Authored] private TweenAnimation? m_Tweener;
    [Authored] private TweenAnimation?[] m_TweenerArray = [];

    private WindowTweens m_Tweens = null!;

    public bool isOpen { get; private set; }

    /// <summary>Closed, until it is opened.</summary>
    public virtual void Initialize(Component view)
    {
        m_Tweens = new WindowTweens(view, m_Tweener, m_TweenerArray);
        m_Tweens.ReflectStart();
        m_Root.SetActive(false);
    }

    public void Open()
    {
        if (isOpen)
        {
            return;
        }

        isOpen = true;
        m_Root.SetActive(true);
        m_Tweens.Begin(false);
        m_Tweens.CallAtEnd(() =>
        {
            if (isOpen)
            {
                OnOpened();
            }
        });
    }

    public void Close()
    {
        if (!isOpen)
        {
            return;
        }

        isOpen = false;
        OnClose();
        m_Tweens.Begin(true);
        m_Tweens.CallAtEnd(() => m_Root.SetActive(isOpen));
    }

    /// <summary>Its buttons can show.</summary>
    protected virtual void OnOpened()
    {
    }

    /// <summary>Its buttons must go.</summary>
    protected virtual void OnClose()
    {
    }
}
