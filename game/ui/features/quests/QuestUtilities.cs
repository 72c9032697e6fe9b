using System.Globalization;
using System.Runtime.CompilerServices;
using App.General;
using App.Work;
using Engine;
using Fwk.Graphics.UI;
using Fwk.Math;

namespace App.UI;

/// <summary>How quests show their rewards and how far they have come.</summary>
public static class QuestUtilities
{
    private const int Kilometer = 1000;

    private static readonly ConditionalWeakTable<RawImage, LoadedPicture> s_Pictures = [];

    /// <summary>What a quest asks for.</summary>
    public enum QuestConditionType
    {
        BattleLevelt = 1,
        CompleteDailyQuest = 2,
        FantasticCount = 3,
        GatherCount = 4,
        ItemDripCount = 5,
        Login = 6,
        MagicLevelCount = 7,
        MagicLevel = 8,
        MaxBlockPercentile = 9,
        MonsterDripCount = 10,
        TotalMonsterKillCount = 11,
        MonsterKillCountByType = 12,
        MoveDistance = 13,
        PaintBlockArea = 14,
        PlaceLevelCount = 15,
        PlaceLevel = 16,
        RewardGold = 17,
        RewardVmp = 18,
        TreasureboxOpenCount = 19,
        MaxPercentileBlockCount = 20,
    }

    /// <summary>Shows a reward's icon on its ground. What is missing is left out.</summary>
    public static void SetupIcon(
        QuestIconKind kind,
        ItemWork? itemWork,
        Image? iconImage,
        RawImage? rawIconImage,
        Image? bgIconImage,
        ItemIconSpriteSetting? itemIconBGSpriteSetting,
        SpriteSetting? questSpriteSetting,
        SpriteSetting? questBGSpriteSetting)
    {
        Hide(iconImage);
        if (rawIconImage is not null)
        {
            GetPicture(rawIconImage).Clear();
        }

        Hide(bgIconImage);
        if (kind == QuestIconKind.Item)
        {
            SetupItemIcon(itemWork, rawIconImage, iconImage, bgIconImage, itemIconBGSpriteSetting);
        }
        else
        {
            CommonItemUtilities.SetupIcon(Convert(kind), iconImage, bgIconImage, questSpriteSetting, questBGSpriteSetting);
        }
    }

    public static CommonItemIconKind Convert(QuestIconKind kind) =>
        kind is > QuestIconKind.None and < QuestIconKind.Item ? (CommonItemIconKind)kind : CommonItemIconKind.None;

    /// <summary>Here and below: false, and nothing, for a kind that has none.</summary>
    public static bool TryGetName(QuestIconKind kind, out string name) => CommonItemUtilities.TryGetName(Convert(kind), out name);

    public static bool TryGetDescription(QuestIconKind kind, out string description) => CommonItemUtilities.TryGetDescription(Convert(kind), out description);

    /// <summary>How far a quest has come; long ways are told in kilometres.</summary>
    public static string ToString(QuestConditionType questConditionType, long completeValuem, long value) =>
        questConditionType == QuestConditionType.MoveDistance && IsOver1km(completeValuem) ? MeterToKMeterStr(value) : value.ToString(CultureInfo.InvariantCulture);

    public static bool IsOver1km(long value) => value >= Kilometer;

    public static string MeterToKMeterStr(long meter) => Mathd.Round(meter / (double)Kilometer, 1).ToString("0.#", CultureInfo.InvariantCulture);

    /// <summary>The one that a row has for all that it ever shows, so that a slow picture never comes to the wrong reward.</summary>
    private static LoadedPicture GetPicture(RawImage image) =>
        s_Pictures.GetValue(image, static image => image.Owns(new LoadedPicture(image, TextureLoader.TextureKind.IconItems)));

    private static void Hide(Graphic? graphic)
    {
        if (graphic is not null)
        {
            graphic.Enabled = false;
        }
    }

    private static void SetupItemIcon(ItemWork? item, RawImage? raw, Image? icon, Image? background, ItemIconSpriteSetting? grounds)
    {
        if (item is null || raw is null || icon is null || background is null || grounds is null)
        {
            return;
        }

        GetPicture(raw).Show(item.textureName, icon);
        background.GameObject.SetActive(true);
        grounds.SetSprite(background, item.iconType);
    }
}
