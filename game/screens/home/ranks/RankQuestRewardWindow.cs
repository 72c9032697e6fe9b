/*
 * Loads a dialog that tells of a reached rank's reward or of a rank boss. Both Show methods go
 * through Load, which passes the loaded window to the matching Setup; that one chooses pictures
 * and texts and ends in the private Open, which stores the callback, registers the back key and
 * opens the dialog. The close button and the back key both end in OnClickClose. OnCreate has to
 * hide the pictures before Setup, since Setup turns on just what its case needs.
 */
using System;
using System.Numerics;
using App.Data;
using App.General;
using App.Work;
using Engine;
using Fwk.Graphics;
using Fwk.Graphics.UI;
using Fwk.Scene;

namespace App.UI;

/// <summary>
/// Picks the title and message in Setup, where a value other than Defeat is treated as Appear.
/// </summary>
public enum RankBoss
{
    Appear = 0,
    Defeat = 1,
}

/// <summary>Shows what a new rank brings, or that a rank boss has come or is beaten.</summary>
public sealed class RankQuestRewardWindow : Dialog
{
    [Authored] private GameObject m_CloseButton = null!;
    [Authored] private Image m_ImageBackground = null!;
    [Authored] private Image m_ImageIcon = null!;
    [Authored] private ItemIconSpriteSetting m_ItemIconSpriteSettingBackground = null!;
    [Authored] private RawImage m_RawImageItemDetailIcon = null!;
    [Authored] private RawImage m_RawImageItemIcon = null!;
    [Authored] private RawImage m_RawImageMonsterIcon = null!;
    [Authored] private SpriteSetting m_SpriteSettingBackground = null!;
    [Authored] private SpriteScaleDictionarySetting m_SpriteScaleDictionarySettingIcon = null!;
    [Authored] private Text m_TextMessage = null!;
    [Authored] private Text m_TextTitle = null!;
    [Authored] private Group m_VerticalLayoutGroup = null!;

    /// <summary>
    /// Set in Open before the back key is registered, because the key's handler reads it through
    /// OnClickClose.
    /// </summary>
    private Action? m_OnClickClose;

    /// <param name="monsterId">The boss.</param>
    /// <param name="rankBoss">What has happened.</param>
    /// <param name="onClickClose">Runs when the window is closed, also by the back key.</param>
    public static void Show(int monsterId, RankBoss rankBoss, Action? onClickClose) => Load(window => window.Setup(monsterId, rankBoss, onClickClose));

    /// <param name="playerRank">The rank that was reached.</param>
    /// <param name="onClickClose">Runs when the window is closed, also by the back key.</param>
    public static void Show(PlayerRank playerRank, Action? onClickClose) => Load(window => window.Setup(playerRank, onClickClose));

    public void OnClickClose() => TryAction(m_OnClickClose);

    /// <summary>
    /// Starts with every picture off and the content centred, which is the layout for a reward
    /// without a large picture; ShowLarge changes it.
    /// </summary>
    protected override void OnCreate()
    {
        base.OnCreate();
        m_RawImageItemDetailIcon.GameObject.SetActive(false);
        m_RawImageItemDetailIcon.Enabled = m_RawImageItemIcon.Enabled = m_RawImageMonsterIcon.Enabled = false;
        m_ImageBackground.Enabled = m_ImageIcon.Enabled = false;
        m_VerticalLayoutGroup.Align = Alignment.Center;
    }

    protected override void Activate() => m_CloseButton.SetActive(true);

    protected override void Deactivate() => m_CloseButton.SetActive(false);

    /// <summary>
    /// The prefab's path is built from the class name, so renaming the class means renaming the
    /// prefab too.
    /// </summary>
    private static void Load(Action<RankQuestRewardWindow> setup) => Dialogs.LoadHoldingBackKey($"Prefabs/UI/{nameof(RankQuestRewardWindow)}", UIRoot.Foreground, setup);

    /// <summary>
    /// Kinds with an amount, and the item, put a value into their text; the others take a fixed
    /// text from the table. None, or a number outside the enum, gives an empty message.
    /// </summary>
    private static string GetRewardText(PlayerRank rank, ItemWork? item) => (RankQuestIconKind)rank.iconPrefabId switch
    {
        RankQuestIconKind.Exp => Texts.Get("RANK_QUEST_REWARD_EXP", rank.exp),
        RankQuestIconKind.Gold => Texts.Get("RANK_QUEST_REWARD_GOLD", rank.gold),
        RankQuestIconKind.Vmp => Texts.Get("RANK_QUEST_REWARD_VMP", rank.vmp),
        RankQuestIconKind.WalkStone => Texts.Get("RANK_QUEST_REWARD_GEM", rank.walkStone),
        RankQuestIconKind.Item => Texts.Get("RANK_QUEST_REWARD_ITEM", item?.name ?? ""),
        RankQuestIconKind kind when RankQuestUtilities.RewardMessageTextIdDictionary.TryGetValue(kind, out string? id) => Texts.Get(id),
        _ => "",
    };

    private void Setup(int monsterId, RankBoss rankBoss, Action? onClickClose)
    {
        // The work object is made just to look up the boss's name and texture; its first argument
        // is left empty.
        MonsterWork monster = new("", monsterId, MonsterSearchCategory.RankBoss);
        Owns(new LoadedPicture(m_RawImageMonsterIcon, TextureLoader.TextureKind.IconMonsters)).Show(monster.textureName);
        bool isDefeated = rankBoss == RankBoss.Defeat;
        Open(
            Texts.Get(isDefeated ? "SYSTEM_DIALOG_RANK_BOSS_WIN" : "SYSTEM_DIALOG_RANK_BOSS"),
            Texts.Get(isDefeated ? "RANK_QUEST_BOSS_WIN" : "RANK_QUEST_BOSS", monster.name),
            onClickClose);
    }

    private void Setup(PlayerRank playerRank, Action? onClickClose)
    {
        RankQuestIconKind kind = (RankQuestIconKind)playerRank.iconPrefabId;
        // itemId is read for the Item kind alone. For other kinds the null item sends the code
        // below to the table of large pictures.
        ItemWork? item = kind == RankQuestIconKind.Item ? ItemFactory.CreateItemWork(playerRank.itemId) : null;
        RankQuestUtilities.SetupIcon(
            playerRank,
            item,
            m_ImageBackground,
            m_ImageIcon,
            Owns(new LoadedPicture(m_RawImageItemIcon, TextureLoader.TextureKind.IconItems)),
            m_ItemIconSpriteSettingBackground,
            m_SpriteSettingBackground,
            m_SpriteScaleDictionarySettingIcon);
        // An item shows its detailed picture, and Exp, Gold, Vmp and WalkStone show an
        // illustration. Kinds in neither group, such as VmpShop, keep the centred layout with the
        // icon alone.
        if (item is not null)
        {
            ShowLarge(item.detailedTextureName, TextureLoader.TextureKind.IconItemImages);
        }
        else if (RankQuestUtilities.RewardBigIconTextureNameDictionary.TryGetValue(kind, out string? name))
        {
            ShowLarge(name, TextureLoader.TextureKind.IconQuestRewards);
        }

        Open(Texts.Get("SYSTEM_DIALOG_RANK_UP_REWARD"), GetRewardText(playerRank, item), onClickClose);
    }

    /// <summary>The picture takes the upper part, and the icon stands small below it.</summary>
    private void ShowLarge(string textureName, TextureLoader.TextureKind kind)
    {
        // Resets the scale of the ground, as the icon now shares the window with the large
        // picture.
        m_ImageBackground.Transform.LocalScale = Vector3.One;
        m_RawImageItemDetailIcon.GameObject.SetActive(true);
        m_VerticalLayoutGroup.Align = Alignment.Top;
        Owns(new LoadedPicture(m_RawImageItemDetailIcon, kind)).Show(textureName);
    }

    private void Open(string title, string message, Action? onClickClose)
    {
        m_OnClickClose = onClickClose;
        m_TextTitle.Content = TextTag.Replace(m_TextTitle, title);
        m_TextMessage.Content = TextTag.Replace(m_TextMessage, message);
        // Without a BackKey instance the window still opens and is closed by its button.
        BackKey.instance?.Push(GameObject, _ => OnClickClose());
        // The inherited Open comes last, so the window appears with its texts and callback in
        // place.
        Open();
    }
}
