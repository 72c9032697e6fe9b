/*
 * Makes one pass over the known monsters and brings the map in line with it. CheckDisplay lets
 * Choose gather the wanted ones from MonsterEncounter and the rank boss's entry, then
 * ReleaseOthers takes away whoever is no longer wanted, and at last those still missing are shown.
 * The collections are shared by these steps and reused from pass to pass, so each has to be empty
 * again at the end.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using App.Data;
using App.Field.Maps;
using App.Field.Objects;
using App.UI;
using App.Work;
using Engine;

namespace App.Field;

// One choice. Nothing of it stays but the monsters that came onto the map or left it.
public sealed partial class MonsterSearch
{
    private const int NumberOfMonstersToDisplay = 5;
    private const int NumberOfUniqueMonstersToDisplay = 5;
    private const int NumberOfCollaborationMonstersToDisplay = 5;

    /// <summary>
    /// Squared distances sort in the same order as real ones and need no root. They are only as
    /// fresh as the last CalculateSqrDistance.
    /// </summary>
    private static readonly Comparison<IMonsterSortWork> s_Compare = static (a, b) => a.sqrDistance.CompareTo(b.sqrDistance);

    private readonly List<IMonsterSortWork> m_MonsterSortWorkList = [];
    private readonly Dictionary<string, IMonsterSortWork> m_DisplayMonsterSortWorkDictionary = [];

    /// <summary>Kinds that don't show themselves beside one that was chosen.</summary>
    private readonly HashSet<int> m_NonDisplayHashSet = [];
    private readonly List<string> m_RemoveDisplayMonsterUniqIdList = [];

    public void CheckDisplay()
    {
        // If any of these is missing, the map stays as it is, and nothing has been gathered yet
        // that would need clearing.
        if (Database.instance is null || GameWork.instance is not { } game || MonsterObjectManager.instance is not { } monsters
            || CameraController.instance is not { } camera)
        {
            return;
        }

        Vector2 center = new(camera.root.Position.X, camera.root.Position.Z);
        // With the camera at (100, 50) and a radius of 1000, the square starts at (-900, -950) and
        // is 2000 wide.
        Choose(center, new Rect(center - new Vector2(m_CircleRadius), new Vector2(2 * m_CircleRadius)));
        ReleaseOthers(game, monsters);
        foreach ((string uniqId, IMonsterSortWork chosen) in m_DisplayMonsterSortWorkDictionary)
        {
            // Whoever is on the map already stays where he stands; only newcomers get a place.
            if (monsters.Get(uniqId) is null && game.GetMonsterWork(uniqId) is { } work)
            {
                // Whom a tap has brought stands where the player sees him at once.
                Vector3? viewer = work.appearance ? camera.root.Position : null;
                Vector3? free = CityBlockManager.instance?.GetFreePosition(work.cityBlockUniqId, work.data.colliderRadius, viewer);
                // Without a free place the monster stands at the position kept in its entry, at
                // height 0.
                Show(monsters, work, free ?? new Vector3(chosen.positionXZ.X, 0, chosen.positionXZ.Y));
            }
        }

        m_NonDisplayHashSet.Clear();
        m_DisplayMonsterSortWorkDictionary.Clear();
    }

    private static void Show(MonsterObjectManager monsters, MonsterWork work, Vector3 position)
    {
        monsters.Activate(work, position, work.appearance);
        if (work.appearance)
        {
            // Cleared after Activate has read it, so that the effect and the log entry come once;
            // when the monster leaves the map and returns, it does so quietly.
            work.appearance = false;
            if (CityBlockManager.instance?.HaveMonsterGuardian(work.cityBlockUniqId) == true)
            {
                InformationLogManager.instance?.AddMonster(work.textureName);
            }
        }
    }

    private bool IsFiltered(Filter kind) => (m_Filter & kind) != 0;

    /// <summary>
    /// The order counts: kinds shut out by the ordinary monsters chosen first are shut out for
    /// unique and collaboration ones too. Guardians and the rank boss neither heed that set nor add
    /// to it, and have no limit on their number here.
    /// </summary>
    private void Choose(Vector2 center, Rect square)
    {
        if (MonsterEncounter.instance is { } encounter)
        {
            if (IsFiltered(Filter.Normal))
            {
                AddNearest(encounter.monsterDictionary, center, square, NumberOfMonstersToDisplay);
            }

            if (IsFiltered(Filter.Unique))
            {
                AddNearest(encounter.uniqueMonsterDictionary, center, square, NumberOfUniqueMonstersToDisplay);
            }

            if (IsFiltered(Filter.Collaboration))
            {
                AddNearest(encounter.collaborationMonsterDictionary, center, square, NumberOfCollaborationMonstersToDisplay);
            }

            if (IsFiltered(Filter.Guardian))
            {
                foreach (string uniqId in encounter.guardianMonsterList)
                {
                    // The list only names the guardians; one without an entry in the dictionary is
                    // passed over.
                    if (encounter.guardianMonsterDictionary.TryGetValue(uniqId, out MonsterSortWork? guardian) && square.Contains(guardian.positionXZ))
                    {
                        m_DisplayMonsterSortWorkDictionary.TryAdd(uniqId, guardian);
                    }
                }
            }
        }

        // The boss is left out while its entry still has the appearance flag set.
        if (IsFiltered(Filter.RankBoss) && RankBossMonsterEncounter.instance?.rankBossMonsterSortWork is { appearance: false } boss
            && square.Contains(boss.positionXZ))
        {
            m_DisplayMonsterSortWorkDictionary.TryAdd(boss.monsterUniqId, boss);
        }
    }

    /// <summary>Each keeps others of its own kind, and those that it can't stand, from showing themselves; its place stays empty then.</summary>
    private void AddNearest(Dictionary<string, MonsterSortWork> monsters, Vector2 center, Rect square, int displayCount)
    {
        foreach (MonsterSortWork monster in monsters.Values)
        {
            if (square.Contains(monster.positionXZ))
            {
                monster.CalculateSqrDistance(center);
                m_MonsterSortWorkList.Add(monster);
            }
        }

        m_MonsterSortWorkList.Sort(s_Compare);
        // Counts places, not monsters shown. If the nearest shuts out the kind of the second, at
        // most four of five appear, and the sixth doesn't move up.
        for (int i = 0; i < displayCount && i < m_MonsterSortWorkList.Count; i++)
        {
            IMonsterSortWork monster = m_MonsterSortWorkList[i];
            if (!m_NonDisplayHashSet.Contains(monster.monsterId))
            {
                m_DisplayMonsterSortWorkDictionary.TryAdd(monster.monsterUniqId, monster);
                if (Database.instance?.GetMonsterDisplaySet(monster.monsterId) is { } others)
                {
                    // Added only after the monster itself was let in, so its own kind in the set
                    // can't shut it out.
                    m_NonDisplayHashSet.UnionWith(others);
                }
            }
        }

        // The next category fills the same list and must find it empty.
        m_MonsterSortWorkList.Clear();
    }

    /// <summary>Who was made for a battle stays.</summary>
    private void ReleaseOthers(GameWork game, MonsterObjectManager monsters)
    {
        foreach (string uniqId in monsters.activeUniqIdBlockDictionary.Keys)
        {
            MonsterWork? work = game.GetMonsterWork(uniqId);
            // No record means it goes in any case. With a record it goes only if its create type
            // is None and it wasn't chosen.
            if (work is null || (work.createType == MonsterWork.CreateType.None && !m_DisplayMonsterSortWorkDictionary.ContainsKey(uniqId)))
            {
                // Gathered first, so that nothing is released while the keys are being walked.
                m_RemoveDisplayMonsterUniqIdList.Add(uniqId);
            }
        }

        foreach (string uniqId in m_RemoveDisplayMonsterUniqIdList)
        {
            // Matters for one that was chosen though its record is gone: it isn't considered for
            // showing again.
            m_DisplayMonsterSortWorkDictionary.Remove(uniqId);
            monsters.Release(uniqId);
        }

        m_RemoveDisplayMonsterUniqIdList.Clear();
    }
}
