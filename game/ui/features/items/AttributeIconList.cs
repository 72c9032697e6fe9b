/*
 * Turns the attributes of a piece of equipment or of a monster into a row of icons. Either Setup
 * empties the shared type list, has AddAttacks or AddDefences fill it, and ends in Show, which
 * matches the icons to it. Icons are added when there are too few and hidden when there are too
 * many, so one list can be set up repeatedly.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using App.Work;
using Engine;
using Convert = App.Work.Convert;

namespace App.UI;

/// <summary>A row of attributes: what a weapon strikes with, what a shield keeps off, what hurts a monster.</summary>
public sealed class AttributeIconList : Component
{
    [Authored] private GameObject m_AttributeIconPrefab = null!;
    [Authored] private float m_Space = 10;

    private readonly List<AttributeIcon> m_AttributeIconList = [];
    private readonly List<AttributeType> m_AttributeTypeList = [];

    public void Setup(ItemWork? itemWork)
    {
        m_AttributeTypeList.Clear();
        // Null, or an item of another class, matches no case: the list stays empty and Show hides
        // the whole row.
        switch (itemWork)
        {
            case ItemWeaponWork weapon:
                AddAttacks(weapon.attributeArray);
                break;
            case ItemShieldWork shield:
                AddDefences(shield.attributeDefenceArray, isWeakPoint: false);
                break;
            case ItemProtectorWork protector:
                AddDefences(protector.attributeDefenceArray, isWeakPoint: false);
                break;
        }

        Show();
    }

    /// <summary>Its weak points.</summary>
    public void Setup(MonsterDexWork monsterWork)
    {
        m_AttributeTypeList.Clear();
        AddDefences(monsterWork.attributeDefenceArray, isWeakPoint: true);
        Show();
    }

    private void AddAttacks(AttributePair[] attributes)
    {
        foreach (AttributePair attribute in attributes)
        {
            if (Convert.DefineId2AttributeType(out AttributeType type, attribute.id) && type != AttributeType.Unattribute)
            {
                m_AttributeTypeList.Add(type);
            }
        }

        // Sorts by place in the order array; a type missing there has index -1 and comes first.
        m_AttributeTypeList.Sort(static (a, b) =>
            Array.IndexOf(Constants.AttributeTypeWeakPointOrderArray, a) - Array.IndexOf(Constants.AttributeTypeWeakPointOrderArray, b));
    }

    private void AddDefences(int[] defences, bool isWeakPoint)
    {
        // Walking the order array yields sorted types without a sort. The defences are indexed by
        // attribute number: -20 counts as a weak point, 20 as protection, and 0 as neither.
        foreach (AttributeType type in Constants.AttributeTypeWeakPointOrderArray)
        {
            if (isWeakPoint ? defences[(int)type] < 0 : defences[(int)type] > 0)
            {
                m_AttributeTypeList.Add(type);
            }
        }
    }

    private void Show()
    {
        while (m_AttributeIconList.Count < m_AttributeTypeList.Count)
        {
            GameObject made = GameObject.Instantiate(m_AttributeIconPrefab, Transform);
            RectTransform rect = (RectTransform)made.Transform;
            // The count is read before the new icon is added: with a width of 40 and a space of
            // 10, the third one lands at 100.
            rect.AnchoredPosition = new Vector2(m_AttributeIconList.Count * (rect.Rect.Width + m_Space), 0);
            m_AttributeIconList.Add(made.GetComponent<AttributeIcon>()!);
        }

        for (int i = 0; i < m_AttributeIconList.Count; i++)
        {
            bool isShown = i < m_AttributeTypeList.Count;
            m_AttributeIconList[i].GameObject.SetActive(isShown);
            if (isShown)
            {
                m_AttributeIconList[i].Setup(m_AttributeTypeList[i]);
            }
        }
    }
}
