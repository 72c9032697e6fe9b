/*
 * Leads from the choice of a monster to its battle menu and back to the map. OnTargetMonster finds
 * the monster, turns the camera to him, stores the battle information in the model and opens the
 * menu. OnClosedBattleMenu reads that information again and, unless a battle follows, gives the
 * camera and the music back. m_Connecting and m_Processing turn a choice away while something else
 * is going on.
 */
using System.Numerics;
using App.Field;
using App.Field.Maps;
using App.Field.Objects;
using App.Sound;
using App.Work;
using Fwk.Math;
using Environment = App.Field.Environments.Environment;
using Filter = App.Field.MonsterSearch.Filter;

namespace App.Sequence.Home;

// The player chooses whom to fight.
public sealed partial class Controller
{
    private const string SoundNameOfClickMonster = "SE_DECIDE";

    private bool m_Connecting;

    private void OnConnection(bool connecting) => m_Connecting = connecting;

    private void SetMonsterSearchFilter()
    {
        if (MonsterSearch.instance is { } search)
        {
            // Remote mode is tested first and so outweighs the rank: a player of rank 0 in remote
            // mode gets guardians only.
            search.filter = m_Model.backupRemoteMode ? Filter.Guardian
                : m_Model.playerWork.rank == 0 ? Filter.Normal | Filter.Guardian | Filter.RankBoss
                : Filter.All;
            search.CheckForcibly();
        }
    }

    /// <summary>The camera turns to a monster, and its battle menu opens.</summary>
    private void OnTargetMonster(string uniqId)
    {
        // FindMonster stands last because it can move the map's centre and activate a boss; a
        // choice that is refused must not do that.
        if (m_Model.finish || m_Model.backupRemoteMode || m_Connecting || m_Processing || FindMonster(uniqId) is not { } monster)
        {
            return;
        }

        CameraController.instance?.LookAt(monster.Transform, null, monster.Transform, false);
        m_LookAtMonsterName = monster.Transform.Name;
        if (m_Model.GetMonsterWork(uniqId) is not { } work)
        {
            return;
        }

        string blockId = work.cityBlockUniqId;
        // An empty block id means that he stands on no city block: his location then comes from
        // the rank boss's record, and he never counts as inside the player's circle. If neither
        // source knows him, the location is zero.
        bool isOnBlock = blockId.Length > 0;
        Vector2d location = isOnBlock
            ? CityBlockManager.instance?.GetLocation(blockId) ?? Vector2d.zero
            : RankBossMonsterEncounter.instance?.GetRankBossMonsterSortWork(uniqId)?.location ?? Vector2d.zero;
        bool inPlayerCircle = isOnBlock && CityBlockManager.instance?.IsInCircle(blockId) == true;
        m_Model.SetBattleInformation(blockId, uniqId, location, inPlayerCircle, work.searchCategory == MonsterSearchCategory.RankBoss);
        // Holds off further choices until the menu calls back with SetProcessing(false).
        SetProcessing(true, false);
        m_View.CloseMainMenu();
        m_View.OpenBattleMenu(
            work.name, m_Model.GetLvDifferenceIndexByPlayer(work.data.battleLv), (MonsterDataCategory)work.dataCategory, work.battleEnabled, () => SetProcessing(false));
        SoundManager.instance?.Play(SoundNameOfClickMonster);
    }

    /// <summary>A rank boss is brought onto the map, however far off he stands.</summary>
    private static MonsterObjectController? FindMonster(string uniqId)
    {
        if (MonsterObjectManager.instance is not { } monsters)
        {
            return null;
        }

        if (monsters.Get(uniqId) is { } monster)
        {
            return monster;
        }

        if (RankBossMonsterEncounter.instance?.GetRankBossMonsterSortWork(uniqId) is { } boss)
        {
            // The centre moves to the boss first, because he is then activated at the origin.
            MapLocationObserver.instance?.ResetGameCenter(boss.positionXZ);
            monsters.Activate(uniqId, Vector3.Zero);
        }

        return monsters.Get(uniqId);
    }

    private void OnClosedBattleMenu(bool gotoBattle)
    {
        // On the way to battle the camera, the music and the watched name stay as they are.
        if (gotoBattle)
        {
            return;
        }

        if (m_Model.GetBattleInformation().isBoss)
        {
            // Set before PlayFieldMusic is called.
            Environment.instance?.bgmChange = true;
            PlayFieldMusic();
        }

        m_LookAtMonsterName = "";
        SetCamera();
    }

    /// <summary>Back to the player, unless it was free.</summary>
    private void SetCamera()
    {
        if (m_Model.backupFreeCamera)
        {
            CameraController.instance?.LookAt();
        }
        else
        {
            SetCameraLookAtCharacter();
        }
    }
}
