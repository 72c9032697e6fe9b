using System.Collections.Generic;
using System.Linq;
using App.Data;
using Engine;

namespace App.Sequence.Development.BattleTest;

/// <summary>All monsters, those that are listed, and the one that is chosen.</summary>
public sealed class Model : Component
{
    /// <summary>Monsters of one family have this many ids.</summary>
    private const int GroupSize = 1000;

    /// <summary>One that tables have for trials. It is chosen at first, wherever it stands.</summary>
    private const int TrialMonster = -99999999;

    public List<MonsterData> monsterList { get; private set; } = [];

    public MonsterData? targetMonster { get; set; }

    private static IEnumerable<MonsterData> all => Database.instance?.monsterDataDictionary?.Values ?? Enumerable.Empty<MonsterData>();

    /// <summary>A monster that is no longer listed isn't chosen any more.</summary>
    public void SetSortFilter(string searchText, MonsterSortFilter.Sort sort, MonsterSortFilter.Filter filter)
    {
        List<MonsterData> list = MonsterSortFilter.ExecuteSort(MonsterSortFilter.ExecuteFilter(all, filter), sort, MonsterSortFilter.SortOrder.Ascending);
        list.RemoveAll(monster => searchText.Length > 0 && !MonsterSortFilter.Matches(monster, searchText));
        monsterList = list;
        if (targetMonster is null || !list.Contains(targetMonster))
        {
            targetMonster = list.FirstOrDefault();
        }
    }

    /// <summary>The first listed monster of the next family, or of the one before; after the last comes the first.</summary>
    public MonsterData? GetNextGroupMonster(int currentMonsterId, bool forward)
    {
        int current = currentMonsterId / GroupSize;
        int[] groups = [.. monsterList.Select(static monster => monster.id / GroupSize).Where(group => group != current).Distinct().Order()];
        if (groups.Length == 0)
        {
            return null;
        }

        int next = forward
            ? groups.FirstOrDefault(group => group > current, groups[0])
            : groups.LastOrDefault(group => group < current, groups[^1]);
        return monsterList.First(monster => monster.id / GroupSize == next);
    }

    /// <summary>Chooses the first of the next family, if there is another one.</summary>
    public bool NextGroupMonster() => ChooseGroup(true);

    /// <summary>The same for the family before.</summary>
    public bool PrevGroupMonster() => ChooseGroup(false);

    protected override void OnCreate()
    {
        targetMonster = all.FirstOrDefault(static monster => monster.id == TrialMonster);
        SetSortFilter("", MonsterSortFilter.Sort.Id, MonsterSortFilter.Filter.None);
    }

    private bool ChooseGroup(bool forward)
    {
        if (targetMonster is null || GetNextGroupMonster(targetMonster.id, forward) is not { } monster)
        {
            return false;
        }

        targetMonster = monster;
        return true;
    }
}
