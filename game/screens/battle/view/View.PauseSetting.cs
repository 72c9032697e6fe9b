using System;
using Engine;
using Fwk.Graphics.UI.Animation;
using Fwk.Scene;

namespace App.Sequence.Battle;

public sealed partial class View
{
    /// <summary>The menu over a fight that waits. While nobody may run away, it holds the back key.</summary>
    public sealed class PauseSetting
    {
        [Authored] private GameObject m_Root = null!;
        [Authored] private GameObject m_Panel = null!;
        [Authored] private Button m_ButtonEscape = null!;
        [Authored] private Button m_ButtonSuspend = null!;
        [Authored] private TweenAnimation[] m_TweenerArray = [];
        private IDisposable? m_BackKeyHold;

        internal bool isOpen => m_Root.ActiveSelf;

        /// <param name="escape">The player can still run.</param>
        internal void Activate(bool escape)
        {
            m_Root.SetActive(true);
            m_ButtonEscape.Interactable = escape;
            m_ButtonSuspend.GameObject.SetActive(false);
            Array.ForEach(m_TweenerArray, static tween => tween.Begin(false));
            Lock(!escape);
        }

        internal void Deactivate()
        {
            m_ButtonSuspend.GameObject.SetActive(true);
            m_Root.SetActive(false);
        }

        /// <summary>Makes way for a question of the same size.</summary>
        internal void SetShown(bool value) => m_Panel.SetActive(value);

        internal void SetInteractable(bool value)
        {
            m_ButtonEscape.Interactable = m_ButtonSuspend.Interactable = value;
            Lock(!value);
        }

        /// <summary>Holds the back key, or lets it go.</summary>
        /// <returns>Whether that changes anything.</returns>
        internal bool Lock(bool value)
        {
            if (value == m_BackKeyHold is not null)
            {
                return false;
            }

            m_BackKeyHold?.Dispose();
            m_BackKeyHold = value ? BackKey.Hold() : null;
            return true;
        }
    }
}
