/*
 * Writes the fill of the bag as a text such as 12/50, or as a single number with the icon switched
 * off. The last two numbers are cached, so that the text is rebuilt only on a change and either
 * number can be updated without the other.
 */
using System.Globalization;
using System.Numerics;
using Engine;

namespace App.UI;

/// <summary>How many things the bag holds, of how many it can.</summary>
public sealed class InventoryCountBox : Component
{
    [Authored] private Text m_InventoryCountText = null!;
    [Authored] private Image m_InventoryIconImage = null!;

    private int m_CacheCurrentItemCount;
    private int m_CacheMaxItemCount;

    public void SetInventoryCount(int currentItemCount, int maxItemCount)
    {
        if (currentItemCount != m_CacheCurrentItemCount || maxItemCount != m_CacheMaxItemCount)
        {
            m_CacheCurrentItemCount = currentItemCount;
            m_CacheMaxItemCount = maxItemCount;
            m_InventoryCountText.Content = string.Create(CultureInfo.InvariantCulture, $"{currentItemCount}/{maxItemCount}");
        }
    }

    /// <summary>
    /// Reuses the cached maximum, so that should have been set before.
    /// </summary>
    public void SetCurrentInventoryCount(int currentItemCount) => SetInventoryCount(currentItemCount, m_CacheMaxItemCount);

    public void SetMaxInventoryCount(int maxItemCount) => SetInventoryCount(m_CacheCurrentItemCount, maxItemCount);

    /// <summary>A number alone, without the icon.</summary>
    public void SetInventoryCount(int maxItemCount)
    {
        // Only the maximum is compared and stored here; the cached current count stays as it was.
        if (maxItemCount != m_CacheMaxItemCount)
        {
            m_CacheMaxItemCount = maxItemCount;
            m_InventoryIconImage.Enabled = false;
            m_InventoryCountText.Content = maxItemCount.ToString(CultureInfo.InvariantCulture);
            if (GameObject.GetComponentInChildren<Group>(true) is { } row)
            {
                // Clears the first padding value and keeps the other three; doing it again changes
                // nothing.
                row.Padding *= new Vector4(0, 1, 1, 1);
            }
        }
    }

    public void SetInventoryIcon(Sprite sprite) => m_InventoryIconImage.Sprite = sprite;
}
