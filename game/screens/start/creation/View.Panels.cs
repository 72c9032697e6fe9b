using App.UI;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Graphics.UI;

namespace App.Sequence.PlayerCreation;

/// <content>The parts that come and go, and the marks of the steps.</content>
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

    /// <summary>Who has made the skin and its music. A tap folds it away and brings it back.</summary>
    private sealed class InformationSetting : PanelSetting
    {
        [Authored] private GraphicCast m_GraphicCast = null!;
        [Authored] private Text m_TextCharacterDesignerName = null!;
        [Authored] private Text m_TextCharacterDesignerKana = null!;
        [Authored] private Text m_TextComposerName = null!;
        [Authored] private Text m_TextComposerKana = null!;

        /// <summary>There is something to show.</summary>
        private bool m_IsActive;

        public override void Initialize(Component view)
        {
            base.Initialize(view);
            Utilities.AddPointerClickListener(m_GraphicCast.GameObject, data =>
            {
                if (data.Button == PointerButton.Left)
                {
                    Switch();
                }
            });
        }

        public void Set(SkinWork skin)
        {
            if (skin.characterDesignerName.Length == 0 || skin.musicDesignerName.Length == 0)
            {
                Hide();
                return;
            }

            m_TextCharacterDesignerName.Content = skin.characterDesignerName;
            m_TextCharacterDesignerKana.Content = skin.characterDesignerKana;
            m_TextComposerName.Content = skin.musicDesignerName;
            m_TextComposerKana.Content = skin.musicDesignerKana;
            m_IsActive = true;
            Open();
        }

        public void Hide()
        {
            m_IsActive = false;
            Close();
        }

        private void Switch()
        {
            if (isOpen)
            {
                Close();
            }
            else if (m_IsActive)
            {
                Open();
            }
        }
    }

    /// <summary>The mark of a step: its number, or a check once it is done.</summary>
    private sealed class IconSetting
    {
        [Authored] private GameObject m_Checkmark = null!;
        [Authored] private GameObject m_Number = null!;
        [Authored] private Image m_ImagePoint = null!;
        [Authored] private Text m_TextSelect = null!;
        [Authored] private Color m_TextColor;
        [Authored] private Color m_OtherTextColor;

        public void Show(int step, int current, Color activeColor, Color inactiveColor)
        {
            m_Checkmark.SetActive(step < current);
            m_Number.SetActive(step >= current);
            m_ImagePoint.Color = step > current ? inactiveColor : activeColor;
            m_TextSelect.Color = step == current ? m_TextColor : m_OtherTextColor;
        }
    }
}
