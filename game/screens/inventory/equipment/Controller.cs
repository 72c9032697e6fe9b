/*
 * Switches between the view of all that is worn and the selector for one group, with m_Group
 * telling which is open. The view's back button and the back key both end in OnClickBack, which
 * closes an open selector and otherwise leaves the screen. The component stays disabled until
 * Setup.
 */
using System;
using App.UI;
using Engine;
using Fwk.Core;
using Fwk.Scene;

namespace App.Sequence.EquipmentCustomization;

/// <summary>Leads from all that is worn to the choice for one group, and back.</summary>
public sealed class Controller : Component
{
    private Model m_Model = null!;
    private View m_View = null!;

    /// <summary>The group that the player chooses for; none while he sees all.</summary>
    private EquipmentGroup m_Group;

    public Action? onBack { private get; set; }

    public void Setup(Model model, View view)
    {
        (m_Model, m_View) = (model, view);
        view.onClickBack = OnClickBack;
        view.onClickIcon = OnClickIcon;
        Enabled = true;
    }

    protected override void OnCreate() => Enabled = false;

    private void OnClickIcon(Slot slot)
    {
        // Ignores further taps while a group is open, so the back key handler is pushed just once.
        if (m_Group != EquipmentGroup.None)
        {
            return;
        }

        m_Group = slot.group;
        BackKey.instance?.Push(m_View.GameObject, _ => OnClickBack());
        m_View.OpenSelector(slot);
        SoundSetting.PlaySound(SoundSetting.Type.Decide);
    }

    private void OnClickBack()
    {
        if (m_Group == EquipmentGroup.None)
        {
            onBack.Call();
            return;
        }

        BackKey.instance?.Remove(m_View.GameObject);
        m_Model.inventory.PostNewItems();
        // Needs the group, so it must come before the reset to None.
        m_Model.Update(m_Group);
        m_Group = EquipmentGroup.None;
        m_View.CloseSelector();
    }
}
