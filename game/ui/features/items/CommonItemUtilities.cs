/*
 * Maps each kind of reward that is no item to its name, description, large picture and icon
 * number. The TryGet methods all read one fixed table and differ in the column they return.
 * SetupIcon and LoadDetailTexture build on them, the first setting sprites at once, the second
 * handing a texture to a callback.
 */
using System;
using System.Collections.Generic;
using App.General;
using Engine;
using Fwk.Graphics.UI;

namespace App.UI;

/// <summary>The names and pictures of rewards that are no items.</summary>
public static class CommonItemUtilities
{
    /// <summary>
    /// A new kind needs a row here, or each lookup returns false for it, as for None. The index
    /// picks the sprite in the icon setting and in the background setting alike, so both must keep
    /// the same order.
    /// </summary>
    private static readonly Dictionary<CommonItemIconKind, (string TextureName, int Index, string NameId, int DescriptionId)> s_Rewards = new()
    {
        [CommonItemIconKind.Exp] = ("UI_illust_EXP", 0, "SYSTEM_EXP", 500000004),
        [CommonItemIconKind.Gold] = ("UI_illust_Gold", 1, "SYSTEM_GOLD", 500000001),
        [CommonItemIconKind.Vmp] = ("UI_illust_VMP", 2, "SYSTEM_VMP_S", 500000002),
        [CommonItemIconKind.TreasureBoxKey] = ("UI_illust_Key", 3, "SYSTEM_TREASURE_CHEST_KEY", 500000003),
        [CommonItemIconKind.WalkStone] = ("UI_illust_Gem", 4, "SYSTEM_GEM", 500000005),
    };

    /// <summary>Here and below: false, and nothing, for a kind that has none.</summary>
    public static bool TryGetName(CommonItemIconKind kind, out string name)
    {
        bool isFound = s_Rewards.TryGetValue(kind, out var reward);
        name = isFound ? Texts.Get(reward.NameId) : "";
        return isFound;
    }

    public static bool TryGetDescription(CommonItemIconKind kind, out string description)
    {
        bool isFound = s_Rewards.TryGetValue(kind, out var reward);
        // Empty also when there is no localize manager or it returns null; the result is still
        // true then, as it only tells whether the kind is in the table.
        description = isFound ? LocalizeManager.instance?.GetServerText(reward.DescriptionId) ?? "" : "";
        return isFound;
    }

    public static bool TryGetBigIconTextureName(CommonItemIconKind kind, out string textureName)
    {
        bool isFound = s_Rewards.TryGetValue(kind, out var reward);
        // A miss leaves the default tuple, whose strings are null, hence the fallback.
        textureName = reward.TextureName ?? "";
        return isFound;
    }

    public static bool TryGetIconIndex(CommonItemIconKind kind, out int index)
    {
        bool isFound = s_Rewards.TryGetValue(kind, out var reward);
        // A miss gives 0, which is also the index of Exp, so callers have to check the result.
        index = reward.Index;
        return isFound;
    }

    /// <summary>Shows a kind's icon on its ground; without one both images are left alone.</summary>
    public static void SetupIcon(CommonItemIconKind kind, Image? icon, Image? bg, SpriteSetting? spriteSetting, SpriteSetting? bgSpriteSetting)
    {
        if (icon is not null && bg is not null && spriteSetting is not null && bgSpriteSetting is not null && TryGetIconIndex(kind, out int index))
        {
            spriteSetting.SetSprite(icon, index);
            bgSpriteSetting.SetSprite(bg, index);
            icon.Enabled = bg.Enabled = true;
        }
    }

    /// <summary>Hands over the large picture, or nothing.</summary>
    public static void LoadDetailTexture(CommonItemIconKind kind, Action<Texture?> onFinish)
    {
        // Without a table entry or a loader the callback runs at once with null, so a caller need
        // not handle those cases apart.
        if (TryGetBigIconTextureName(kind, out string textureName) && TextureLoader.instance is { } loader)
        {
            loader.Load(textureName, TextureLoader.TextureKind.IconQuestRewards, true).onLoaded += (texture, _) => onFinish(texture);
        }
        else
        {
            onFinish(null);
        }
    }
}
