/*
 * Builds what the box windows share: a message, a button for each way to open, the box's info and
 * the countdown to the loss of its slot. A subclass loads the window and calls Setup, which fills
 * it, registers the back key and opens it. Choices, closing and the back key all end in the
 * subclass's Decide. Meanwhile OnUpdate compares the slot's end with the current time and, once it
 * has passed, disables the choices and the main button.
 */
using System;
using System.Collections.Generic;
using App.General;
using App.Sound;
using App.Work;
using Engine;
using Fwk.Scene;

namespace App.UI;

/// <summary>Base of the windows that offer the ways to get at a treasure box. While its slot runs out they count down, and when it has, only closing is left.</summary>
public abstract class TreasureBoxDialog : Dialog
{
    [Authored] private Text m_MessageText = null!;
    [Authored] private Transform m_Choices = null!;
    [Authored] private GameObject m_ObjectCloseButton = null!;
    [Authored] private GameObject m_TemplateChoicePrefab = null!;
    [Authored] private TreasureBoxInfo m_TreasureBoxInfo = null!;

    /// <summary>What can be done with the box besides opening it.</summary>
    [Authored] private Selectable m_MainButton = null!;

    private readonly List<TreasureBoxChoice> m_TreasureBoxChoiceList = [];
    private TreasureBoxSlotWork m_SlotWork = null!;
    private Action? m_OnClickCancel;
    private bool m_IsShowExtinctionTime;
    /// <summary>
    /// Remaining times below 1 are handled before the comparison, so -1 equals none that reaches it
    /// and the first countdown text gets written.
    /// </summary>
    private int m_PrevExtinctionRemainingTime = -1;

    public void OnClickCancel() => Decide(m_OnClickCancel);

    /// <summary>Takes the one answer of the window.</summary>
    protected abstract void Decide(Action? action);

    protected void ShowMainButton(bool isShown) => m_MainButton.GameObject.SetActive(isShown);

    protected void Setup(
        string message, TreasureBoxSlotWork slotWork, bool hasKeys, bool isShowExtinctionTime, Action? onClickCancel, IEnumerable<TreasureBoxChoice.Content> contents)
    {
        (m_SlotWork, m_OnClickCancel, m_IsShowExtinctionTime) = (slotWork, onClickCancel, isShowExtinctionTime);
        m_MessageText.Content = TextTag.Replace(m_MessageText, message);
        foreach (TreasureBoxChoice.Content content in contents)
        {
            TreasureBoxChoice choice = GameObject.Instantiate(m_TemplateChoicePrefab, m_Choices).GetComponent<TreasureBoxChoice>()!;
            choice.Setup(content, chosen => Decide(chosen.onClick));
            // Only choices paid with keys depend on hasKeys. A walk stone choice can be pressed
            // whatever its price, so the action behind it has to deal with a shortage.
            choice.SetDecideButtonInteractbale(content.type != TreasureBoxChoice.SpendType.Key || hasKeys);
            m_TreasureBoxChoiceList.Add(choice);
        }

        m_TreasureBoxInfo.SetUp(slotWork);
        // Comes after the choices are in the list, so a slot that is already over disables them
        // too, and before Open, so the window appears with the countdown instead of the plain
        // message.
        UpdateExtinctionTime();
        BackKey.instance?.Push(GameObject, _ => OnClickCancel());
        SoundManager.instance.Play("SE_POPUP_MESSAGE");
        Open();
    }

    protected override void Activate() => ShowTexts(true);

    protected override void Deactivate() => ShowTexts(false);

    protected override void OnUpdate() => UpdateExtinctionTime();

    private void ShowTexts(bool isShown)
    {
        m_ObjectCloseButton.SetActive(isShown);
        m_MessageText.GameObject.SetActive(isShown);
    }

    private void UpdateExtinctionTime()
    {
        if (!m_IsShowExtinctionTime || m_SlotWork.slotType is TreasureBoxSlotWork.SlotType.Initial or TreasureBoxSlotWork.SlotType.Thawed)
        {
            return;
        }

        // A slot created at 1000 with an interval of 600 has 60 seconds left at 1540.
        int remaining = m_SlotWork.createdTime + m_SlotWork.intervalTime - (TimeManager.instance?.GetUnixTime() ?? 0);
        if (remaining < 1)
        {
            // With the flag cleared, later updates return at the top, so the slot's end is handled
            // once and the message about the loss stays.
            m_IsShowExtinctionTime = false;
            m_MessageText.Content = TextTag.Replace(m_MessageText, Texts.Get("TREASURE_CHEST_OPEN_NOW_LOST"));
            m_MainButton.Interactable = false;
            m_TreasureBoxChoiceList.ForEach(static choice => choice.SetDecideButtonInteractbale(false));
        }
        else if (remaining != m_PrevExtinctionRemainingTime)
        {
            m_PrevExtinctionRemainingTime = remaining;
            m_MessageText.Content = TextTag.Replace(
                m_MessageText, Texts.Get("TREASURE_CHEST_OPEN_NOW_RIMIT", TreasureBoxIcon.Time.ToDHMS(remaining)));
        }
    }
}
