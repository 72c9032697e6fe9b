using App.Data;

namespace App.Work;

/// <summary>Progress to the next level or rank, and what the bag's expansion costs.</summary>
public static partial class WorkUtilities
{
    /// <summary>The level of the experience; below the first row of the table it is the first one.</summary>
    internal static PlayerLevel FindLevel(int lvExp) =>
        Database.instance?.CalculatePlayerLevel(lvExp) ?? Database.instance?.GetPlayerLevel(1) ?? new PlayerLevel();

    /// <summary>The rank of the experience; below the first row of the table it is the first one.</summary>
    internal static PlayerRank FindRank(long rankExp) =>
        Database.instance?.CalculatePlayerRank(rankExp) ?? Database.instance?.GetPlayerRank(1) ?? new PlayerRank();

    /// <summary>The gauge to the next level is numerator / denominator, empty at the top.</summary>
    public static void CalculateLv(out int lv, out int numerator, out int denominator, int lvExp)
    {
        PlayerLevel level = FindLevel(lvExp);
        PlayerLevel? next = Database.instance?.GetPlayerLevel(level.lv + 1);
        lv = level.lv;
        numerator = next is null ? 0 : lvExp - level.lvExp;
        denominator = next is null ? 1 : next.lvExp - level.lvExp;
    }

    /// <summary>The gauge to the next rank is numerator / denominator, empty at the top.</summary>
    public static void CalculateRank(out int rank, out long numerator, out long denominator, long rankExp)
    {
        PlayerRank row = FindRank(rankExp);
        PlayerRank? next = Database.instance?.GetPlayerRank(row.rank + 1);
        rank = row.rank;
        numerator = next is null ? 0 : rankExp - row.rankExp;
        denominator = next is null ? 1 : next.rankExp - row.rankExp;
    }

    /// <summary>What is not in the master data stays 0.</summary>
    public static void GetExpansionItemBoxItem(out int itemId, out int price, out int expansionCount)
    {
        itemId = 0;
        price = 0;
        expansionCount = 0;
        if (Database.instance is not { } db || db.GetProductItemBoxExpansion() is not { } product)
        {
            return;
        }

        itemId = product.itemId;
        price = product.purchasePrice;
        if (product.itemNum != 0
            && db.GetItemData(itemId) is { } item
            && db.GetEfficacyGroup(item.efficacyGroupId) is { } group
            && db.GetPermanentEfficacyData(group.efficacyDataId1) is { } efficacy)
        {
            expansionCount = efficacy.efficacyValue;
        }
    }
}
