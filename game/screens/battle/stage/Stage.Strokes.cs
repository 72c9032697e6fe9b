/*
 * Turns what the finger draws into shots. ListenToFingers hooks the handlers up, and
 * ActivatePlayerAction and DeactivatePlayerAction open and close the input through UpdateTouch. A
 * circle opens the magic selector while it is being checked; a finished line goes through
 * CheckInputCollision, which records where it ran and what it met, and then begins the player's
 * shot. Even with touch enabled, a gesture counts only while acceptsGesture holds.
 */
using System.Collections.Generic;
using System.Numerics;
using App.Effect;
using App.General;
using App.Work;
using Engine;

namespace App.Sequence.Battle;

// What the player's finger draws: lines strike, a circle calls for magic.
public sealed partial class Stage
{
    /// <summary>How far before and behind the monster a stroke reaches.</summary>
    private const float kStrokeDepth = 128;

    private static readonly int LayerMaskOfBattleInputCollision = Layers.MaskOf("BattleInputCollision");

    private static readonly Dictionary<string, AttackType> GestureDictionary = new()
    {
        ["Circle0"] = AttackType.Magic,
        ["Line0"] = AttackType.Weapon,
        ["Line1"] = AttackType.Weapon,
        ["Line2"] = AttackType.Weapon,
        ["Line3"] = AttackType.Weapon,
        ["Line4"] = AttackType.Weapon,
        ["Line5"] = AttackType.Weapon,
        ["Line6"] = AttackType.Weapon,
        ["Line7"] = AttackType.Weapon,
    };

    /// <summary>
    /// Used again for each stroke to spare a new list, so it has to be cleared before a search.
    /// </summary>
    private readonly List<Collider> m_Touched = [];

    /// <summary>The last stroke went over the monster.</summary>
    private bool m_AttackInputSuccess;
    /// <summary>
    /// Which part of the monster the last searched stroke met, as CheckInputCollision found it.
    /// </summary>
    private DamageCollision m_DamageCollision;
    private Vector3 m_InputHeading;
    private Vector3 m_InputPosition;

    /// <summary>It isn't the monster's turn as soon as the shot is over.</summary>
    private bool m_InputEnable;

    /// <summary>The player may draw, unless a menu is open.</summary>
    private bool m_IsInputOpen;

    /// <summary>Who is asked whether he runs away can't win before he answers, whatever his finger still held.</summary>
    private bool acceptsShot => m_InputEnable && m_Phase == Phase.AcceptingShot && (m_PauseFlag & PauseFlag.EscapeMenu) == PauseFlag.None;

    /// <summary>
    /// Stricter than acceptsShot: GestureIgnore bars drawing but leaves acceptsShot as it is.
    /// </summary>
    private bool acceptsGesture => acceptsShot && (m_PauseFlag & PauseFlag.GestureIgnore) == PauseFlag.None;

    /// <summary>Wipes the stroke away.</summary>
    public void ResetPath() => m_TouchController?.ResetPath();

    private void ListenToFingers()
    {
        if (m_TouchController is not { } touch)
        {
            return;
        }

        touch.onFingerDown = _ => m_View.DeactivateCommand();
        touch.onFingerUp = _ => OnFingerUp();
        touch.onCustomGestureCheck = OnCustomGestureCheck;
        touch.onCustomGesture = OnCustomGesture;
        // Touch stays off until ActivatePlayerAction opens it.
        touch.SetEnabled(false);
    }

    private void ActivatePlayerAction()
    {
        m_IsInputOpen = true;
        UpdateTouch();
    }

    /// <summary>
    /// The flag falls first, because UpdateTouch at the end reads it to switch touch off.
    /// </summary>
    private void DeactivatePlayerAction()
    {
        m_IsInputOpen = false;
        m_SoundWork.StopSoundOfMagicCharge();
        m_View.DeactivateCommand();
        if (!DebugSetting.displayInputLine)
        {
            ResetPath();
        }

        UpdateTouch();
    }

    /// <summary>
    /// Both must agree: closing a menu doesn't enable touch while input is shut, and opening input
    /// doesn't while a menu is up. It has to be called again after either changes.
    /// </summary>
    private void UpdateTouch() => m_TouchController?.SetEnabled(m_IsInputOpen && (m_PauseFlag & (PauseFlag.MagicSelector | PauseFlag.PocketMenu)) == PauseFlag.None);

    private void OnFingerUp()
    {
        TouchEffect.ChangeEffect(0);
        m_View.DeactivateCommand();
        m_SoundWork.StopSoundOfMagicCharge();
    }

    private void OnCustomGestureCheck(string gesture, float matchScore)
    {
        // A sleeping or silenced player can't open the selector, and a score of zero or less is no
        // match.
        if (acceptsGesture && matchScore > 0 && GestureDictionary.GetValueOrDefault(gesture) == AttackType.Magic
            && !playerUnit.ContainsAbnormal(AbnormalFlag.Sleep | AbnormalFlag.Silence))
        {
            ResetPath();
            m_View.OpenMagicSelector();
        }
    }

    private void OnCustomGesture(string gesture, List<Vector2> points)
    {
        // TryGetValue keeps an unknown gesture out, which would otherwise pass on the default
        // attack type.
        if (acceptsGesture && GestureDictionary.TryGetValue(gesture, out AttackType type) && type == AttackType.Weapon)
        {
            // Has to come before BeginShotPlayer, which wipes the stroke away. The result is kept
            // and not tested here: a line that meets nothing still begins a shot.
            m_AttackInputSuccess = CheckInputCollision(points);
            playerUnit.SetAttackTypeByWeapon();
            BeginShotPlayer();
        }
    }

    /// <summary>Looks for what lies under a stroke, from its first point to its last: as wide as a finger, and as deep as the street.</summary>
    private bool CheckInputCollision(List<Vector2> points)
    {
        // Without a point, the first and last ones read below would throw.
        if (points.Count == 0 || m_TouchController is not { } touch || MainCamera.instance is not { } mainCamera)
        {
            return false;
        }

        m_InputHeading = touch.GetWorldPosition(points[^1]) - touch.GetWorldPosition(points[0]);
        // The middle of the straight line between the ends: from (0, 0) to (4, 2), heading is (4,
        // 2) and position (2, 1).
        m_InputPosition = touch.GetWorldPosition(points[0]) + (m_InputHeading / 2);

        Vector2 from = points[0];
        Vector2 to = points[0];
        foreach (Vector2 point in points)
        {
            (from, to) = (Vector2.Min(from, point), Vector2.Max(to, point));
        }

        // The box knows no direction, so its corners are swapped to run the way the finger did.
        // From (9, 2) to (3, 8) the box is (3, 2) to (9, 8); swapping X gives (9, 2) to (3, 8).
        // Otherwise the search would follow the other diagonal.
        if (points[^1].X < points[0].X)
        {
            (from.X, to.X) = (to.X, from.X);
        }

        if (points[^1].Y < points[0].Y)
        {
            (from.Y, to.Y) = (to.Y, from.Y);
        }

        // Both corners are set at the same distance from the camera, so the way between them has
        // no depth of its own.
        Vector3 begin = mainCamera.cacheCamera.ScreenToWorld(new Vector3(from, monsterData.distanceCvE));
        Vector3 way = mainCamera.cacheCamera.ScreenToWorld(new Vector3(to, monsterData.distanceCvE)) - begin;
        m_Touched.Clear();
        // The way serves as the up direction, so the box's Y side lies along the stroke and its
        // depth along the camera's view.
        EngineHost.Current.Colliders.FindInBox(
            begin + (way / 2),
            new Vector3(1, way.Length(), kStrokeDepth),
            Rotations.Look(mainCamera.cacheTransform.Forward, way),
            LayerMaskOfBattleInputCollision,
            m_Touched);
        // A stroke across both parts counts as Up, since that is looked for first.
        m_DamageCollision = m_Touched.Exists(static place => place.Name == "DAMAGE_UP") ? DamageCollision.Up
            : m_Touched.Exists(static place => place.Name == "DAMAGE_DOWN") ? DamageCollision.Down
            : DamageCollision.None;
        // Any collider on the layer makes it a hit, even one that is neither of the two named
        // parts.
        return m_Touched.Count > 0;
    }
}
