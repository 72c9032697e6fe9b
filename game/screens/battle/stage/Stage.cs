/*
 * Runs a battle on the map from clearing the place to giving it back. Setup stores the model and
 * view, makes room and starts a loading routine, which ends by setting either ready or error. Each
 * update then advances both sides' action scripts, ends a shot once nothing plays any more, and
 * shows queued messages and numbers. Callbacks from the view check whether magic, an item or a
 * guard is allowed, and an accepted spell or item begins the player's shot. Teardown undoes the
 * arrangement once; OnDestroy calls it too, then brings back the character and the city blocks.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.Numerics;
using App.Data;
using App.Field;
using App.Field.Effects;
using App.Field.Maps;
using App.Field.Objects;
using App.General;
using App.Sequence.Battle.Actions;
using App.Sequence.Battle.Effects;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Graphics;
using DayAndNight = App.Field.Environments.Environment;

namespace App.Sequence.Battle;

/// <summary>
/// Stages a fight where the monster stands on the map: makes room there, lets both sides act, and decides what comes of it. Who looks on asks for
/// <see cref="result"/>; what is said at the end is said here as well.
/// </summary>
public sealed partial class Stage : Component, IScreenplay
{
    /// <summary>How much wider than its shadow the place under a monster is.</summary>
    private const float RoomAround = 2.4f;

    [Authored] private SubCamera m_Camera = null!;
    [Authored] private ActionData.Player m_PlayerActionPlayer = null!;
    [Authored] private ActionData.Player m_MonsterActionPlayer = null!;
    [Authored] private TransformShake m_MonsterShake = null!;
    [Authored] private GameObject m_PopupLabelManagerPrefab = null!;

    /// <summary>Seconds from one queued number to the next.</summary>
    [Authored] private float m_PopupLabelDelayTime;
    [Authored] private GameObject m_TouchControllerPrefab = null!;

    [Authored] private Transform m_TransformRoot = null!;
    [Authored] private Transform m_TransformPlayerStand = null!;
    [Authored] private Transform m_TransformMonsterStand = null!;
    [Authored] private Transform m_Arena = null!;

    /// <summary>At what the monster aims.</summary>
    [Authored] private Transform m_TransformMonsterAttackTarget = null!;

    /// <summary>How much room each side gets.</summary>
    [Authored] private float m_DeactivateCircleRadius;

    /// <summary>Seconds for each.</summary>
    [Authored] private float m_MessageShowTime;

    private readonly EffectWork m_EffectWork = new();
    private readonly SoundWork m_SoundWork = new();
    private readonly GuardEffectWork m_GuardEffectWork = new();
    private readonly MonsterColliders m_Colliders = new();
    private Model m_Model = null!;
    private View m_View = null!;
    private ScriptPlayer m_PlayerActions = null!;
    private ScriptPlayer m_MonsterActions = null!;
    private PopupLabelManager? m_PopupLabelManager;
    private Popups m_Popups = null!;
    private TouchController? m_TouchController;
    /// <summary>
    /// Empty until Setup. Teardown and OnDestroy take an empty id to mean that no room was ever
    /// made, so there is nothing to give back.
    /// </summary>
    private string m_MonsterUniqId = "";

    private readonly VirtualNodes m_VirtualNodes = new();

    /// <summary>
    /// Waits for ShowMessages, which hands this very queue to the view. Eight is only the starting
    /// capacity; more messages make it grow.
    /// </summary>
    private readonly Queue<MessagePack> m_MessagePackQueue = new(8);
    private Action? m_MessageFinishListener;
    /// <summary>
    /// Set before the view opens a message and cleared by OnCloseMessage; ShowMessages does nothing
    /// in between.
    /// </summary>
    private bool m_IsMessageOpen;

    /// <summary>There was something to tell already when the last shot began.</summary>
    private bool m_IsMessageLate;
    private MagicCharge m_MagicCharge = null!;

    /// <summary>The fight can begin.</summary>
    public bool ready { get; private set; }

    /// <summary>It never can: what it needs is damaged, or has gone.</summary>
    public bool error { get; private set; }

    /// <summary>The map has its place back.</summary>
    public bool isEnd { get; private set; }

    public Vector3 cameraPosition => m_Camera.viewpointTransform.Position;

    public Vector3 monsterStandPosition => m_TransformMonsterStand.Position;

    private PlayerUnit playerUnit => m_Model.playerUnit;

    private MonsterUnit monsterUnit => m_Model.monsterUnit;

    /// <summary>
    /// Looked up afresh at each use, so it is null whenever the manager or the character is absent,
    /// and callers must allow for that.
    /// </summary>
    private CharacterObjectController? character => CharacterObjectManager.instance?.Get(m_Model.playerWork.uniqId);

    /// <summary>Nothing once it has left the map: another one may have its body then.</summary>
    private MonsterObjectController? monster => MonsterObjectManager.instance?.Get(m_MonsterUniqId);

    private MonsterData monsterData => m_Model.monsterWork.data;

    /// <summary>The boss whom the player will meet next, unless it is he who fights.</summary>
    private string? otherBoss => RankBossMonsterEncounter.instance?.rankBossMonsterSortWork?.monsterUniqId is { } boss && boss != m_MonsterUniqId ? boss : null;

    public void Setup(Model model, View view)
    {
        (m_Model, m_View) = (model, view);
        // Must be set before MakeRoom and Load, since both find the monster's body by this id.
        m_MonsterUniqId = model.monsterWork.uniqId;
        // Needs m_View, as it builds the magic charge around it and hangs the callbacks on it.
        ListenToView();
        MakeRoom();
        StartRoutine(Load());
    }

    /// <summary>Puts the map back as it was. What both sides have left stays known.</summary>
    public void Teardown()
    {
        // The owner may call this early and OnDestroy calls it again; the flag makes the second
        // call do nothing.
        if (isEnd)
        {
            return;
        }

        isEnd = true;
        Enabled = false;
        m_SoundWork.StopSoundOfMagicCharge();
        m_EffectWork.DestroyEffectOfAbnormal(true);
        m_EffectWork.DestroyEffectOfGuardStart();
        m_MonsterActionPlayer.Release();
        m_PlayerActionPlayer.Release();
        m_Colliders.Destroy();
        m_VirtualNodes.Destroy();
        // Without an id Setup has not run, and GiveRoomBack would have neither a model nor a
        // monster to work with.
        if (m_MonsterUniqId.Length > 0)
        {
            GiveRoomBack();
        }
    }

    /// <summary>Takes the fight's monster off the map.</summary>
    public void RemoveMonster(bool withEffectAndSound) => RemoveMonster(m_Model.monsterWork.uniqId, withEffectAndSound, withEffectAndSound);

    public void RemoveMonster(string monsterUniqId, bool withEffect, bool withSound)
    {
        MonsterEncounter.instance?.RemoveMonsterWorkByMonsterUniqId(monsterUniqId, withEffect, withSound);
        // Asked after the removal: if what the camera looks at is now inactive, LookAt is called
        // without a target so that the camera does not stay on it.
        if (CameraController.instance is { lookAtTransform: { GameObject.IsActive: false } } camera)
        {
            camera.LookAt();
        }
    }

    /// <summary>
    /// Said by nobody to nobody: both names stay empty, and the text is queued even if it is empty,
    /// unlike in the overload with two units.
    /// </summary>
    public void AddMessage(string message) => m_MessagePackQueue.Enqueue(new MessagePack(message, "", ""));

    /// <summary>Calls once when all has been said.</summary>
    public void AddListenerOfMessageFinish(Action call) => m_MessageFinishListener += call;

    protected override void OnCreate()
    {
        m_PlayerActions = new ScriptPlayer(m_PlayerActionPlayer);
        m_MonsterActions = new ScriptPlayer(m_MonsterActionPlayer);
        m_PopupLabelManager = Utilities.InstantiateUI<PopupLabelManager>(m_PopupLabelManagerPrefab, UIRoot.Foreground);
        // The position is read through a lambda because m_View is set only in Setup; reading it
        // here at once would fail if Setup comes later.
        m_Popups = new Popups(m_PopupLabelManager, () => m_View.transformPopupRoot.Position);
        m_TouchController = Utilities.Instantiate<TouchController>(m_TouchControllerPrefab);
        ListenToFingers();
    }

    protected override void OnUpdate()
    {
        // Both scripts advance before the phase is checked, so that the check below follows this
        // frame's step and not the last one's.
        m_PlayerActions.Update();
        m_MonsterActions.Update();
        m_Colliders.Update();
        UpdateHitPause();
        if (m_Phase == Phase.UpdateShot && !isPlaying)
        {
            EndShot();
        }

        m_GuardEffectWork.Update(Time.Delta);
        if (!m_MonsterActionFinished)
        {
            m_View.HideEfficacyDetail();
        }

        // Comes after EndShot, so a shot that ends in this frame is closed before anything is said
        // about it.
        ShowMessages();
        m_Popups.Update(m_PopupLabelDelayTime);
    }

    protected override void OnDestroy()
    {
        Teardown();
        if (m_MonsterUniqId.Length > 0)
        {
            // Before, they would stand right before the camera.
            character?.Activate();
            CityBlockManager.instance?.RestoreVisible();
        }

        Utilities.SafeDestroy(ref m_TouchController);
        Utilities.SafeDestroy(ref m_PopupLabelManager);
    }

    private void MakeRoom()
    {
        MonsterObjectManager.instance?.SetBattleMode(m_MonsterUniqId, true);
        MonsterObjectManager.instance?.SetEffectVisible(m_MonsterUniqId, false);
        // With no body on the map the stage is set at the origin; Load then reports the error.
        Vector3 position = monster?.Transform.Position ?? Vector3.Zero;
        m_TransformRoot.LocalPosition = position;
        // Turns the root along the flat line from the character to the monster. Height is dropped,
        // so that a slope between them does not tilt the stage.
        m_TransformRoot.LocalRotation = Rotations.Look((position - (character?.Transform.Position ?? position)) with { Y = 0 }, Vector3.UnitY);
        // The root looks from the player to the monster, so a negative Z lies on the player's
        // side: a distancePvE of 10 puts the stand at (0, 0, -10).
        m_TransformPlayerStand.LocalPosition = new Vector3(0, 0, -monsterData.distancePvE);
        // The shadow decides, up to the cleared radius: a shadow radius of 2 asks for 4.8, but a
        // cleared radius of 4 keeps it at 4.
        float room = float.Min(monsterData.shadowRadiusX * RoomAround, m_DeactivateCircleRadius);
        m_Arena.LocalScale = new Vector3(room, 1, room);

        // Read only after the root has been turned, since the camera takes its heading from there.
        Vector3 angles = m_TransformRoot.LocalEulerAngles;
        Vector3 viewpoint = new(0, monsterData.height, -monsterData.distanceCvE);
        m_Camera.Setup(monsterStandPosition, new Vector2(angles.X, angles.Y), viewpoint, new Vector2(monsterData.degree, 0), monsterData.fieldOfView);
        // Its position has already given the root its heading above; from here on it is out of
        // sight until OnDestroy.
        character?.Deactivate();
        // Faces the player's stand, which therefore has to be placed first.
        monster?.SetPositionAndRotation(monsterStandPosition, Rotations.Look(m_TransformPlayerStand.Position - monsterStandPosition, Vector3.UnitY));

        // Two circles of the same radius are cleared, one about each stand. Both name the fight's
        // monster by its id.
        CityBlockManager.instance?.StoreInvisible(monsterStandPosition, m_DeactivateCircleRadius, m_MonsterUniqId);
        CityBlockManager.instance?.StoreInvisible(m_TransformPlayerStand.Position, m_DeactivateCircleRadius, m_MonsterUniqId);
        if (otherBoss is { } boss)
        {
            MonsterObjectManager.instance?.SetInvisible(boss);
        }

        // The weather hangs before the map's own camera, far from here.
        DayAndNight.instance?.DeactivateEffect();
    }

    private void GiveRoomBack()
    {
        // Undoes MakeRoom only in part: the character and the city blocks stay as they are until
        // OnDestroy.
        DayAndNight.instance?.ActivateEffect();
        if (otherBoss is { } boss)
        {
            MonsterObjectManager.instance?.SetVisible(boss);
        }

        MonsterObjectManager.instance?.SetBattleMode(m_MonsterUniqId, false);
        MonsterObjectManager.instance?.SetEffectVisible(m_MonsterUniqId, true);
        monster?.SetPause(false);
        monster?.SetTrigger("Idle");
    }

    private IEnumerator Load()
    {
        // A missing monster or resident object counts as done waiting, because the patterns only
        // hold back one that exists and is still loading. So the routine does not hang, but goes
        // on to the check below.
        yield return Wait.Until(() => EffectWork.ready && monster is not { isReady: false } && ResidentObject.instance is not { isLoadingPlayerActionData: true });
        if (monster is not { } target || target.GetActionDataContent() is not { } monsterActions
            || ResidentObject.instance?.playerActionDataContent is not { } playerActions)
        {
            error = true;
            yield break;
        }

        m_MonsterShake.target = target.GetViewTransform();
        m_VirtualNodes.Create(target.Transform, monsterData, m_TransformMonsterAttackTarget, m_TouchController?.GetScreenCenter());
        bool isLoaded = false;
        // Loads the effects of both sides in one call; the callback sets the flag on which the
        // next line waits.
        EffectManager.LoadEffect([.. monsterActions.GetEffectNames(), .. playerActions.GetEffectNames()], () => isLoaded = true);
        yield return Wait.Until(() => isLoaded);
        // Set up only once the effects are there, so that no action can ask for one that is still
        // loading; ready comes last for the same reason.
        m_MonsterActionPlayer.Setup(monsterActions, new MonsterActionReceiver(this));
        m_PlayerActionPlayer.Setup(playerActions, new PlayerActionReceiver(this));
        ready = true;
    }

    /// <returns>There is something to say.</returns>
    private bool AddMessage(string message, IUnit attacker, IUnit target)
    {
        // An empty text is not queued, and the caller learns of it by the result.
        if (message.Length > 0)
        {
            m_MessagePackQueue.Enqueue(new MessagePack(message, attacker.actorWork.name, target.actorWork.name));
        }

        return message.Length > 0;
    }

    /// <summary>
    /// When nobody strikes or is about to, and no menu is open: who reads sees nothing else, and can do nothing. Whoever is always about to strike is
    /// told after his next shot.
    /// </summary>
    private void ShowMessages()
    {
        // A finger that draws holds messages back unless m_IsMessageLate is set; that flag lifts
        // this one condition only, not those of an open message, a playing action or an ignored
        // gesture.
        if (m_IsMessageOpen || isPlaying || (m_TouchController is { isDrawing: true } && !m_IsMessageLate)
            || (m_Phase == Phase.AcceptingShot && (m_PauseFlag & PauseFlag.GestureIgnore) != PauseFlag.None))
        {
            return;
        }

        if (m_MessagePackQueue.Count > 0)
        {
            (m_IsMessageOpen, m_IsMessageLate) = (true, false);
            // Pauses only while the fight is undecided; once there is a result the message flag is
            // passed as off.
            SetPause(PauseFlag.Message, result == Result.None);
            DropStroke();
            UpdateTouch();
            m_View.ShowMessage(m_MessagePackQueue, m_MessageShowTime, OnCloseMessage, result == Result.Win);
        }
        else if (m_MessageFinishListener is { } listener)
        {
            // Cleared before the call, so that a listener added during it is kept for the next
            // time instead of being wiped.
            m_MessageFinishListener = null;
            listener.Call();
        }
    }

    private void OnCloseMessage()
    {
        m_IsMessageOpen = false;
        SetPause(PauseFlag.Message, false);
        UpdateTouch();
    }

    private void ListenToView()
    {
        m_MagicCharge = new MagicCharge(m_EffectWork, m_SoundWork, m_View);
        m_View.onSelectionStateChangedMagicSelector = OnSelectionStateChangedMagicSelector;
        m_View.onUseMagic = OnUseMagic;
        m_View.onSelectionStateChangedPocket = OnSelectionStateChangedPocket;
        m_View.onUseItem = OnUseItem;
        m_View.onGuard = OnGuard;
        m_View.onGuardPosition = position => m_GuardEffectWork.position = position;
        m_View.onPause = OnPauseMenu;
        m_GuardEffectWork.onStart = () => m_EffectWork.CreateEffectOfGuardStart(m_GuardEffectWork);
        m_GuardEffectWork.onFinish = OnFinishGuard;
    }

    private void OnSelectionStateChangedMagicSelector(bool open)
    {
        SetMenuPause(PauseFlag.MagicSelector, open);
        if (open)
        {
            m_View.SetMagicSelector();
            m_MagicCharge.ShowFull();
        }
        else
        {
            m_EffectWork.DestroyEffectOfMagicChargeLoop();
        }
    }

    private void OnSelectionStateChangedPocket(bool open)
    {
        SetMenuPause(PauseFlag.PocketMenu, open);
        if (open)
        {
            m_View.SetPocket();
        }
    }

    private void OnPauseMenu(bool open) => SetMenuPause(PauseFlag.PauseMenu, open);

    private void SetMenuPause(PauseFlag menu, bool open)
    {
        // The flag changes first, so that UpdateTouch runs with the new state of the menu.
        SetPause(menu, open);
        UpdateTouch();
        if (open)
        {
            m_View.HideTutorial();
        }
        else
        {
            m_View.ShowTutorial();
        }
    }

    private bool OnUseMagic(MagicWork magic, int consumeMp)
    {
        // A cost below 1 is refused, and exactly enough is enough: with 5 MP a cost of 5 passes
        // and 6 does not. A refusal changes nothing and leaves the selector open.
        if (!acceptsShot || consumeMp < 1 || playerUnit.currentMp < consumeMp)
        {
            return false;
        }

        // The kind of attack must be chosen before BeginShotPlayer starts the shot.
        playerUnit.SetAttackTypeByMagic(magic, consumeMp);
        m_View.CloseMagicSelector();
        BeginShotPlayer();
        return true;
    }

    private bool OnUseItem(ItemWork item)
    {
        if (!acceptsShot || item.pocketCount < 1)
        {
            return false;
        }

        // A battle tool needs no further check, while a plain tool must be usable by the player
        // now. Whatever else comes here is refused before the pocket is touched.
        switch (item.kind1)
        {
            case ItemKind1.BattleTool:
                playerUnit.SetAttackTypeByMagicItem(item.itemId);
                break;

            case ItemKind1.Tool when playerUnit.CanUseItem(item):
                playerUnit.SetAttackTypeByRecoveryItem(item.itemId);
                break;

            default:
                return false;
        }

        // Taken from the pocket only after the item was accepted, and not at all when the model
        // keeps items.
        if (!m_Model.keepsItems)
        {
            item.UseItemInPocket();
        }

        m_View.ClosePocket();
        BeginShotPlayer();
        return true;
    }

    /// <summary>The shield's button is held, or let go.</summary>
    private void OnGuard(bool on)
    {
        // Letting go stops the guard whatever the player's state; raising it needs a player who
        // can act and wears a shield, whose own duration is used.
        if (!on)
        {
            m_GuardEffectWork.Stop();
        }
        else if (playerUnit.canAction && m_Model.playerWork.shieldWork is { } worn)
        {
            m_GuardEffectWork.Play(worn.shield.duration);
        }
    }

    private void OnFinishGuard()
    {
        // The starting effect goes before the finishing one is made, at the last position that the
        // view reported.
        m_EffectWork.DestroyEffectOfGuardStart();
        m_EffectWork.CreateEffectOfGuardFinish(m_GuardEffectWork.position);
    }
}
