/*
 * Keeps the monster's row of efficacy icons and moves the highlight when one is chosen. Icons are
 * made on demand by SetEfficacyIcon, kept in m_EfficacyIconList and reused; SetEfficacyIconCount
 * only switches off those that are left over. The row starts behind the weak points, so their
 * count has to be settled before the first icon is made. EfficacyIconSetting places new icons on a
 * grid and lifts its canvas while one is chosen.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using App.UI;
using Engine;
using Fwk.Core;

namespace App.Sequence.Battle;

// What has hold of both sides. The view itself holds the monster's icons, the player's status window the player's.
public sealed partial class View
{
    [Authored] private EfficacyIconSetting m_EfficacyIconSetting = null!;

    /// <summary>
    /// An icon's position here is the index that callers use, and it isn't removed when it is
    /// hidden.
    /// </summary>
    private readonly List<EfficacyIcon> m_EfficacyIconList = new(8);

    public void SetPlayerEfficacyIcon() => PlayerStatusUtil.SetPlayerEfficacyIcon(m_PlayerStatusWindow, m_Model.playerWork, m_Model.efficacyIconWorkList, false);

    /// <summary>
    /// Hands over the view itself as the holder of the icons, and the number of weak points, which
    /// is 0 until SetMonsterWeakPointIcon has run.
    /// </summary>
    public void SetMonsterEfficacyIcon() => PlayerStatusUtil.SetPlayerEfficacyIcon(this, m_Model.monsterUnit.actorWork, null, false, m_MonsterWeakPointCount);

    public void HideEfficacyDetail()
    {
        EfficacyDetail.Hide();
        HideEfficacyIcon();
        m_PlayerStatusWindow.HideEfficacyIcon();
    }

    public void SetEfficacyIcon(int index, int offset, int iconType, int appliedTime, int expireTime, Action<int>? onPointerClick)
    {
        // Adds one icon at most, so indices have to come in order without gaps: with 2 icons,
        // index 2 makes a third, but index 4 would be out of range below. The offset counts only
        // here; a reused icon keeps its place.
        if (index >= m_EfficacyIconList.Count)
        {
            m_EfficacyIconList.Add(m_EfficacyIconSetting.Create(offset + m_EfficacyIconList.Count));
        }

        EfficacyIcon icon = m_EfficacyIconList[index];
        icon.GameObject.SetActive(true);
        Utilities.AddPointerClickListener(icon.GameObject, _ => onPointerClick.Call(index));
        icon.SetEfficacyIconType(iconType, appliedTime, expireTime);
    }

    public void SetEfficacyIconCount(int count)
    {
        // With 5 icons and a count of 3, those at 3 and 4 go dark; a count of 0 hides the whole
        // row.
        for (int i = count; i < m_EfficacyIconList.Count; i++)
        {
            m_EfficacyIconList[i].GameObject.SetActive(false);
        }
    }

    public int GetEfficacyIconIndex() => m_EfficacyIconSetting.index;

    public void HideEfficacyIcon() => m_EfficacyIconSetting.Choose(-1);

    public void ShowEfficacyIcon(int index) => m_EfficacyIconSetting.Choose(index);

    /// <summary>The row of icons below the monster's name, which its weak points begin.</summary>
    public sealed class EfficacyIconSetting
    {
        /// <summary>Over the detail's background, which darkens everything else.</summary>
        private const int SortingOrderOfChosen = 410;

        [Authored] private Canvas m_Canvas = null!;
        [Authored] private Transform m_Root = null!;

        /// <summary>From one column to the next, and from one row to the next.</summary>
        [Authored] private Vector2 m_Distance;

        /// <summary>Icons in a row.</summary>
        [Authored] private int m_Flap = 1;
        [Authored] private GameObject m_Prefab = null!;
        private int m_SortingOrder;

        /// <summary>The chosen one, -1 for none.</summary>
        internal int index { get; private set; } = -1;

        /// <summary>
        /// Has to run before Choose lifts the canvas, because this is the order that a choice of -1
        /// puts back.
        /// </summary>
        internal void Initialize() => m_SortingOrder = m_Canvas.SortingOrder;

        internal void Choose(int value)
        {
            index = value;
            if (!m_Canvas.IsNull())
            {
                m_Canvas.SortingOrder = value < 0 ? m_SortingOrder : SortingOrderOfChosen;
            }
        }

        internal EfficacyIcon Create(int slot)
        {
            EfficacyIcon icon = Utilities.Instantiate<EfficacyIcon>(m_Prefab, m_Root)!;
            icon.SetSize(EfficacyIcon.Size.S);
            // Fills row by row: with 5 icons in a row, slot 7 lands in column 2 of row 1, both
            // counted from 0. A row length of 0 would make the division fail.
            icon.Transform.LocalPosition = new Vector3(m_Distance.X * (slot % m_Flap), m_Distance.Y * (slot / m_Flap), 0);
            return icon;
        }
    }
}
