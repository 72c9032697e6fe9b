/*
 * Holds at most one type of magic and a mark that says whether it is chosen. Touches only go out
 * through onClick and onBeginLongTap: the slot doesn't choose itself, so whoever listens has to
 * call Select and Deselect.
 */
using System;
using App.UI;
using App.Work;
using Engine;
using Fwk.Core;

namespace App.Sequence.MagicCustomization;

/// <summary>A place for a type of magic; it begins empty.</summary>
public class MagicSlot : Component, ISelectable
{
    [Authored] private MagicIcon m_MagicIcon = null!;
    [Authored] private GameObject m_EmptyIcon = null!;
    [Authored] private GameObject m_SelectIcon = null!;
    [Authored] private int m_Index;

    public Action<MagicSlot>? onClick { get; set; }

    public Action<MagicSlot>? onBeginLongTap { get; set; }

    /// <summary>Which of several it is.</summary>
    public int index => m_Index;

    /// <summary>
    /// An emptied slot only hides its icon, which isn't told of the change, so the icon's active
    /// state decides whether there is magic here.
    /// </summary>
    public MagicWork? magicWork => m_MagicIcon.GameObject.ActiveSelf ? m_MagicIcon.magicWork : null;

    public virtual bool isSelected { get; private set; }

    public virtual void Select() => SetSelected(true);

    public virtual void Deselect() => SetSelected(false);

    public void SetMagic(MagicWork? magicWork)
    {
        m_EmptyIcon.SetActive(magicWork is null);
        m_MagicIcon.GameObject.SetActive(magicWork is not null);
        if (magicWork is not null)
        {
            m_MagicIcon.Setup(magicWork, null);
        }
    }

    public void Empty() => SetMagic(null);

    public void OnClick()
    {
        SoundSetting.PlaySound(SoundSetting.Type.Decide);
        onClick.Call(this);
    }

    public void OnBeginLongTap() => onBeginLongTap.Call(this);

    protected override void OnCreate()
    {
        // Being virtual, this runs a subclass's version already while the slot is created.
        // Whatever was set before creation is lost here.
        Deselect();
        Empty();
    }

    private void SetSelected(bool value)
    {
        isSelected = value;
        m_SelectIcon.SetActive(value);
    }
}
