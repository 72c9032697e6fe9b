/*
 * Turns the server's answers into records of monsters and takes those records away again. An
 * answer goes through OnEncount, which either adds the monster to its block or empties the block.
 * One monster is known in several places at once: the record in GameWork, a sort entry in the
 * dictionary of its category, the block's own mark and, for guardians, a list ordered by when they
 * rose. Adding and removing must keep these in step, since MonsterSearch chooses from the
 * dictionaries and the list but reads the details from GameWork.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using App.Data;
using App.Field.Maps;
using App.Field.Objects;
using App.General;
using App.Network.Entity.Encount;
using App.Work;

namespace App.Field;

// Who stands where, as the server tells. Each monster has its record in the player's state, and one here by which the nearest are chosen.
public sealed partial class MonsterEncounter
{
    /// <summary>After a fight nobody comes to a block for so long.</summary>
    private const int RespawnTimeMinutes = 10;

    /// <summary>So many guardians wait at once.</summary>
    private const int Guardians = 3;

    /// <summary>
    /// Keyed by the monster's id. Removal finds the dictionary by the category stored in the
    /// monster's record, so that category has to stay what it was when the entry was added.
    /// </summary>
    private readonly Dictionary<string, MonsterSortWork> m_CollaborationMonsterDictionary = new(8);
    private readonly Dictionary<string, MonsterSortWork> m_GuardianMonsterDictionary = new(4);
    private readonly Dictionary<string, MonsterSortWork> m_MonsterDictionary = new(16);
    private readonly Dictionary<string, MonsterSortWork> m_UniqueMonsterDictionary = new(4);
    private readonly List<string> m_GuardianMonsterList = new(4);

    /// <summary>
    /// This and its siblings hand out the live collection, not a copy, so a caller must not add or
    /// remove entries past the records in GameWork.
    /// </summary>
    public Dictionary<string, MonsterSortWork> collaborationMonsterDictionary => m_CollaborationMonsterDictionary;

    public Dictionary<string, MonsterSortWork> guardianMonsterDictionary => m_GuardianMonsterDictionary;

    /// <summary>The one that rose last is the first.</summary>
    public List<string> guardianMonsterList => m_GuardianMonsterList;

    public Dictionary<string, MonsterSortWork> monsterDictionary => m_MonsterDictionary;

    public Dictionary<string, MonsterSortWork> uniqueMonsterDictionary => m_UniqueMonsterDictionary;

    public void OnEncounts(IReadOnlyList<Encount>? encounts)
    {
        foreach (Encount encount in encounts ?? [])
        {
            // Without a tap no new guardian is let in, so an answer to the regular asking can't
            // raise one. A missing list counts as empty.
            OnEncount(encount, false);
        }
    }

    /// <param name="encount">Who is met on a block; none changes nothing.</param>
    /// <param name="tap">A tap has brought it.</param>
    public void OnEncount(Encount? encount, bool tap)
    {
        if (encount is null || CityBlockManager.instance is not { } blocks)
        {
            return;
        }

        if (encount.obj is { } monster)
        {
            // The ticket serves as the monster's id from here on.
            AddMonsterWork(blocks, encount.blockId, encount.ticket, monster.monsterId, encount.type, tap);
        }
        else if (encount.blockId.Length > 0)
        {
            RemoveMonsterWorkByCityBlockUniqId(blocks, encount.blockId);
        }
    }

    /// <summary>The block is gone or empty, and whoever stood on it.</summary>
    public void RemoveMonsterWorkByCityBlockUniqId(CityBlockManager cityBlockManager, string cityBlockUniqId)
    {
        // The block's mark is what leads to the monster, so it is read here before SetGuardian
        // wipes it below.
        if (GameWork.instance?.GetMonsterWork(cityBlockManager.GetMonsterUniqId(cityBlockUniqId)) is { } work)
        {
            RemoveMonsterWork(work, false, false);
        }

        // Runs even when no record was found, so that a mark without a record doesn't stay on the
        // block.
        cityBlockManager.SetGuardian(cityBlockUniqId, "", false);
    }

    /// <summary>It was beaten, or has left.</summary>
    public void RemoveMonsterWorkByMonsterUniqId(string monsterUniqId, bool withEffect, bool withSound)
    {
        if (GameWork.instance?.GetMonsterWork(monsterUniqId) is { } work)
        {
            RemoveMonsterWork(work, withEffect, withSound);
            // The record has left GameWork by now, but the local reference still tells the block.
            CityBlockManager.instance?.SetGuardian(work.cityBlockUniqId, "", false);
        }
    }

    /// <summary>The origin has moved.</summary>
    public void ForcePositionUpdate(CityBlockManager cityBlockManager)
    {
        UpdatePositions(cityBlockManager, m_MonsterDictionary);
        UpdatePositions(cityBlockManager, m_UniqueMonsterDictionary);
        UpdatePositions(cityBlockManager, m_CollaborationMonsterDictionary);
        UpdatePositions(cityBlockManager, m_GuardianMonsterDictionary);
    }

    private static void UpdatePositions(CityBlockManager cityBlockManager, Dictionary<string, MonsterSortWork> monsters)
    {
        foreach (MonsterSortWork monster in monsters.Values)
        {
            // Only the entry changes, not the dictionary, so the walk over its values goes on
            // undisturbed.
            monster.positionXZ = FindPosition(cityBlockManager, monster.cityBlockUniqId);
        }
    }

    private static Vector2 FindPosition(CityBlockManager blocks, string cityBlockUniqId)
    {
        Vector3 position = blocks.GetPosition(cityBlockUniqId);
        // The height is dropped and Z becomes the second part: (10, 3, -20) gives (10, -20).
        return new Vector2(position.X, position.Z);
    }

    private static bool IsQuiet(CityBlockManager blocks, string cityBlockUniqId)
    {
        // A fight 4 minutes ago gives 4 and keeps the block quiet; one 10 minutes ago no longer
        // does. A fight that seems to lie 5 minutes ahead still counts as recent, but from an hour
        // ahead on the block is free, so a badly wrong clock can't close it for long.
        TimeSpan span = (TimeManager.instance?.GetDateTime().ToUniversalTime() ?? default) - blocks.GetBattleDateTime(cityBlockUniqId).ToUniversalTime();

        // The clock may have been set back a little since then.
        return span.Duration() < TimeSpan.FromHours(1) && span < TimeSpan.FromMinutes(RespawnTimeMinutes);
    }

    /// <summary>
    /// The server's type goes before the data: a guardian is one whatever category its kind has. A
    /// kind without data, or with another number, becomes None, which is the ordinary monster and
    /// not a refusal.
    /// </summary>
    private static MonsterSearchCategory FindCategory(int monsterId, EncountsType type) =>
        type == EncountsType.Guardian ? MonsterSearchCategory.Guardian : Database.instance?.GetMonsterData(monsterId)?.category switch
        {
            2 => MonsterSearchCategory.RankBoss,
            3 => MonsterSearchCategory.Unique,
            4 => MonsterSearchCategory.Collaboration,
            _ => MonsterSearchCategory.None,
        };

    /// <summary>Guardians rise on closed blocks, at a tap; others walk on open ones.</summary>
    private static bool IsWelcome(EncountsType type, bool appearance, bool fantasized) => type switch
    {
        EncountsType.Boss => true,
        EncountsType.Guardian => appearance && !fantasized,
        EncountsType.Monster => fantasized,
        _ => false,
    };

    private void AddMonsterWork(CityBlockManager blocks, string cityBlockUniqId, string monsterUniqId, int monsterId, EncountsType type, bool appearance)
    {
        // Leaves the block as it is: a monster already standing on a quiet block isn't removed
        // here.
        if (!blocks.Exists(cityBlockUniqId) || IsQuiet(blocks, cityBlockUniqId) || GameWork.instance is not { } game)
        {
            return;
        }

        MonsterSearchCategory category = FindCategory(monsterId, type);
        bool fantasized = blocks.IsFantasized(cityBlockUniqId);
        string current = blocks.GetMonsterUniqId(cityBlockUniqId);
        if (current != monsterUniqId)
        {
            if (current.Length > 0)
            {
                // The old monster goes before the new one is judged, so the block ends up empty
                // when the new one isn't welcome.
                RemoveMonsterWorkByCityBlockUniqId(blocks, cityBlockUniqId);
            }

            if (monsterUniqId.Length == 0 || !IsWelcome(type, appearance, fantasized))
            {
                return;
            }

            if (game.AddMonsterWork(monsterUniqId, monsterId, category) is { } work)
            {
                (work.cityBlockUniqId, work.appearance) = (cityBlockUniqId, appearance);
                // A rank boss finds no dictionary and gets only its record and the block's mark.
                FindDictionary(category)?.TryAdd(
                    monsterUniqId, new MonsterSortWork(monsterUniqId, monsterId, cityBlockUniqId, FindPosition(blocks, cityBlockUniqId)));
                if (category == MonsterSearchCategory.Guardian)
                {
                    InsertGuardianMonsterList(blocks, monsterUniqId);
                }

                // Marks the block for other categories too; the last argument tells whether it is
                // a guardian.
                blocks.SetGuardian(cityBlockUniqId, monsterUniqId, category == MonsterSearchCategory.Guardian);
                return;
            }
        }

        // Reached when the block already holds this monster, or when no record came back from
        // adding it. Only a tapped guardian with a record on a closed block has anything left to
        // do: it counts as risen anew.
        if (category == MonsterSearchCategory.Guardian && appearance && !fantasized && game.GetMonsterWork(monsterUniqId) is not null)
        {
            // Taken out first, so that it isn't listed twice and a full list has room: with three
            // waiting, a second tap on one of them drives nobody away.
            m_GuardianMonsterList.Remove(monsterUniqId);
            InsertGuardianMonsterList(blocks, monsterUniqId);
            blocks.SetGuardian(cityBlockUniqId, monsterUniqId, true);
        }
    }

    /// <summary>Where there are too many, the one that rose first goes.</summary>
    private void InsertGuardianMonsterList(CityBlockManager blocks, string monsterUniqId)
    {
        if (m_GuardianMonsterList.Count >= Guardians)
        {
            string oldest = m_GuardianMonsterList[^1];
            // Shortened even if the oldest has no record any more, so the list can't grow past its
            // limit. With C, B, A waiting, D drives out A and leaves D, C, B.
            m_GuardianMonsterList.RemoveAt(m_GuardianMonsterList.Count - 1);
            if (GameWork.instance?.GetMonsterWork(oldest) is { } work)
            {
                RemoveMonsterWork(work, false, false);
                blocks.SetGuardian(work.cityBlockUniqId, "", false);
            }
        }

        m_GuardianMonsterList.Insert(0, monsterUniqId);
    }

    /// <summary>
    /// Clears each place that knows the monster except the block's mark, which every caller has to
    /// wipe itself. Collections that don't hold the id are left as they are, so it serves all
    /// categories.
    /// </summary>
    private void RemoveMonsterWork(MonsterWork monsterWork, bool withEffect, bool withSound)
    {
        string uniqId = monsterWork.uniqId;
        FindDictionary(monsterWork.searchCategory)?.Remove(uniqId);
        m_GuardianMonsterList.Remove(uniqId);
        GameWork.instance?.RemoveMonsterWork(uniqId);
        MonsterObjectManager.instance?.ReleaseWithEffect(uniqId, withEffect, withSound);
        RankBossMonsterEncounter.instance?.RemoveRankBossMonsterSortWork(uniqId);
    }

    /// <summary>None for rank bosses, who have a place of their own.</summary>
    private Dictionary<string, MonsterSortWork>? FindDictionary(MonsterSearchCategory category) => category switch
    {
        MonsterSearchCategory.None => m_MonsterDictionary,
        MonsterSearchCategory.Guardian => m_GuardianMonsterDictionary,
        MonsterSearchCategory.Unique => m_UniqueMonsterDictionary,
        MonsterSearchCategory.Collaboration => m_CollaborationMonsterDictionary,
        _ => null,
    };
}
