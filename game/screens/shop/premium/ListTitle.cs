using App.UI;
using Engine;

namespace App.Sequence.PurchaseShop;

/// <summary>Stands above products of one sale.</summary>
public sealed class ListTitle : Component
{
    [Authored] private Text m_TextTitle = null!;

    /// <summary>Only where the sale ends.</summary>
    [Authored] private Text? m_TextPeriod;

    public void Setup(string title, string period)
    {
        m_TextTitle.Content = TextTag.Replace(m_TextTitle, title);
        m_TextPeriod?.Content = period;
    }
}
