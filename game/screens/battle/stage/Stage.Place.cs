/*
 * Sets the scene for a fight on the map and clears it afterwards. MakeRoom turns the root along
 * the line from the character to the monster, places the stands and the camera by the monster's
 * data, and hides what is in the way; GiveRoomBack brings back the weather and the other boss and
 * returns the monster to idling. Load is a coroutine that waits for the assets, creates the
 * virtual nodes to which effects attach, loads the effects and sets up both action players. It
 * ends by setting either ready or error.
 */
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
using Engine;
using Fwk.Core;
using DayAndNight = App.Field.Environments.Environment;

namespace App.Sequence.Battle;

// Where the fight is: both sides face each other on the map, and what stands in their way is hidden until it is over.
public sealed partial class Stage
{
    /// <summary>Effects were made for a monster that is seen from so far away: farther off, they would be crumbs.</summary>
    private const float kUsualDistance = 45;

    /// <summary>How much wider than its shadow the place under a monster is.</summary>
    private const float kRoomAround = 2.4f;

    [Authored] private Transform m_TransformRoot = null!;
    [Authored] private Transform m_TransformPlayerStand = null!;
    [Authored] private Transform m_TransformMonsterStand = null!;
    [Authored] private Transform m_Arena = null!;

    /// <summary>At what the monster aims.</summary>
    [Authored] private Transform m_TransformMonsterAttackTarget = null!;

    /// <summary>How much room each side gets.</summary>
    [Authored] private float m_DeactivateCircleRadius;

    /// <summary>
    /// Holds only the objects created here. The dictionary also names transforms that belong to
    /// others, such as the monster's body, and DestroyVirtualNodes must not destroy those.
    /// </summary>
    private readonly List<GameObject> m_VirtualNodeList = new(4);
    private readonly Dictionary<string, Transform> m_VirtualNodeDictionary = new(8);

    private MonsterData monsterData => m_Model.monsterWork.data;

    /// <summary>The boss whom the player will meet next, unless it is he who fights.</summary>
    private string? otherBoss => RankBossMonsterEncounter.instance?.rankBossMonsterSortWork?.monsterUniqId is { } boss && boss != m_MonsterUniqId ? boss : null;

    private void MakeRoom()
    {
        MonsterObjectManager.instance?.SetBattleMode(m_MonsterUniqId, true);
        MonsterObjectManager.instance?.SetEffectVisible(m_MonsterUniqId, false);
        // Without a monster the scene is set at the map's origin.
        Vector3 position = monster?.Transform.Position ?? Vector3.Zero;
        m_TransformRoot.LocalPosition = position;
        // Height is dropped so that the root turns but doesn't tilt. With the character at (0, 0,
        // 0) and the monster at (0, 5, 10), the direction is (0, 0, 10). The player's stand, at
        // negative Z, then lies on the side from which the character came.
        m_TransformRoot.LocalRotation = Rotations.Look((position - (character?.Transform.Position ?? position)) with { Y = 0 }, Vector3.UnitY);
        m_TransformPlayerStand.LocalPosition = new Vector3(0, 0, -monsterData.distancePvE);
        // The shadow's radius decides until the circle's radius caps it: with a cap of 20, a
        // shadow of 5 gives 12, and one of 10 would give 24 but gets 20.
        float room = float.Min(monsterData.shadowRadiusX * kRoomAround, m_DeactivateCircleRadius);
        m_Arena.LocalScale = new Vector3(room, 1, room);

        Vector3 angles = m_TransformRoot.LocalEulerAngles;
        Vector3 viewpoint = new(0, monsterData.height, -monsterData.distanceCvE);
        // The root and the stands must be in place by now, because the camera and the monster are
        // set by world positions.
        m_Camera.Setup(monsterStandPosition, new Vector2(angles.X, angles.Y), viewpoint, new Vector2(monsterData.degree, 0), monsterData.fieldOfView);
        // The character's position was read above, for the root's rotation, before this.
        character?.Deactivate();
        monster?.SetPositionAndRotation(monsterStandPosition, Rotations.Look(m_TransformPlayerStand.Position - monsterStandPosition, Vector3.UnitY));

        // Two circles are cleared, one around each stand; the monster's id goes along with both.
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
        DayAndNight.instance?.ActivateEffect();
        if (otherBoss is { } boss)
        {
            MonsterObjectManager.instance?.SetVisible(boss);
        }

        MonsterObjectManager.instance?.SetBattleMode(m_MonsterUniqId, false);
        MonsterObjectManager.instance?.SetEffectVisible(m_MonsterUniqId, true);
        // Lifts a pause that the fight may have left on the monster before it is told to idle.
        monster?.SetPause(false);
        monster?.SetTrigger("Idle");
    }

    private IEnumerator Load()
    {
        // The patterns let a missing monster or resident object pass: only one that exists and
        // isn't ready holds up the wait. What is missing is caught by the check below and ends in
        // an error instead of an endless wait.
        yield return Wait.Until(() => EffectWork.ready && monster is not { isReady: false } && ResidentObject.instance is not { isLoadingPlayerActionData: true });
        if (monster is not { } target || target.GetActionDataContent() is not { } monsterActions
            || ResidentObject.instance?.playerActionDataContent is not { } playerActions)
        {
            error = true;
            yield break;
        }

        m_MonsterShake.target = target.GetViewTransform();
        CreateVirtualNodes(target.Transform);
        // Set by the callback and polled by the wait, so it also works if the effects are loaded
        // at once.
        bool isLoaded = false;
        EffectManager.LoadEffect([.. monsterActions.GetEffectNames(), .. playerActions.GetEffectNames()], () => isLoaded = true);
        yield return Wait.Until(() => isLoaded);
        m_MonsterActionPlayer.Setup(monsterActions, new MonsterActionReceiver(this));
        m_PlayerActionPlayer.Setup(playerActions, new PlayerActionReceiver(this));
        // Last, since both players must have their actions and receivers before anyone relies on
        // it.
        ready = true;
    }

    private void CreateVirtualNodes(Transform body)
    {
        m_VirtualNodeDictionary[VirtualNodeNameOfCamera] = m_TransformMonsterAttackTarget;
        // Without a touch controller or a screen centre, this name has no entry.
        if (m_TouchController?.GetScreenCenter() is { } screen)
        {
            m_VirtualNodeDictionary[IScreenplay.VirtualNodeNameOfScreen] = screen;
        }

        m_VirtualNodeDictionary[VirtualNodeNameOfBottom] = CreateVirtualNode(body, "refBtm", Vector3.Zero, true);
        m_VirtualNodeDictionary[VirtualNodeNameOfMiddle] = CreateVirtualNode(body, "refMid", Vector3.Zero, false);
        // Raised by the monster's own refTopY from the part, or from the body if there is no such
        // part.
        m_VirtualNodeDictionary[VirtualNodeNameOfTop] = CreateVirtualNode(body, "refTop", new Vector3(0, monsterData.refTopY, 0), false);
        m_VirtualNodeDictionary[VirtualNodeNameOfRoot] = body;
    }

    /// <param name="body">Has the part.</param>
    /// <param name="name">Of the part; the body itself when it has none.</param>
    /// <param name="offset">From there.</param>
    /// <param name="isGrounded">On the ground below it.</param>
    private Transform CreateVirtualNode(Transform body, string name, Vector3 offset, bool isGrounded)
    {
        VirtualNodeTransform node = new GameObject("VirtualNode-" + name).AddComponent<VirtualNodeTransform>();
        node.target = body.MatchRecursively(name, StringSeparator) ?? body;
        (node.lookAt, node.offset, node.isGrounded) = (MainCamera.instance?.cacheTransform, offset, isGrounded);
        // Grows with the camera's distance but never shrinks: at 90 the scale is 90 / 45 = 2, and
        // at 30 it stays 1.
        node.Transform.LocalScale = new Vector3(float.Max(monsterData.distanceCvE / kUsualDistance, 1));
        m_VirtualNodeList.Add(node.GameObject);
        return node.Transform;
    }

    private void DestroyVirtualNodes()
    {
        m_VirtualNodeList.ForEach(static node => node.Destroy());
        m_VirtualNodeList.Clear();
        // Emptied along with the list, so that no name leads to a destroyed node.
        m_VirtualNodeDictionary.Clear();
    }
}
