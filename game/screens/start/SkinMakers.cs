/*
 * Shows the credits of one skin in a panel that its owner fills through Set and empties through
 * Hide. Initialize has to come first, as it hooks up the tap. m_IsActive remembers whether there
 * are names to show, so a tap reopens a panel that was folded away but not one that was hidden.
 */
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Graphics.UI;

namespace App.UI;

/// <summary>Who has made the skin and its music. A tap folds it away and brings it back.</summary>
public sealed class SkinMakers : PanelSetting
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
        // One missing name is enough to hide both; the kana texts aren't checked.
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
            // m_IsActive stays true here, which is what lets the next tap open the panel again.
            Close();
        }
        else if (m_IsActive)
        {
            Open();
        }
    }
}
