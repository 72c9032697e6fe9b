/*
 * Maps the names of text tags to the methods that write their replacements. A replacer reads the
 * tag's argument, mostly as a number, looks up a record or converts the value, and reports by its
 * result whether it has a replacement. Find, ToName, ToNumber and TryParse carry the shared steps,
 * so a bad number or a missing record ends as false. The colour and size tags also raise a shared
 * flag that rich text is needed.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using App.Data;
using App.Work;
using Fwk.Math;

namespace App.UI.TextTagInternal;

/// <content>The tags that every text may use.</content>
public static partial class ApplicationTag
{
    private const int KM = 1000;

    /// <summary>
    /// A null value marks a known tag without a replacer here, so a reader must tell it from a
    /// missing key.
    /// </summary>
    private static readonly Dictionary<string, tagReplacer?> m_ApplicationTextTags = CreateTable();

    private static Dictionary<string, tagReplacer?> CreateTable()
    {
        // Ordinal comparison makes tag names case-sensitive.
        Dictionary<string, tagReplacer?> table = new(StringComparer.Ordinal)
        {
            ["ABNORMAL_NAME"] = ToAbnormalName,
            ["COLOR"] = ToColor,
            ["ITEM_EFC_ABNORMAL"] = ToItemAbnormalName,
            ["ITEM_NAME"] = ToItemName,
            ["MAGIC_NAME"] = ToPlayerMagicName,
            ["MONSTER_NAME"] = ToMonsterName,
            ["PLAYER_NAME"] = ToPlayerName,
            ["PROTECTOR_DEF"] = ToProtectorDEF,
            ["QUEST_TARGET"] = ToQuestTarget,
            ["QUEST_VALUE"] = ToQuestValue,
            ["SIZE"] = ToSize,
            ["SYSTEM_NAME"] = ToSystemText,
            ["TIME_S2M"] = ToTimeS2M,
            ["TIME_S2H"] = ToTimeS2H,
            ["TIME_S2D"] = ToTimeS2D,
            ["WEAPON_ATK"] = ToWeaponATK,
            ["LEN_M2KM"] = ToLengthM2KM,

            // Left to the layout.
            ["RR"] = null,
            ["CN"] = null,
            ["RT"] = null,
        };

        for (int i = 1; i <= 3; i++)
        {
            // The lambdas capture the variable, not its value, and a for loop has a single i.
            // Without this copy all of them would see 4 after the loop.
            int index = i;
            table[$"ITEM_EFC_NAME_{i}"] = (TextTagData data, out string text) => ToItemEFC(data, index, EfcProp.NAME, out text);
            table[$"ITEM_EFC_VAL_{i}"] = (TextTagData data, out string text) => ToItemEFC(data, index, EfcProp.VALUE, out text);
            table[$"ITEM_EFC_COF_{i}"] = (TextTagData data, out string text) => ToItemEFC(data, index, EfcProp.COF, out text);
            table[$"ITEM_EFC_PER_{i}"] = (TextTagData data, out string text) => ToItemEFC(data, index, EfcProp.COF_PER, out text);
            table[$"ITEM_EFC_TIME_DURATION_{i}"] = (TextTagData data, out string text) => ToItemEFC(data, index, EfcProp.DURATION, out text);
        }

        return table;
    }

    private static bool ToAbnormalName(TextTagData data, out string text) =>
        ToName(Find(data, static (store, id) => store.GetAbnormal(id))?.nameTextId, out text);

    /// <summary>
    /// Goes from the item to its efficacy group and on to the abnormal data; a missing link
    /// anywhere gives null and so false.
    /// </summary>
    private static bool ToItemAbnormalName(TextTagData data, out string text) => ToName(
        Find(data, static (store, id) =>
            store.GetItemData(id) is { } item && store.GetEfficacyGroup(item.efficacyGroupId) is { } group
                ? store.GetAbnormalData(group.abnormalDataId)
                : null)?.abnormalTextId,
        out text);

    private static bool ToItemName(TextTagData data, out string text) =>
        ToName(Find(data, static (store, id) => store.GetItemData(id))?.nameTextId, out text);

    /// <summary>
    /// The magic record holds no name that is used here; the name comes from the command it points
    /// to.
    /// </summary>
    private static bool ToPlayerMagicName(TextTagData data, out string text) => ToName(
        Find(data, static (store, id) => store.GetPlayerMagic(id) is { } magic ? store.GetCommand(magic.commandId) : null)?.nameId,
        out text);

    private static bool ToMonsterName(TextTagData data, out string text) =>
        ToName(Find(data, static (store, id) => store.GetMonsterData(id))?.nameTextId, out text);

    /// <summary>The name as it was typed, whatever it looks like.</summary>
    private static bool ToPlayerName(TextTagData data, out string text)
    {
        // Without a player the name is empty, yet the tag still counts as replaced.
        text = PlainText.Shield(GameWork.instance?.playerWork?.name ?? "");
        return true;
    }

    private static bool ToProtectorDEF(TextTagData data, out string text) =>
        ToNumber(Find(data, static (store, id) => store.GetItemData(id))?.protectorDefValue, out text);

    private static bool ToWeaponATK(TextTagData data, out string text)
    {
        ItemData? item = Find(data, static (store, id) => store.GetItemData(id));
        // One missing item makes the whole sum null, and ToNumber turns that into false. Values of
        // 10, 2, 0 and 3 give "15".
        return ToNumber(item?.unattrAtkValue + item?.attributeValue1 + item?.attributeValue2 + item?.attributeValue3, out text);
    }

    private static bool ToQuestTarget(TextTagData data, out string text)
    {
        text = "";
        if (!TryParse(data.argument, out int id) || Database.instance is not { } store)
        {
            return false;
        }

        // A table whose target means nothing passes the question on to the next.
        bool isFound = (store.GetDailyQuestData(id) is { } daily && QuestTarget.TryGetText(daily.completeConditionType, daily.completeConditionTarget, out text))
            || (store.GetChallengeQuestData(id) is { } challenge && QuestTarget.TryGetText(challenge.completeConditionType, challenge.completeConditionTarget, out text))
            || (store.GetEventQuestData(id) is { } quest && QuestTarget.TryGetText(quest.completeConditionType, quest.completeConditionTarget, out text));
        // Runs after a failed search too, so text must not be null at this point.
        text = WordWrap.RemoveTags(text);
        return isFound;
    }

    private static bool ToQuestValue(TextTagData data, out string text)
    {
        long? value = null;
        if (TryParse(data.argument, out int id) && Database.instance is { } store)
        {
            // Daily, challenge and event quests are asked in this order and the first value wins;
            // a 0 counts as a value and ends the search.
            value = store.GetDailyQuestData(id)?.completeConditionValue
                ?? store.GetChallengeQuestData(id)?.completeConditionValue
                ?? store.GetEventQuestData(id)?.completeConditionValue;
        }

        return ToNumber(value, out text);
    }

    /// <summary>
    /// The argument is used as a text key here, not parsed as a number.
    /// </summary>
    private static bool ToSystemText(TextTagData data, out string text)
    {
        text = "";
        if (data.argument.Length == 0 || LocalizeManager.instance is not { } texts)
        {
            return false;
        }

        text = WordWrap.RemoveTags(texts.GetClientText(data.argument));
        return true;
    }

    private static bool ToColor(TextTagData data, out string text)
    {
        text = "</color>";
        // A closing tag needs no argument and skips the lookup. A failed opening tag leaves
        // "</color>" in text, so callers must go by the result.
        if (!data.isEnd)
        {
            if (data.argument.Length == 0 || Database.instance?.textColorDefineDictionary?.GetValueOrDefault(data.argument) is not { } color)
            {
                return false;
            }

            text = $"<color=#{color.color16}ff>";
        }

        // Reached only when a tag is really written; a failed lookup returns before it and leaves
        // the flag as it was.
        m_IsRequisiteRichText = true;
        return true;
    }

    /// <summary>
    /// Works as ToColor does, except that the argument is the size itself and needs no table: 24
    /// gives "&lt;size=24&gt;".
    /// </summary>
    private static bool ToSize(TextTagData data, out string text)
    {
        text = "</size>";
        if (!data.isEnd)
        {
            if (!TryParse(data.argument, out int size))
            {
                return false;
            }

            text = string.Create(CultureInfo.InvariantCulture, $"<size={size}>");
        }

        m_IsRequisiteRichText = true;
        return true;
    }

    private static bool ToTimeS2M(TextTagData data, out string text) => ToQuotient(data, 60, out text);

    private static bool ToTimeS2H(TextTagData data, out string text) => ToQuotient(data, 3600, out text);

    private static bool ToTimeS2D(TextTagData data, out string text) => ToQuotient(data, 86400, out text);

    /// <summary>Kilometres are cut, not rounded: a way is never shown longer than it was.</summary>
    private static bool ToLengthM2KM(TextTagData data, out string text)
    {
        text = "";
        if (!TryParse(data.argument, out int metres))
        {
            return false;
        }

        // Below 1000 the metres are written as they are, so 999 gives "999". From 1000 on the
        // value is in kilometres, and "0.#" drops an empty decimal: 2000 gives "2". No unit is
        // added, so the text around the tag must suit both.
        text = metres < KM
            ? metres.ToString(CultureInfo.InvariantCulture)
            : Mathd.Round(metres / (double)KM, 1).ToString("0.#", CultureInfo.InvariantCulture);
        return true;
    }

    /// <summary>
    /// The index runs from 1 to 3, as in the tag names, and is handed on unchanged.
    /// </summary>
    private static bool ToItemEFC(TextTagData data, int index, EfcProp prop, out string text)
    {
        text = TryParse(data.argument, out int id) ? ItemEfficacyText.Get(id, index, prop) : "";
        if (prop == EfcProp.NAME)
        {
            // Only the name is stripped of tags; the other properties are passed through as they
            // come.
            text = WordWrap.RemoveTags(text);
        }

        // An empty text is the sign of failure here, whether the argument was no number or the
        // efficacy gave nothing.
        return text.Length > 0;
    }

    /// <summary>
    /// Whole-number division drops the rest: 119 seconds by 60 give "1", and 59 give "0". An
    /// argument that is no number becomes null and so false.
    /// </summary>
    private static bool ToQuotient(TextTagData data, int divisor, out string text) =>
        ToNumber(TryParse(data.argument, out int seconds) ? seconds / divisor : null, out text);

    private static bool ToName(int? textId, out string text)
    {
        // LocalizeManager must exist once an id is found, since it isn't checked here as it is in
        // ToSystemText.
        text = textId is { } id ? WordWrap.RemoveTags(LocalizeManager.instance!.GetServerText(id)) : "";
        // Success depends on the id alone, so a record whose text is empty still replaces its tag.
        return textId is not null;
    }

    /// <summary>
    /// Null means that nothing was found, and differs from 0, which is written as "0" and succeeds.
    /// </summary>
    private static bool ToNumber(long? number, out string text)
    {
        text = number?.ToString(CultureInfo.InvariantCulture) ?? "";
        return number is not null;
    }

    /// <summary>
    /// Gives null alike for an argument that is no number, a missing database and a missing record.
    /// The callers' static lambdas capture nothing, so store and id are passed in.
    /// </summary>
    private static T? Find<T>(TextTagData data, Func<Database, int, T?> find)
        where T : class =>
        TryParse(data.argument, out int id) && Database.instance is { } store ? find(store, id) : null;

    /// <summary>
    /// The invariant culture keeps the reading independent of the player's language. A leading sign
    /// and surrounding spaces are accepted; decimals, separators and values beyond int fail.
    /// </summary>
    private static bool TryParse(string text, out int number) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out number);
}
