/*
 * Narrows and sorts lists of monsters for Model, and keeps no state of its own. Model calls
 * ExecuteFilter first, passes the result to ExecuteSort, and then drops what Matches refuses. The
 * view picks Filter and Sort by their numbers, from the places in its dropdowns.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using App.Data;
using App.Work;

namespace App.Sequence.Development.BattleTest;

/// <summary>Orders monsters, and picks those of a category.</summary>
public static class MonsterSortFilter
{
    /// <summary>
    /// The order must be that of s_Filters in the view, which casts a place to this type: place 2
    /// is "プレイス" and CategoryPlace.
    /// </summary>
    public enum Filter
    {
        None,
        CategoryZako,
        CategoryPlace,
        CategoryBoss,
        CategoryUnique,
    }

    /// <summary>
    /// Bound in the same way to the order of s_Sorts: place 1 is "バトルLv" and BattleLv.
    /// </summary>
    public enum Sort
    {
        Id,
        BattleLv,
        Name,
    }

    /// <summary>
    /// The values are factors: Compare multiplies its result by them.
    /// </summary>
    public enum SortOrder
    {
        Ascending = 1,
        Descending = -1,
    }

    /// <summary>
    /// Filter.None takes the last arm and keeps all monsters, while those whose own category is
    /// None come with CategoryZako. Each arm builds a new list, which matters because ExecuteSort
    /// may return that very list and Model then removes entries from it.
    /// </summary>
    public static List<MonsterData> ExecuteFilter(IEnumerable<MonsterData> list, Filter filter) => filter switch
    {
        Filter.CategoryZako => GetCategory(list, MonsterDataCategory.None),
        Filter.CategoryPlace => GetCategory(list, MonsterDataCategory.Place),
        Filter.CategoryBoss => GetCategory(list, MonsterDataCategory.Boss),
        Filter.CategoryUnique => GetCategory(list, MonsterDataCategory.Unique),
        _ => [.. list],
    };

    /// <summary>By id they stay as the tables have them; equal ones are always in the order of their ids.</summary>
    public static List<MonsterData> ExecuteSort(List<MonsterData> list, Sort sort, SortOrder sortOrder) => sort switch
    {
        Sort.BattleLv => [.. list.Order(Compare(static monster => monster.battleLv, Comparer<int>.Default, sortOrder))],
        Sort.Name => [.. list.Order(Compare(static monster => WorkText.Get(monster.nameTextId), StringComparer.CurrentCulture, sortOrder))],
        _ => list,
    };

    /// <summary>Part of its name, in whichever kana, or of its id.</summary>
    public static bool Matches(MonsterData monster, string searchText) =>
        CultureInfo.CurrentCulture.CompareInfo.IndexOf(WorkText.Get(monster.nameTextId), searchText, CompareOptions.IgnoreKanaType) >= 0
        || monster.id.ToString(CultureInfo.InvariantCulture).Contains(searchText, StringComparison.Ordinal);

    /// <summary>
    /// The sign is cut to -1 or 1 and turned round by the order: levels 5 and 9 give -1 ascending
    /// and 1 descending. Equal keys fall back to the id, which rises in both orders.
    /// </summary>
    private static Comparer<MonsterData> Compare<T>(Func<MonsterData, T> key, IComparer<T> comparer, SortOrder order) => Comparer<MonsterData>.Create(
        (one, other) => comparer.Compare(key(one), key(other)) is not 0 and var sign ? Math.Sign(sign) * (int)order : one.id.CompareTo(other.id));

    private static List<MonsterData> GetCategory(IEnumerable<MonsterData> list, MonsterDataCategory category) =>
        [.. list.Where(monster => (MonsterDataCategory)monster.category == category)];
}
