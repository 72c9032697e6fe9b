using App.Work;
using Engine;
using Fwk.Graphics.UI;

namespace App.UI;

/// <summary>The mark of what is worn or in a pocket. It is as long as it must be to say how many, where that can be more than one.</summary>
public sealed class EquipmentFrameSetting
{
    [Authored] private RectTransform m_Frame = null!;
    [Authored] private GameObject m_IconEquipment = null!;
    [Authored] private GameObject m_IconPocket = null!;
    [Authored] private Text m_TextCount = null!;
    [Authored] private float m_SimplEquipmentWidth = 52;
    [Authored] private float m_SeveralEquipmentsWidth = 92;

    private int m_PrevCount;

    public void Setup(ItemWork itemWork)
    {
        bool isEquipped = itemWork.equipmentCount > 0;
        int count = isEquipped ? itemWork.equipmentCount : itemWork.pocketCount;
        m_Frame.GameObject.SetActive(count > 0);
        if (count > 0)
        {
            bool isSeveral = !isEquipped || !ItemUtilities.IsMainEquipment(itemWork.kind1);
            m_IconEquipment.SetActive(isEquipped);
            m_IconPocket.SetActive(!isEquipped);
            m_TextCount.GameObject.SetActive(isSeveral);
            m_Frame.SizeDelta = m_Frame.SizeDelta with { X = isSeveral ? m_SeveralEquipmentsWidth : m_SimplEquipmentWidth };
            TextUtilities.SetText(m_TextCount, ref m_PrevCount, count);
        }
    }
}
