using System;
using App.Data;
using App.Work;

namespace App.Sequence.TreasureBoxOpening.Gorumo;

/// <summary>Tells of the leaf coin that the guest leaves in the place of every treasure. Nobody can own one.</summary>
public static class ItemDetail
{
    public const string LargePicture = "ItemImage_505800110";

    public static ItemData LeafCoin { get; } = new() { nameTextId = 505800110, descriptionTextId = 505800115, iconType = 5, rarity = 3, spriteIndex = 505800110 };

    public static void Show(Action onClickOK) =>
        UI.ItemDetail.Show(new ItemToolWork(LeafCoin, new ItemType(), default, true), onClickOK, UI.ItemDetail.FANFARE_PARAMETER with { visibleIllust = false, block = false });
}
