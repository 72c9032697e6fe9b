/*
 * Shows a place's picture on a background, both in an open or a closed look. Initialize sets
 * sprites, colour and click target anew each time, so an icon used again for another place keeps
 * none of the old look.
 */
using System;
using Engine;
using Fwk.Core;
using Fwk.Graphics.UI;

namespace App.Field.Icons;

/// <summary>What a place is, where it stands. One that is closed is pale and takes no clicks.</summary>
public sealed class PlaceIconRenderer : IconRenderer, IPointerClickHandler
{
    [Authored] private Animator? m_Animator;

    /// <summary>Closed and open.</summary>
    [Authored] private Color[] m_IconColorArray = [];
    [Authored] private Image m_ImageBackground = null!;
    [Authored] private Image m_ImageIcon = null!;
    [Authored] private SpriteSetting m_SpriteSettingBackground = null!;
    [Authored] private SpriteDictionarySetting m_SpriteDictionarySettingIcon = null!;

    private Action<string>? m_OnPointerClick;
    /// <summary>
    /// Kept because the click handler is given the id, not the icon.
    /// </summary>
    private string m_UniqId = "";

    public void Initialize(string uniqId, int spriteIndex, bool active, Action<string>? onPointerClick)
    {
        m_UniqId = uniqId;
        m_OnPointerClick = onPointerClick;
        // Index for both the background sprite and the colour: 0 is closed, 1 is open. The colour
        // array therefore needs at least two entries.
        int look = active ? 1 : 0;
        m_SpriteSettingBackground.SetSprite(m_ImageBackground, look);
        m_SpriteDictionarySettingIcon.SetSprite(m_ImageIcon, spriteIndex);
        // A closed place's background no longer catches the pointer.
        m_ImageBackground.RaycastTarget = active;
        m_ImageIcon.Color = m_IconColorArray[look];
        if (active)
        {
            m_Animator?.SetTrigger("Play");
        }
    }

    public void OnPointerClick(PointerEventData data) => m_OnPointerClick.Call(m_UniqId);
}
