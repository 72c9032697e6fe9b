using System;
using System.Collections;
using System.Numerics;
using App.Field;
using App.Field.Maps;
using App.Field.Objects;
using App.Field.Timeline;
using App.General;
using App.Sound;
using App.UI;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Math;
using Activation = App.Field.MonsterSearch.Activation;
using Environment = App.Field.Environments.Environment;
using Filter = App.Field.MonsterSearch.Filter;

namespace App.Sequence.Home;

// Who is on the map: the player, the monsters among whom he chooses, and the boss who holds his next rank back. And what of the player's runs out.
public sealed partial class Controller
{
    private const string SoundNameOfClickMonster = "SE_DECIDE";

    /// <summary>Whom one sees while nobody is logged in.</summary>
    private const int FirstBody = 109010101;

    /// <summary>Nobody walks so far while another screen is open: the character was left somewhere else.</summary>
    private const float Far = 100;
    private const float ClockDifference = 2;

    private bool m_Connecting;

    /// <summary>From where the camera has come down to a monster.</summary>
    private int? m_ZoomLevelToReturnTo;

    private readonly PlayerWalk m_Walk = new();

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
            MapLocationObserver.instance?.ResetGameCenter(boss.positionXZ);

            // That is zero now, unless the map is drawn smaller: then the origin hasn't moved to him.
            monsters.Activate(uniqId, new Vector3(boss.positionXZ.X, 0, boss.positionXZ.Y));
        }

        return monsters.Get(uniqId);
    }

    /// <summary>Nothing that this screen has begun keeps monsters from the map any more.</summary>
    private static void ActivateMonsterSearch()
    {
        MonsterSearch.instance?.Activate(Activation.RankBossEncounter);
        MonsterSearch.instance?.Activate(Activation.RankBossAppearance);
    }

    /// <summary>Only one of several boxes is watched, and the menu counts those that can be opened. The server's clock may be a little behind.</summary>
    private static IEnumerator FollowNextTreasureBox()
    {
        yield return Wait.Seconds(ClockDifference);
        GameWorkUpdater.GetTreasureBoxSlot();
        GameWorkUpdater.GetBadgeCount();
    }

    /// <summary>A boss has brought his own.</summary>
    private static void PlayFieldMusicAgain()
    {
        Environment.instance?.bgmChange = true;
        PlayFieldMusic();
    }

    private void OnConnection(bool connecting) => m_Connecting = connecting;

    private void SetMonsterSearchFilter()
    {
        if (MonsterSearch.instance is { } search)
        {
            search.filter = m_Model.backupRemoteMode ? Filter.Guardian
                : m_Model.playerWork.rank == 0 ? Filter.Normal | Filter.Guardian | Filter.RankBoss
                : Filter.All;
            search.CheckForcibly();
        }
    }

    /// <summary>The camera turns to a monster, and its battle menu opens.</summary>
    private void OnTargetMonster(string uniqId)
    {
        if (m_Model.finish || m_Model.backupRemoteMode || m_Connecting || m_Processing || FindMonster(uniqId) is not { } monster)
        {
            return;
        }

        LookAtMonster(monster.Transform);
        if (m_Model.GetMonsterWork(uniqId) is not { } work)
        {
            return;
        }

        string blockId = work.cityBlockUniqId;
        bool isOnBlock = blockId.Length > 0;
        Vector2d location = isOnBlock
            ? CityBlockManager.instance?.GetLocation(blockId) ?? Vector2d.zero
            : RankBossMonsterEncounter.instance?.GetRankBossMonsterSortWork(uniqId)?.location ?? Vector2d.zero;
        bool inPlayerCircle = isOnBlock && CityBlockManager.instance?.IsInCircle(blockId) == true;
        m_Model.SetBattleInformation(blockId, uniqId, location, inPlayerCircle, work.searchCategory == MonsterSearchCategory.RankBoss);
        SetProcessing(true, false);
        m_View.CloseMainMenu();
        LiftFeeds(BattleFeedLift);
        m_View.OpenBattleMenu(
            work.name, m_Model.GetLvDifferenceIndexByPlayer(work.data.battleLv), (MonsterDataCategory)work.dataCategory, work.battleEnabled, () => SetProcessing(false));
        SoundManager.instance?.Play(SoundNameOfClickMonster);
    }

    /// <summary>Where the map is drawn smaller no monster shows: the camera comes down to him.</summary>
    private void LookAtMonster(Transform monster)
    {
        m_LookAtMonsterName = monster.Name;
        m_ZoomLevelToReturnTo = null;
        if (CameraController.instance is { } camera)
        {
            if (camera.relativeMode)
            {
                m_ZoomLevelToReturnTo = camera.zoomLevelIndex;
                camera.SetRootAmount(monster.Position, false);
                camera.SetZoomLevelIndex(camera.maxZoomLevelIndex - RankBossAppearance.StepsFromNearest);
            }

            camera.LookAt(monster, null, monster, false);
        }
    }

    private void OnClosedBattleMenu(bool gotoBattle)
    {
        if (gotoBattle)
        {
            return;
        }

        if (m_Model.GetBattleInformation().isBoss)
        {
            PlayFieldMusicAgain();
        }

        m_LookAtMonsterName = "";
        LiftFeeds(0);
        SetCamera();
        if (m_ZoomLevelToReturnTo is { } zoomLevel)
        {
            CameraController.instance?.SetZoomLevelIndex(zoomLevel);
        }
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

    /// <summary>Another screen may have brought the player's character onto the map already. He stays there while nobody knows where the player is.</summary>
    private void ActivateCharacter()
    {
        bool isFound = GPSManager.instance is { isInitialized: true };
        m_Walk.gpsPosition = isFound ? PlayerWalk.GetPosition(GPSManager.instance!.location) : Vector3.Zero;
        if (Character is null && CharacterObjectManager.instance is { } characters)
        {
            PlayerWork player = m_Model.playerWork;
            characters.Activate(player.uniqId, player.name, player.skinWork?.prefabId ?? FirstBody, m_Walk.gpsPosition);
        }

        if (Character is { } character)
        {
            character.headLookMode = true;
            if (isFound && Vector3.DistanceSquared(character.position, m_Walk.gpsPosition) > Far * Far)
            {
                character.Move(m_Walk.gpsPosition, 0);
            }
        }
    }

    /// <summary>The player stands where he is at once, however far off the map has begun; a free camera keeps its place.</summary>
    private void OnInitializeGPSManager(GPSManager manager, bool success)
    {
        if (success)
        {
            Vector3 position = PlayerWalk.GetPosition(manager.location);
            Character?.Move(position, 0);
            if (!m_Model.backupFreeCamera)
            {
                MapLocationObserver.instance!.ResetGameCenter(new Vector2(position.X, position.Z));
            }
        }
    }

    private void SetCameraLookAtCharacter()
    {
        if (Character is { } character)
        {
            CameraController.instance?.LookAt(character.Transform, character.GetViewTransform(), character.overhead, true);
        }
    }

    private void SetPlayerCircle()
    {
        if (Character is { } character)
        {
            character.SetPlayerCircleRadius(m_Model.playerCircleRadius);
            character.SetPlayerCircleVisible(m_Model.playerWork.rank > 0);
        }
    }

    private void OnUpdateCompassInformation(GPSManager manager, Quaternion rotation) => m_PhoneTurn.compass = rotation;

    private void OnUpdateGyroInformation(GPSManager manager, Quaternion rotation) => m_PhoneTurn.gyro = rotation;

    private void OnPointerClickCharacter(string uniqId)
    {
        if (!m_Model.finish && !m_Model.backupRemoteMode)
        {
            m_View.OpenPlayerStatus();
        }
    }

    private void OnClickCameraReset()
    {
        SetCameraLookAtCharacter();
        SetRemoteMode(false);
    }

    private void OnClickCompass()
    {
        if (CameraController.instance is { } camera)
        {
            SwitchOffGyro(camera);
            camera.ResetRotation();
        }
    }

    private void SwitchOffGyro(CameraController camera)
    {
        if (camera.compassAndGyroMode)
        {
            camera.compassAndGyroMode = false;
            m_View.SetGyro(false);
        }
    }

    /// <param name="appearance">His appearance is still to be shown.</param>
    /// <param name="onFinish">Takes whether there is one.</param>
    private void EncounterRankBossMonster(bool appearance, Action<bool>? onFinish)
    {
        MonsterSearch.instance?.Deactivate(Activation.RankBossEncounter);
        RankBossMonsterEncounter.instance?.GetRankBossMonsters(appearance, result => Reflect(() =>
        {
            MonsterSearch.instance?.Activate(Activation.RankBossEncounter);
            if (result)
            {
                if (!appearance)
                {
                    MonsterSearch.instance?.CheckForcibly();
                }

                m_View.UpdateRankupView();
            }

            onFinish.Call(result);
        }));
    }

    private bool BeginRankBossAppearance()
    {
        if (!m_Model.GetRankBossAppearInformation().isAppear)
        {
            return false;
        }

        m_Model.ClearRankBossAppearInformation();
        if (RankBossMonsterEncounter.instance is not { rankBossMonsterSortWork: { } boss } || CameraController.instance is not { } camera)
        {
            Log.Warning("A rank boss was to appear, but none is known.");
            return false;
        }

        ShowRankBoss(boss, camera);
        return true;
    }

    private void ShowRankBoss(RankBossMonsterSortWork boss, CameraController camera)
    {
        MonsterSearch.instance?.Deactivate(Activation.RankBossAppearance);
        SetRemoteMode(false);
        BeginPresentation();
        m_View.DeactiveMainMenuButton();
        m_View.CloseBackup();
        (bool isTurnedByPhone, bool wasFree) = (camera.compassAndGyroMode, m_Model.backupFreeCamera);
        SwitchOffGyro(camera);
        camera.ResetRotation();
        RankBossAppearance.Show(m_Touches.position, () => RankQuestRewardWindow.Show(boss.monsterId, RankBoss.Appear, () => Reflect(() =>
        {
            EndPresentation();
            m_View.OpenBossMonsterInformation();
            m_View.OpenBackup();
            if (isTurnedByPhone)
            {
                camera.compassAndGyroMode = true;
                m_View.SetGyro(true);
            }

            MonsterSearch.instance?.Activate(Activation.RankBossAppearance);

            // The show has led the camera, not the player.
            m_Model.backupFreeCamera = wasFree;
            OnTargetMonster(boss.monsterUniqId);
            if (m_LookAtMonsterName.Length == 0)
            {
                // While a server is asked nobody can be chosen.
                PlayFieldMusicAgain();
                SetCamera();
            }
        })));
    }

    private void OnEfficacyTimer(string name, int icon, int seconds)
    {
        ExpiryLines.AddEfficacy((EfficacyIconType)icon, name, seconds);
        if (seconds <= 0)
        {
            GameWorkUpdater.PutPlayer(() => Reflect(SetPlayer), null);
        }
    }

    private void OnAbnormalTimer(string name, int seconds)
    {
        if (seconds <= 0)
        {
            GameWorkUpdater.GetAbnormal(() => Reflect(SetPlayerStatus));
        }
    }

    private void OnTreasureBoxTimer(string eventName, int type, int seconds)
    {
        ExpiryLines.AddTreasureBox(eventName, type, seconds, GoToTreasureBox);
        if (seconds <= 0)
        {
            StartRoutine(FollowNextTreasureBox());
        }
    }

    /// <summary>The line about a box that can be opened leads to it.</summary>
    private void GoToTreasureBox()
    {
        if (!this.IsNull() && !m_Processing && !m_View.isInputLocked)
        {
            SoundSetting.PlaySound(SoundSetting.Type.Decide);
            onSequenceChange.Call("TreasureBox", new() { ["Filter"] = TreasureBox.SortFilter.Filter.Unlocked, ["UnLockedScrollPosition"] = 0f }, true, true);
        }
    }

    private void SetPlayer()
    {
        SetPlayerCircle();
        SetPlayerStatus();
    }

    private void SetPlayerStatus()
    {
        m_View.SetPlayerStatus();
        m_View.SetPlayerEfficacyIcon();
    }
}
