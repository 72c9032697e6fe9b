/*
 * Turns a quest's target id into display text: the two types named below look up a row and its
 * localised name, the others show the id itself.
 */
using System.Globalization;
using App.Data;

namespace App.UI.TextTagInternal;

/// <summary>Names what a quest is about: a monster, a place, or the number that its target is.</summary>
internal static class QuestTarget
{
    private const int Monster = 12;
    private const int Place = 16;

    public static bool TryGetText(int completeConditionType, string targetId, out string targetText)
    {
        targetText = "";
        // Checked before the type, so even an id that is shown as it stands must be an integer.
        if (!int.TryParse(targetId, NumberStyles.Integer, CultureInfo.InvariantCulture, out int id) || Database.instance is not { } store)
        {
            return false;
        }

        if (completeConditionType is not (Monster or Place))
        {
            targetText = targetId;
            return true;
        }

        // A missing row gives null and ends in false; a row whose message is missing gives "NO
        // DATA" and true.
        int? textId = completeConditionType == Monster ? store.GetMonsterData(id)?.nameTextId : store.GetBlockPlaceData(id)?.nameTextId;
        if (textId is null)
        {
            return false;
        }

        targetText = LocalizeManager.instance!.GetServerText(textId.Value);
        return true;
    }
}
