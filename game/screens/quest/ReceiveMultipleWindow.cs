/*
 * Lists a summed-up QuestReward, with one row for each amount other than zero and one for each
 * item, received items before rejected ones. Open hides the old rows, fills them again through
 * AddRow and GetEmptyIcon, and then fits the height of the list to the rows in use. A row's active
 * state is the only record of whether it is taken. The callback given to Open runs from OnClosed.
 */
using System;
using System.Collections.Generic;
using App.UI;
using App.Work;
using Engine;
using Fwk.Core;

namespace App.Sequence.Quest;

/// <summary>What several quests have brought, each thing on a row.</summary>
public sealed class ReceiveMultipleWindow : KeptWindow
{
    private const float DelayOfFanfare = 0.3f;

    /// <summary>More than these scroll.</summary>
    private const int MostRows = 6;

    [Authored] private RectTransform m_Content = null!;

    /// <summary>Some things found no room.</summary>
    [Authored] private GameObject m_ImageRejectMessage = null!;
    [Authored] private ScrollRect m_ScrollRect = null!;
    [Authored] private ListItemDetailIcon m_TemplateIcon = null!;

    private readonly List<ListItemDetailIcon> m_AvailableIcons = [];
    private Action? m_OnClose;

    /// <param name="reward">What it lists.</param>
    /// <param name="onClose">Runs when the window is gone.</param>
    public void Open(QuestReward reward, Action? onClose)
    {
        m_OnClose = onClose;
        // This must come before the first AddRow: a row left active would keep its old content and
        // still count towards the height.
        m_AvailableIcons.ForEach(static icon => icon.GameObject.SetActive(false));
        AddRow(QuestIconKind.Exp, reward.exp);
        AddRow(QuestIconKind.Gold, reward.gold);
        AddRow(QuestIconKind.WalkStone, reward.walkStone);
        AddRow(QuestIconKind.Vmp, reward.vmp);
        AddRow(QuestIconKind.TreasureBoxKey, reward.treasureBoxKey);
        Array.ForEach(reward.itemWorks, item => AddRow(item, isReject: false));
        Array.ForEach(reward.rejectItemWorks, item => AddRow(item, isReject: true));
        m_ImageRejectMessage.SetActive(reward.rejectItemWorks.Length > 0);
        Open(OnClickClose);
        RectTransform list = (RectTransform)m_ScrollRect.Transform;
        float rowHeight = ((RectTransform)m_TemplateIcon.Transform).SizeDelta.Y;
        // With rows 100 high, 3 active ones make the list 300 high, while 8 make it 600 and the
        // rest is reached by scrolling.
        list.SizeDelta = list.SizeDelta with { Y = rowHeight * Math.Min(m_AvailableIcons.FindAll(static icon => icon.GameObject.ActiveSelf).Count, MostRows) };
        // 1 is the top, so a window opened again doesn't start where it was last scrolled to.
        m_ScrollRect.VerticalNormalizedPosition = 1;
        SoundSetting.PlaySound(SoundSetting.Type.Popup);
        StartRoutine(this.CallAfterWaitForSeconds(DelayOfFanfare, SoundSetting.PlaySound, SoundSetting.Type.Fanfare));
    }

    public void OnClickClose() => Decide(null);

    /// <summary>
    /// The callback comes after the base class has done its part of the closing.
    /// </summary>
    protected override void OnClosed()
    {
        base.OnClosed();
        m_OnClose.Call();
    }

    private void AddRow(QuestIconKind kind, int value)
    {
        if (value != 0)
        {
            QuestUtilities.TryGetName(kind, out string name);
            QuestUtilities.TryGetDescription(kind, out string description);
            GetEmptyIcon().Setup(new ListItemDetailIcon.DetailIconData(kind, null, value, name, description, false));
        }
    }

    /// <summary>
    /// Passes -1 where the other overload passes its amount, since the item itself goes along.
    /// </summary>
    private void AddRow(ItemWork item, bool isReject) =>
        GetEmptyIcon().Setup(new ListItemDetailIcon.DetailIconData(QuestIconKind.Item, item, -1, item.name, item.description, isReject));

    /// <summary>Rows are kept for the next time.</summary>
    private ListItemDetailIcon GetEmptyIcon()
    {
        // Takes the first hidden row, so reused rows fill in the order in which they were made.
        ListItemDetailIcon? icon = m_AvailableIcons.Find(static icon => !icon.GameObject.ActiveSelf);
        if (icon is null)
        {
            icon = GameObject.Instantiate(m_TemplateIcon, m_Content);
            m_AvailableIcons.Add(icon);
        }

        icon.GameObject.SetActive(true);
        return icon;
    }
}
