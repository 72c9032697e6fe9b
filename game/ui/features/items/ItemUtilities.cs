using App.Work;
using Engine;

namespace App.UI;

/// <summary>What all icons and windows of items have in common.</summary>
public static class ItemUtilities
{
    /// <summary>Its attributes say more of it than words.</summary>
    public static bool IsMainEquipment(ItemKind1 kind1) => kind1 is ItemKind1.Weapon or ItemKind1.Shield or ItemKind1.Armor;

    /// <summary>Shows as many holes for orbs as an item has, side by side.</summary>
    internal static void SetOrbSlots(Image strip, int orbSlot)
    {
        strip.SetNativeSize();
        strip.RectTransform.SizeDelta *= new System.Numerics.Vector2(orbSlot, 1);
    }

    internal static string GetCountText(int count) => Texts.Get("SYSTEM_ICON_SIGN_TIMES") + count;
}
