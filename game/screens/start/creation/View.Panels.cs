/*
 * Ties the yes and no buttons to the panel of the question, showing them from its OnOpened hook
 * and hiding them from OnClose.
 */
using App.UI;
using Engine;

namespace App.Sequence.PlayerCreation;

/// <content>The part that asks.</content>
public sealed partial class View
{
    /// <summary>Whether the name is right.</summary>
    private sealed class ConsentSetting : PanelSetting
    {
        [Authored] private GameObject m_YesButton = null!;
        [Authored] private GameObject m_NoButton = null!;

        public override void Initialize(Component view)
        {
            base.Initialize(view);
            // Called directly so that the buttons begin hidden, even if they were authored
            // visible.
            OnClose();
        }

        protected override void OnOpened() => SetButtons(true);

        protected override void OnClose() => SetButtons(false);

        private void SetButtons(bool isShown)
        {
            m_YesButton.SetActive(isShown);
            m_NoButton.SetActive(isShown);
        }
    }
}
