using System;
using App.UI;
using Engine;
using Fwk.Graphics.UI.Animation;

namespace App;

/// <summary>The button that opens a family of others, such as the pocket in a fight, and moves as it does.</summary>
public sealed class MenuButton : Component
{
    [Authored] private LinkButton m_LinkButton = null!;
    [Authored] private TweenTransition m_Tweener = null!;
    [Authored] private Image m_ImageBackground = null!;
    [Authored] private Image m_ImageIcon = null!;

    private Action? m_OnFinish;

    public Sprite? spriteBackground { set => m_ImageBackground.Sprite = value; }

    public Sprite? spriteIcon { set => m_ImageIcon.Sprite = value; }

    public void SetColor(Color color) => m_ImageBackground.Color = m_ImageIcon.Color = color;

    /// <summary>The family opens or closes, and waits for this button.</summary>
    public void OnStateChangedOpen(LinkButton button, bool isOpened, Action onFinish)
    {
        m_OnFinish = onFinish;
        m_Tweener.Begin(!isOpened);
    }

    /// <summary>Nobody can touch it while it moves.</summary>
    public void OnBegin() => m_LinkButton.isPointerGuard = true;

    public void OnFinish()
    {
        m_LinkButton.isPointerGuard = false;
        Action? onFinish = m_OnFinish;
        m_OnFinish = null;
        onFinish?.Invoke();
    }
}
