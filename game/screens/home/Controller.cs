/*
 * Runs the map screen from its creation to its end. OnCreate leaves the component disabled; Setup,
 * called by Main, wires the view's callbacks, brings camera, blocks and feeds to the state the
 * model remembers, opens the view and then adds the listeners for timers, taps and sensors.
 * Teardown puts feeds and back key right, and OnDestroy takes the listeners off. Late answers that
 * touch the view are put through Reflect, since the screen may be gone by then. The handlers share
 * m_Processing and the model's backup values.
 */
using System;
using System.Collections.Generic;
using App.Field;
using App.Field.Effects;
using App.Field.Icons;
using App.Field.Maps;
using App.Field.Objects;
using App.General;
using App.Sound;
using App.UI;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Network;
using Fwk.Scene;
using Environment = App.Field.Environments.Environment;

namespace App.Sequence.Home;

/// <summary>The working part of the map screen: it connects map, player, servers and view.</summary>
public sealed partial class Controller : Component
{
    /// <summary>As high as the panel with which blocks are paid reaches into the lines of the feeds.</summary>
    private const float RemoteFeedLift = 264;

    /// <summary>As high as the panel of a chosen monster does.</summary>
    private const float BattleFeedLift = 444;

    private Model m_Model = null!;
    private View m_View = null!;
    /// <summary>
    /// Made in Setup. If the object is destroyed before that, this and m_Gains are still null, so
    /// RemoveListeners asks with ?. before ending them.
    /// </summary>
    private BlockTouches m_Touches = null!;
    private Gains m_Gains = null!;

    /// <summary>Something that this has started holds the player's attention: nothing else may begin.</summary>
    private bool m_Processing;

    /// <summary>What the player has said in the settings isn't known yet.</summary>
    private bool m_IsLocationUnclear;

    /// <summary>The screen's way out: which screen, what it is told, whether the back key leads back here, whether the main menu is open then.</summary>
    public Action<string, Dictionary<string, object?>?, bool, bool>? onSequenceChange { private get; set; }

    private static CharacterObjectController? Character => PlayerWalk.Character;

    /// <summary>
    /// Order counts: the callbacks and the back key need m_View, and the listeners come after
    /// SetupView so that no timer or tap reaches a view through them before it has been opened.
    /// </summary>
    public void Setup(Model model, View view)
    {
        (m_Model, m_View) = (model, view);
        (m_Touches, m_Gains) = (new BlockTouches(model), new Gains(model, view));
        SetViewCallbacks();
        PushBackKey();
        Environment.instance?.SetNighttimeEnabledByUserData();
        // Here and below, the remembered remote mode is applied piece by piece.
        // SetRemoteMode(true) would do nothing, since the model already holds true, and a real
        // change would set the payment back to points.
        Environment.instance?.ChangeBlockSetting(model.backupRemoteMode);
        SpeedChecker.instance?.SetEnabled(true);
        ActivateCharacter();

        // The scene may be new, and nobody has followed the camera behind other screens.
        ZoomLevelObserver.instance.SetVisualLevel(
            MapManager.instance is { zoomLevel: > 0 } map ? ZoomLevelObserver.ConvertVisualLevel(map.zoomLevel) : ZoomLevelObserver.instance.visualLevel, force: true);
        SetMonsterSearchFilter();
        SetTutorial();
        SetPlayerCircle();
        CameraController.instance?.SetRotationChangedListener(angle => m_View.SetCompassAngle(angle.Y));
        SetCamera();
        CameraController.instance?.SetNearViewLock(model.backupRemoteMode, false);
        CityBlockManager.instance?.SetRemoteMode(model.backupRemoteMode);
        CityBlockManager.instance?.SetRemoteView(model.isRemoteView);
        SetupView();
        RemoteModeLattice.instance?.SetVisible(model.backupRemoteMode);
        LiftFeeds(model.backupRemoteMode ? RemoteFeedLift : 0);
        SetIconRaycast();
        AddListeners();
        if (GameWork.instance!.TakeMissedAlarm())
        {
            Refresh();
        }

        model.GetLoginBonus(value => Reflect(() => m_View.SetReceiveBlockBonus(value)), () => Reflect(() => m_View.SetReceiveBlockBonus(false)));
        // Last of all, so that OnPause, which refreshes only an enabled controller, asks for
        // nothing while the screen is half set up.
        Enabled = true;
    }

    /// <summary>
    /// Bears being called without Setup: the model is then null and the character stays untouched,
    /// while the feeds and the back key are put right all the same.
    /// </summary>
    public void Teardown()
    {
        if (m_Model is not null && Character is { } character)
        {
            character.headLookMode = false;
        }

        LiftFeeds(0);
        BackKey.instance?.Remove(GameObject);
    }

    protected override void OnCreate()
    {
        Enabled = false;
        ConnectionManager.AddListenerOfConnection(OnConnection);
        // Taking the listener off first keeps it from being entered twice, in which case the
        // observer would hear each change of level twice.
        MapManager.RemoveListenerOfMapLevelChanged(ZoomLevelObserver.instance.OnMapLevelChanged);
        MapManager.AddListenerOfMapLevelChanged(ZoomLevelObserver.instance.OnMapLevelChanged);
        MonsterEncounter.instance?.SetEnabled(true);
        PlayFieldMusic();
        SetPermissionCallbacks();
    }

    /// <summary>
    /// Takes off what OnCreate and AddListeners put on. Those lists are static, so a listener left
    /// behind would still be called when the screen is gone.
    /// </summary>
    protected override void OnDestroy()
    {
        ClearPermissionCallbacks();
        ConnectionManager.RemoveListenerOfConnection(OnConnection);
        MapManager.RemoveListenerOfMapLevelChanged(ZoomLevelObserver.instance.OnMapLevelChanged);
        RemoveListeners();
        EnergyBallManager.ResetTargetPosition();
        TreasureBoxEffectManager.ResetTargetPosition();
        CameraController.ResetRotationChangedListener();
        ActivateMonsterSearch();
    }

    protected override void OnPause(bool paused)
    {
        // Coming back may mean coming from the system's settings, where the location permission
        // can have changed; the answer to the check arrives in the callbacks of
        // SetPermissionCallbacks.
        if (!paused)
        {
            AppManager.instance?.permission.CheckPermission_LOCATION();
            if (Enabled)
            {
                Refresh();
            }
        }
    }

    private static void PlayFieldMusic()
    {
        if (Environment.instance is { } environment)
        {
            SoundManager.instance?.Play(environment.GetFieldBgmSoundId(UserData.instance.fieldBGMSoundId), false);
        }
    }

    private static void LiftFeeds(float height)
    {
        InformationLogManager.instance?.Lift(height);
        AcquisitionLogManager.instance?.Lift(height);
    }

    /// <summary>
    /// The permission object belongs to AppManager and can outlive this controller, whose methods
    /// its callbacks would still run. The patterns rule out a null reference; IsNull is asked on
    /// top of that.
    /// </summary>
    private static void ClearPermissionCallbacks()
    {
        if (AppManager.instance is { } manager && manager.permission is { } permission && !permission.IsNull())
        {
            permission.onCameraPermissionGranted = permission.onCameraPermissionRestricted = permission.onCameraPermissionDenied = null;
            permission.onLocationPermissionGranted = permission.onLocationPermissionRestricted = permission.onLocationPermissionDenied = null;
        }
    }

    private void SetViewCallbacks()
    {
        m_View.onClickAugmentedRealityMode = OnClickAugmentedRealityMode;
        // onSequenceChange is read when the button is tapped, not now: Main assigns it only after
        // Setup has returned.
        m_View.onClickButton = (name, stack, backward) => onSequenceChange.Call(name, null, stack, backward);
        m_View.onClickCameraReset = OnClickCameraReset;
        m_View.onClickCompass = OnClickCompass;
        m_View.onClickGyro = value => CameraController.instance?.compassAndGyroMode = value;
        m_View.onClickQuestListItemBoss = OnTargetMonster;
        m_View.onClickRemoteModeBegin = () => SetRemoteMode(true);
        m_View.onClickRemoteModeEnd = () => SetRemoteMode(false);
        m_View.onClickRemoteVmp = OnClickRemoteVmp;
        m_View.onClickRemoteWalkStone = OnClickRemoteWalkStone;
        m_View.onClickZoomLevel = up => CameraController.instance?.ChangeZoomLevel(up);
        m_View.onClosedBattleMenu = OnClosedBattleMenu;
        m_View.onQuestRewardGot = OnQuestRewardGot;
        m_View.onSubMenuChanged = mode => m_Model.backupSubMenu = mode;
        m_View.onTopMenuChanged = opened => m_Model.isTopMenuOpened = opened;
    }

    /// <summary>
    /// The view gets its state before Open, so that it opens with the right menus and means of
    /// payment. The payment switch has to match backupRemoteModeUseWalkStone, which is carried over
    /// a visit to another screen.
    /// </summary>
    private void SetupView()
    {
        m_View.SetSubMenu(m_Model.backupSubMenu);
        m_View.SetTopMenu(m_Model.isTopMenuOpened);
        m_View.SetGyro(CameraController.instance is { compassAndGyroMode: true });
        m_View.SetPlayerStatus();
        m_View.SetPlayerEfficacyIcon();
        m_View.SetStatus();
        if (m_Model.backupRemoteModeUseWalkStone)
        {
            m_View.SwitchOnRemoteWalkStone();
        }
        else
        {
            m_View.SwitchOnRemoteVmp();
        }

        m_View.Open(m_Model.backward, m_Model.backupRemoteMode);
    }

    /// <summary>
    /// Each line needs its match in RemoveListeners. Named methods are given instead of lambdas,
    /// because only the same method on the same object can be taken off again.
    /// </summary>
    private void AddListeners()
    {
        GameWork.AddListenerOfAbnormalTimerFinish(OnAbnormalTimer);
        GameWork.AddListenerOfEfficacyTimerFinish(OnEfficacyTimer);
        GameWork.AddListenerOfTreasureBoxTimerFinish(OnTreasureBoxTimer);
        MonsterObjectManager.AddListenerOfPointerClick(OnTargetMonster);
        CharacterObjectManager.AddListenerOfPointerClick(OnPointerClickCharacter);
        GPSManager.AddListenerOfInitialized(OnInitializeGPSManager);
        m_Walk.Begin();
        GPSManager.AddListenerOfUpdateCompassInformation(OnUpdateCompassInformation);
        GPSManager.AddListenerOfUpdateGyroInformation(OnUpdateGyroInformation);
        m_Touches.Begin();
        m_Gains.Begin();
    }

    private void RemoveListeners()
    {
        GameWork.RemoveListenerOfAbnormalTimerFinish(OnAbnormalTimer);
        GameWork.RemoveListenerOfEfficacyTimerFinish(OnEfficacyTimer);
        GameWork.RemoveListenerOfTreasureBoxTimerFinish(OnTreasureBoxTimer);
        MonsterObjectManager.RemoveListenerOfPointerClick(OnTargetMonster);
        CharacterObjectManager.RemoveListenerOfPointerClick(OnPointerClickCharacter);
        GPSManager.RemoveListenerOfInitialized(OnInitializeGPSManager);
        m_Walk.End();
        GPSManager.RemoveListenerOfUpdateCompassInformation(OnUpdateCompassInformation);
        GPSManager.RemoveListenerOfUpdateGyroInformation(OnUpdateGyroInformation);
        m_Touches?.End();
        m_Gains?.End();
    }

    /// <summary>For answers that may come when the screen is gone.</summary>
    private void Reflect(Action answer)
    {
        if (!this.IsNull() && !m_View.IsNull())
        {
            answer();
        }
    }

    /// <summary>Asks the servers for what is out of date.</summary>
    private void Refresh() => GameWorkUpdater.GetPlayerPackage(() => Reflect(SetPlayer), null);

    private void SetProcessing(bool value) => SetProcessing(value, value);

    private void SetProcessing(bool value, bool touchLock)
    {
        m_Processing = value;
        m_View.touchLock = touchLock;
        // Follows value and not touchLock: the second argument is false while something is being
        // processed, even if touches are let through.
        CameraController.instance?.SetEnabled(true, !value);
    }

    /// <summary>Clears the menus away, and keeps all taps from them until <see cref="EndPresentation"/>.</summary>
    private void BeginPresentation()
    {
        SetProcessing(true);
        m_View.SetMenuBlock(true);
        m_View.CloseMainMenu();
    }

    /// <summary>
    /// Has to follow each BeginPresentation, or processing, touch lock and menu block stay on. The
    /// main menu that was closed there isn't opened again here. When the screen is gone, it does
    /// nothing.
    /// </summary>
    private void EndPresentation()
    {
        if (!this.IsNull() && !m_View.IsNull())
        {
            SetProcessing(false);
            m_View.SetMenuBlock(false);
        }
    }

    /// <summary>Whatever paid before, points pay after each change.</summary>
    private void SetRemoteMode(bool remoteMode)
    {
        // With the mode on and walk stones chosen, the pair (true, true) survives a second call
        // with true. Switching off gives (false, false), and on again (true, false).
        if (remoteMode == m_Model.backupRemoteMode)
        {
            return;
        }

        (m_Model.backupRemoteMode, m_Model.backupRemoteModeUseWalkStone) = (remoteMode, false);
        Environment.instance?.ChangeBlockSetting(remoteMode);
        CameraController.instance?.SetNearViewLock(remoteMode, true);
        CityBlockManager.instance?.SetRemoteMode(remoteMode);
        RemoteModeLattice.instance?.SetVisible(remoteMode);
        LiftFeeds(remoteMode ? RemoteFeedLift : 0);
        SetIconRaycast();
        SetMonsterSearchFilter();
        m_View.SetRemoteMode(remoteMode);
        // The flag was set to false above, so the view has to show points as well, or it would
        // offer a payment that the model no longer holds.
        m_View.SwitchOnRemoteVmp();
    }

    private void SetIconRaycast() => MapIconRaycaster.instance?.raycastEnabled = !m_Model.backupRemoteMode;

    /// <summary>Remote mode may have ended before the answer, and with it what the answer is about.</summary>
    private void OnClickRemoteVmp() => RemoteCautionDialog.Show(() => Reflect(() =>
    {
        if (m_Model.backupRemoteMode)
        {
            m_Model.backupRemoteModeUseWalkStone = true;
            m_View.SwitchOnRemoteWalkStone();
        }
    }));

    /// <summary>
    /// Model and view change together, as Gains picks the figure to update by this flag.
    /// </summary>
    private void OnClickRemoteWalkStone()
    {
        m_Model.backupRemoteModeUseWalkStone = false;
        m_View.SwitchOnRemoteVmp();
    }

    /// <summary>
    /// A refusal settles the matter as well as a grant does: either way the answer is known, and
    /// GPSManager is told which it was.
    /// </summary>
    private void SetLocationPermission(bool isGranted)
    {
        m_IsLocationUnclear = false;
        GPSManager.instance?.SetPermission(isGranted);
    }

    /// <summary>
    /// The callback for a granted camera isn't set here but at the tap on augmented reality, so
    /// that a grant opens that screen only after such a tap.
    /// </summary>
    private void SetPermissionCallbacks()
    {
        if (AppManager.instance?.permission is not { } permission)
        {
            return;
        }

        permission.onCameraPermissionRestricted = permission.onCameraPermissionDenied = OnCameraPermissionDenied;
        permission.onLocationPermissionGranted = () => SetLocationPermission(true);
        permission.onLocationPermissionRestricted = permission.onLocationPermissionDenied = () => SetLocationPermission(false);
        // Both false means that no answer is known yet. After a refusal (false, true) nothing is
        // asked here, and neither without a GPSManager.
        if (GPSManager.instance is { isPermissionGranted: false, isPermissionDenied: false })
        {
            permission.CheckPermission_LOCATION();
        }
    }

    /// <summary>The first time ever, it is explained what the camera is for.</summary>
    private void OnClickAugmentedRealityMode()
    {
        if (AppManager.instance?.permission is not { } permission)
        {
            return;
        }

        permission.onCameraPermissionGranted = () => onSequenceChange.Call("AugmentedRealityMode", null, true, false);
        if (UserData.instance.isWarnedPermissionCamera)
        {
            permission.CheckPermission_CAMERA();
            return;
        }

        // Saved before the message appears, so the explanation counts as given even if the game is
        // closed while it is open.
        UserData.instance.isWarnedPermissionCamera = true;
        UserData.instance.Save();
        m_View.ShowMessageForPermissionRationaleOfCamera(permission.CheckPermission_CAMERA);
    }

    private void OnCameraPermissionDenied() => Reflect(() =>
        m_View.ShowMessageForPermissionRationaleOfCamera(() => m_View.ShowMessageForPermissionOfCamera(answer =>
        {
            if (answer == MessageBox.FinishType.Yes)
            {
                AppManager.instance?.permission.OpenApplicationDetailsSettings();
            }
        })));

    private void AskForLocationPermission() => Reflect(() => m_View.ShowMessageForPermissionOfLocation(answer =>
    {
        // Freed before the early return below, so that the controller isn't left busy when there
        // is nothing more to ask.
        m_Processing = false;
        if (AppManager.instance is not { } manager || GPSManager.instance is { isPermissionGranted: true })
        {
            return;
        }

        // Stays true until SetLocationPermission hears an answer: after No through the check
        // below, after Yes on the return from the settings, when OnPause checks again.
        m_IsLocationUnclear = true;
        if (answer == MessageBox.FinishType.Yes)
        {
            manager.permission.OpenApplicationDetailsSettings();
        }
        else
        {
            // He may have allowed it while another screen was open: whoever says no then must not be asked for ever.
            manager.permission.CheckPermission_LOCATION();
        }
    }));

    /// <summary>At the bottom of everything, the back key asks whether to leave the game.</summary>
    private void PushBackKey() => BackKey.instance?.PushBelow(m_View.GameObject, GameObject, _ =>
        m_View.ShowMessageForBackToTitle(() => AppManager.instance?.HotReset(), () => Reflect(PushBackKey)));
}
