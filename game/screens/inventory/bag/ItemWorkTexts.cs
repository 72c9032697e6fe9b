using App.General;
using App.UI;
using App.Work;
using Engine;

namespace App.Sequence.ItemBox;

/// <summary>What the bag's icons show of one item, made ready once however often it scrolls by.</summary>
public sealed class ItemWorkTexts(ItemWork itemWork)
{
    private string? m_GridIconName;
    private string? m_DetailIconName;
    private string? m_DetailIconDescription;
    private string? m_DetailIconParameter;
    private string m_ItemCount = "";
    private int m_Count = -1;

    /// <summary>Held until the screen is left.</summary>
    public TextureLoader.TextureHandle picture { get; } = TextureLoader.instance!.Load(itemWork.textureName, TextureLoader.TextureKind.IconItems, true);

    public string itemCount
    {
        get
        {
            if (m_Count != itemWork.count)
            {
                m_Count = itemWork.count;
                m_ItemCount = ItemUtilities.GetCountText(m_Count);
            }

            return m_ItemCount;
        }
    }

    /// <param name="component">Any of those that show the name: all are alike.</param>
    public string GetGridIconName(Text component) => m_GridIconName ??= TextTag.Replace(component, itemWork.name);

    /// <inheritdoc cref="GetGridIconName"/>
    public string GetDetailIconName(Text component) => m_DetailIconName ??= TextTag.Replace(component, itemWork.name);

    /// <inheritdoc cref="GetGridIconName"/>
    public string GetDetailIconDescription(Text component) => m_DetailIconDescription ??= TextTag.Replace(component, itemWork.description);

    /// <inheritdoc cref="GetGridIconName"/>
    public string GetDetailIconParameter(Text component) => m_DetailIconParameter ??= TextTag.Replace(component, itemWork.parameter);
}
