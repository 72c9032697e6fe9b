using App.Sequence.ItemShop;
using App.Work;

namespace App.UI;

/// <summary>An entry in the list of a shop; empty until its page has come. It belongs to the list, since the rows and icons that scroll by are few.</summary>
public sealed class ShopItemIconContent
{
    public ShopWork? shopWork { get; private set; }

    public ItemWork? itemWork => shopWork?.itemWork;

    public bool isValid => shopWork is not null;

    /// <summary>What the master data don't know leaves the entry empty.</summary>
    public void Setup(ShopWork? shopWork) => this.shopWork = shopWork ?? this.shopWork;
}
