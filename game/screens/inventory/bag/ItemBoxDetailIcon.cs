using App.UI;
using App.Work;
using Engine;

namespace App.Sequence.ItemBox;

/// <summary>An item as a row of the bag's list, which also says what it is and what it does.</summary>
public sealed class ItemBoxDetailIcon : BagIcon
{
    [Authored] private Text m_TextTitle = null!;
    [Authored] private Text m_TextDescription = null!;
    [Authored] private Text m_TextParameter = null!;
    [Authored] private GameObject m_RootParameter = null!;
    [Authored] private AttributeIconList m_IconList = null!;

    protected override void ShowTexts(ItemWork itemWork, ItemWorkTexts texts)
    {
        m_TextTitle.Content = texts.GetDetailIconName(m_TextTitle);
        m_TextDescription.Content = texts.GetDetailIconDescription(m_TextDescription);
        m_RootParameter.SetActive(itemWork.parameter.Length > 0);
        m_TextParameter.Content = texts.GetDetailIconParameter(m_TextParameter);
        m_IconList.Setup(ItemUtilities.IsMainEquipment(itemWork.kind1) ? itemWork : null);
    }
}
