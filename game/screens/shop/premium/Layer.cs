using System;
using App.UI;
using Engine;
using Fwk.Scene;

namespace App.Sequence.PurchaseShop;

/// <summary>A page of the market. It is hidden while another one lies over it.</summary>
public class Layer : Component
{
    [Authored] private TweenWindow m_TweenWindow = null!;

    /// <summary>What is sold on it.</summary>
    public ShopItemType type { get; private set; }

    /// <param name="type">What is sold on it.</param>
    /// <param name="onFinish">Runs when it has come to rest.</param>
    public void Open(ShopItemType type, Action onFinish)
    {
        this.type = type;
        GameObject.SetActive(true);
        m_TweenWindow.Open(onFinish);
    }

    public void Close() => m_TweenWindow.Close(() => GameObject.SetActive(false));

    protected override void OnDestroy() => BackKey.instance?.Remove(GameObject);
}
