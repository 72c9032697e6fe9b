/*
 * Shows the picture that belongs to a box's model id, sized to its sprite, and starts the
 * animation at each Initialize; PlayAnimation can start it again later.
 */
using Engine;
using Fwk.Graphics.UI;

namespace App.Field.Icons;

/// <summary>A treasure box, where it stands.</summary>
public sealed class TreasureBoxIconRenderer : IconRenderer
{
    [Authored] private Animator? m_Animator;
    [Authored] private Image m_ImageIcon = null!;
    [Authored] private SpriteScaleDictionarySetting m_SpriteScaleDictionarySettingIcon = null!;

    public void Initialize(int modelId)
    {
        m_SpriteScaleDictionarySettingIcon.SetSprite(m_ImageIcon, modelId);
        m_ImageIcon.SetNativeSize();
        PlayAnimation();
    }

    /// <summary>It hops.</summary>
    public void PlayAnimation() => m_Animator?.SetTrigger("Play");
}
