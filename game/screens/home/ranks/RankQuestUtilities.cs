/*
 * Maps each kind of rank reward to sprite indexes, text ids and texture names, and draws the icon
 * of a rank from them. SetupIcon clears the images first, then treats items and gold apart,
 * because their grounds come from the item sprites, and looks the other kinds up in the tables. A
 * kind without an entry is skipped without an error, so a new kind needs a line in each table
 * where it should show something. RankQuestRewardWindow uses SetupIcon and reads the two reward
 * tables itself.
 */
using System.Collections.Generic;
using App.Data;
using App.Work;
using Engine;
using Fwk.Graphics.UI;

namespace App.UI;

/// <summary>The pictures and texts of what ranks bring. A kind that a table lacks has none there.</summary>
public static class RankQuestUtilities
{
    /// <summary>
    /// Must stay above the tables: static fields are initialised in the order they are written, and
    /// further down it would still be null when they are built, which leaves them with the default
    /// comparer.
    /// </summary>
    private static readonly RankQuestIconKindEqualityComparer s_Comparer = new();

    /// <summary>
    /// Indexes into the general grounds. Gold and Item are absent because SetupIcon takes theirs
    /// from the item grounds, and the eight kinds from Visit to OrbShop share ground 4.
    /// </summary>
    public static readonly Dictionary<RankQuestIconKind, int> IconBackgroundIndexDictionary = new(s_Comparer)
    {
        [RankQuestIconKind.Circle] = 0,
        [RankQuestIconKind.Exp] = 1,
        [RankQuestIconKind.Vmp] = 2,
        [RankQuestIconKind.WalkStone] = 3,
        [RankQuestIconKind.Visit] = 4,
        [RankQuestIconKind.RangeTap] = 4,
        [RankQuestIconKind.VmpUp] = 4,
        [RankQuestIconKind.Reset] = 4,
        [RankQuestIconKind.Remote] = 4,
        [RankQuestIconKind.AccessoryShop] = 4,
        [RankQuestIconKind.VmpShop] = 4,
        [RankQuestIconKind.OrbShop] = 4,
    };

    /// <summary>
    /// Positions in the icon setting, not the numbers of the enum: Gold is kind 3 at index 2, and
    /// VmpUp is kind 9 at index 6. A key written twice would not throw; the later line would win.
    /// </summary>
    public static readonly Dictionary<RankQuestIconKind, int> IconIndexDictionary = new(s_Comparer)
    {
        [RankQuestIconKind.Circle] = 0,
        [RankQuestIconKind.Exp] = 1,
        [RankQuestIconKind.Gold] = 2,
        [RankQuestIconKind.Vmp] = 3,
        [RankQuestIconKind.WalkStone] = 4,
        [RankQuestIconKind.Visit] = 7,
        [RankQuestIconKind.RangeTap] = 8,
        [RankQuestIconKind.VmpUp] = 6,
        [RankQuestIconKind.Reset] = 10,
        [RankQuestIconKind.Remote] = 11,
        [RankQuestIconKind.AccessoryShop] = 12,
        [RankQuestIconKind.VmpShop] = 13,
        [RankQuestIconKind.OrbShop] = 14,
    };

    /// <summary>The small icon before an amount.</summary>
    public static readonly Dictionary<RankQuestIconKind, int> MiniIconIndexDictionary = new(s_Comparer)
    {
        [RankQuestIconKind.Exp] = 0,
        [RankQuestIconKind.Gold] = 1,
        [RankQuestIconKind.Vmp] = 2,
        [RankQuestIconKind.WalkStone] = 3,
    };

    /// <summary>
    /// Names for the kinds that have neither an amount nor an item. The ids do not follow the
    /// enum's names (Visit uses RESERVE, RangeTap uses WIDE), so they cannot be built from them.
    /// </summary>
    public static readonly Dictionary<RankQuestIconKind, string> IconNameTextIdDictionary = new(s_Comparer)
    {
        [RankQuestIconKind.Circle] = "RANK_QUEST_ICON_CIRCLE",
        [RankQuestIconKind.Visit] = "RANK_QUEST_ICON_RESERVE_UNLOCK",
        [RankQuestIconKind.RangeTap] = "RANK_QUEST_ICON_WIDE_UNLOCK",
        [RankQuestIconKind.VmpUp] = "RANK_QUEST_ICON_VMP_UNLOCK",
        [RankQuestIconKind.Reset] = "RANK_QUEST_ICON_RESET_UNLOCK",
        [RankQuestIconKind.Remote] = "RANK_QUEST_ICON_REMOTE_UNLOCK",
        [RankQuestIconKind.AccessoryShop] = "RANK_QUEST_ICON_SHOP_ACCESSORY",
        [RankQuestIconKind.VmpShop] = "RANK_QUEST_ICON_SHOP_VMP",
        [RankQuestIconKind.OrbShop] = "RANK_QUEST_ICON_SHOP_ORB",
    };

    /// <summary>
    /// An entry here also changes the layout: RankQuestRewardWindow shows the large picture for a
    /// kind it finds in this table.
    /// </summary>
    public static readonly Dictionary<RankQuestIconKind, string> RewardBigIconTextureNameDictionary = new(s_Comparer)
    {
        [RankQuestIconKind.Exp] = "UI_illust_EXP",
        [RankQuestIconKind.Gold] = "UI_illust_Gold",
        [RankQuestIconKind.Vmp] = "UI_illust_VMP",
        [RankQuestIconKind.WalkStone] = "UI_illust_Gem",
    };

    /// <summary>
    /// Complete messages without a value to fill in. GetRewardText handles the kinds with amounts
    /// and the item first, so entries for those would not be reached there.
    /// </summary>
    public static readonly Dictionary<RankQuestIconKind, string> RewardMessageTextIdDictionary = new(s_Comparer)
    {
        [RankQuestIconKind.Circle] = "RANK_QUEST_REWARD_CIRCLE",
        [RankQuestIconKind.Visit] = "RANK_QUEST_REWARD_RESERVE_UNLOCK",
        [RankQuestIconKind.RangeTap] = "RANK_QUEST_REWARD_WIDE_UNLOCK",
        [RankQuestIconKind.VmpUp] = "RANK_QUEST_REWARD_VMP_UP",
        [RankQuestIconKind.Reset] = "RANK_QUEST_REWARD_RESET_UNLOCK",
        [RankQuestIconKind.Remote] = "RANK_QUEST_REWARD_REMOTE_UNLOCK",
        [RankQuestIconKind.AccessoryShop] = "RANK_QUEST_REWARD_SHOP_ACCESSORY",
        [RankQuestIconKind.VmpShop] = "RANK_QUEST_REWARD_SHOP_VMP",
        [RankQuestIconKind.OrbShop] = "RANK_QUEST_REWARD_SHOP_ORB",
    };

    /// <summary>Shows what a rank brings on its ground.</summary>
    /// <param name="playerRank">The rank.</param>
    /// <param name="item">Its item, when it brings one.</param>
    /// <param name="background">The ground.</param>
    /// <param name="icon">What lies on it.</param>
    /// <param name="picture">Shows an item in place of the icon.</param>
    /// <param name="itemGrounds">The grounds of items and gold.</param>
    /// <param name="grounds">Those of everything else.</param>
    /// <param name="icons">What lies on those.</param>
    internal static void SetupIcon(
        PlayerRank playerRank,
        ItemWork? item,
        Image background,
        Image icon,
        LoadedPicture picture,
        ItemIconSpriteSetting itemGrounds,
        SpriteSetting grounds,
        SpriteScaleDictionarySetting icons)
    {
        // The images may still show an earlier rank, so they are emptied and switched off before
        // the kind is looked at. A kind without entries, such as None, then shows nothing.
        picture.Clear();
        icon.Enabled = background.Enabled = false;
        RankQuestIconKind kind = (RankQuestIconKind)playerRank.iconPrefabId;
        if (kind == RankQuestIconKind.Item)
        {
            // An Item rank whose item is null leaves both images off.
            if (item is not null)
            {
                // A scale left on the icon from an earlier use would otherwise distort the item's
                // picture.
                icon.Transform.LocalScale = System.Numerics.Vector3.One;
                picture.Show(item.textureName, icon);
                itemGrounds.SetSprite(background, item.iconType);
            }

            return;
        }

        if (kind == RankQuestIconKind.Gold)
        {
            // Gold borrows the ground of cash items, but goes on to the lookup below for its icon,
            // index 2.
            itemGrounds.SetSprite(background, IconType.Cash);
        }
        else if (IconBackgroundIndexDictionary.TryGetValue(kind, out int ground))
        {
            // The result of SetSprite decides whether the ground is visible, so a false leaves it
            // off.
            background.Enabled = grounds.SetSprite(background, ground);
        }

        if (IconIndexDictionary.TryGetValue(kind, out int index))
        {
            icon.Enabled = icons.SetSprite(icon, index);
        }
    }
}
