using System.Globalization;
using System.Numerics;
using App.Work;
using Engine;

namespace App.UI;

/// <summary>The small plate that says that an item is worn, or how many pieces of it are in a pocket. Without a number it is round.</summary>
public sealed class EquipmentFrameSetting : Component
{
    [Authored] private Text m_TextCount = null!;
    [Authored] private GameObject m_IconPocket = null!;
    [Authored] private GameObject m_IconEquipment = null!;

    private float m_Width;

    public void Setup(ItemWork itemWork)
    {
        bool isEquipped = itemWork.equipmentCount > 0;
        int count = isEquipped ? itemWork.equipmentCount : itemWork.pocketCount;
        bool isCounted = !isEquipped || !ItemUtilities.IsMainEquipment(itemWork.kind1);
        GameObject.SetActive(count > 0);
        m_IconEquipment.SetActive(isEquipped);
        m_IconPocket.SetActive(!isEquipped);
        m_TextCount.GameObject.SetActive(isCounted);
        m_TextCount.Content = count.ToString(CultureInfo.InvariantCulture);

        RectTransform plate = (RectTransform)Transform;
        m_Width = m_Width == 0 ? plate.SizeDelta.X : m_Width;
        plate.SizeDelta = new Vector2(isCounted ? m_Width : plate.SizeDelta.Y, plate.SizeDelta.Y);
    }
}
