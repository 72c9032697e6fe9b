/*
 * Shows the monsters that Model lists and lets one be chosen by click or by family. Setup must
 * come first, as the handlers work on the model it stores. A new search text, sort or filter goes
 * to the model through Search, and Refresh then draws the target and the rows from what the model
 * holds. Turning a page only sets m_TargetPosition, towards which OnUpdate moves the list frame by
 * frame. Until it arrives, the jump from one end to the other is switched off.
 */
using System;
using System.Numerics;
using App.Data;
using App.Development;
using Engine;
using Fwk.Core;
using Fwk.Graphics.UI;

namespace App.Sequence.Development.BattleTest;

/// <summary>The list of monsters, the chosen one beside it, and how the fight is to go.</summary>
public sealed class View : ScreenView
{
    private const float PageSpeed = 0.2f;

    private static readonly string[] s_Sorts = ["ID", "バトルLv", "名前"];
    private static readonly string[] s_Filters = ["なし", "雑魚", "プレイス", "ボス", "ユニーク"];

    [Authored] private int m_ScrollItemCount = 3;
    [Authored] private MonsterLabel m_Target = null!;
    [Authored] private ScrollRectInfinity m_ScrollRect = null!;
    [Authored] private WrapContent m_WrapContent = null!;
    [Authored] private Dropdown m_DropdownSort = null!;
    [Authored] private Dropdown m_DropdownFilter = null!;
    [Authored] private Toggle m_TogglePlayerImmortal = null!;
    [Authored] private Toggle m_ToggleMonsterImmortal = null!;
    [Authored] private Toggle m_ToggleItemNotDecrease = null!;

    private Model m_Model = null!;
    private string m_SearchText = "";
    /// <summary>
    /// Where paging by family goes on from. It moves with the pages and not with the chosen
    /// monster; the model uses only its family, so 12345 counts as 12.
    /// </summary>
    private int m_CurrentGroupMonster;
    /// <summary>
    /// Null when no page is being turned.
    /// </summary>
    private float? m_TargetPosition;

    public Action? onClickDecide { private get; set; }

    public bool isPlayerImmortal => m_TogglePlayerImmortal.IsOn;

    public bool isMonsterImmortal => m_ToggleMonsterImmortal.IsOn;

    public bool isItemNotDecrease => m_ToggleItemNotDecrease.IsOn;

    private MonsterSortFilter.Sort sort => (MonsterSortFilter.Sort)m_DropdownSort.Value;

    public void Setup(Model model)
    {
        m_Model = model;
        m_CurrentGroupMonster = model.targetMonster?.id ?? 0;
        m_DropdownSort.AddOptions(s_Sorts);
        m_DropdownFilter.AddOptions(s_Filters);
        m_DropdownSort.OnValueChanged.AddListener(_ => Search());
        m_DropdownFilter.OnValueChanged.AddListener(_ => Search());
        Refresh();
    }

    public void OnClickDecide() => onClickDecide.Call();

    public void OnValueChangedSearch(string text)
    {
        if (m_SearchText != text)
        {
            m_SearchText = text;
            Search();
        }
    }

    /// <summary>
    /// Only scrolls the list; the chosen monster stays, unlike with OnClickNextTarget.
    /// </summary>
    public void OnClickNextGroupMonster() => TurnPage(true);

    public void OnClickPrevGroupMonster() => TurnPage(false);

    /// <summary>Chooses among families without the list.</summary>
    public void OnClickNextTarget() => TurnTarget(m_Model.NextGroupMonster);

    public void OnClickPrevTarget() => TurnTarget(m_Model.PrevGroupMonster);

    /// <summary>Pulled a row beyond either end, the list goes on at the other one.</summary>
    public void OnScrollRectValueChanged(Vector2 position)
    {
        float y = m_ScrollRect.Content!.AnchoredPosition.Y;
        // Nothing jumps while a page is being turned, while rows have no height, or when the list
        // fits into the viewport and so has no second end to go to.
        if (m_TargetPosition is not null || m_WrapContent.itemSize <= 0 || GetLowestPosition() <= 0)
        {
            return;
        }

        // With content of 1000, a viewport of 400 and rows of 100 the lowest position is 600: at
        // 700 the list jumps to the top, at -100 to the bottom. The full row of slack keeps it
        // from jumping as soon as it touches an end.
        if (y >= GetLowestPosition() + m_WrapContent.itemSize)
        {
            m_ScrollRect.ResetVertical(1);
        }
        else if (y <= -m_WrapContent.itemSize)
        {
            m_ScrollRect.ResetVertical(0);
        }
    }

    protected override void OnUpdate()
    {
        if (m_TargetPosition is { } target)
        {
            RectTransform content = m_ScrollRect.Content!;
            // Goes a fifth of the remaining way each frame: from 0 to 100 by way of 20, 36 and
            // 48.8. The steps never quite reach the target, so less than 1 left counts as arrived.
            float y = float.Lerp(content.AnchoredPosition.Y, target, PageSpeed);
            content.AnchoredPosition = content.AnchoredPosition with { Y = y };
            // Stops the scrolling's own movement, which would otherwise pull against the position
            // set here.
            m_ScrollRect.StopMovement();
            m_TargetPosition = MathF.Abs(target - y) < 1 ? null : target;
        }
    }

    private void TurnTarget(Func<bool> choose)
    {
        // False means that there is no other family or no target, so nothing needs drawing.
        if (choose())
        {
            Refresh();
        }
    }

    private void Search()
    {
        m_Model.SetSortFilter(m_SearchText, sort, (MonsterSortFilter.Filter)m_DropdownFilter.Value);
        Refresh();
    }

    private void Refresh()
    {
        m_Target.Setup(m_Model.targetMonster);
        // Count and rows are both read from the model's present list. SetSortFilter replaces that
        // list, so Refresh has to follow it.
        m_WrapContent.Show<ListItem>(m_Model.monsterList.Count, (item, index) =>
        {
            MonsterData monster = m_Model.monsterList[index];
            item.onClick = chosen =>
            {
                m_Model.targetMonster = chosen;
                // Sets the rows up again, so that the mark leaves the old row and appears on the
                // clicked one.
                Refresh();
            };
            item.Setup(monster, monster == m_Model.targetMonster);
        });
    }

    /// <summary>By id to the next family, else by some rows; after one end comes the other.</summary>
    private void TurnPage(bool forward)
    {
        // A list shorter than the viewport gives a negative number; 0 keeps it at the top.
        float lowest = MathF.Max(GetLowestPosition(), 0);
        if (sort != MonsterSortFilter.Sort.Id)
        {
            float y = m_ScrollRect.Content!.AnchoredPosition.Y + (m_ScrollItemCount * m_WrapContent.itemSize * (forward ? 1 : -1));
            // A step past an end goes to the other end, not beyond it. With three rows of 100 and
            // a lowest position of 600, 500 forward would be 800 and becomes 0, and 100 backward
            // would be -200 and becomes 600.
            m_TargetPosition = y < 0 ? lowest : y > lowest ? 0 : y;
        }
        else if (m_Model.GetNextGroupMonster(m_CurrentGroupMonster, forward) is { } monster)
        {
            m_CurrentGroupMonster = monster.id;
            int index = m_Model.monsterList.IndexOf(monster);
            // Brings the family's first row to the top, or as near as the end of the list allows:
            // row 9 of height 100 would need 900, but stops at 600 if that is the lowest.
            m_TargetPosition = MathF.Min(index * m_WrapContent.itemSize, lowest);
        }
    }

    /// <summary>
    /// How far the content can move up before its lower edge meets that of the viewport; zero or
    /// less when it fits.
    /// </summary>
    private float GetLowestPosition() => m_ScrollRect.Content!.Rect.Size.Y - m_ScrollRect.Viewport!.Rect.Size.Y;
}
