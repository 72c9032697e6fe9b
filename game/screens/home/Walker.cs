/*
 * Moves a figure in a straight line between map positions and passes its place, rotation and speed
 * on to the player's character, if there is one. Move sets the two ends and the duration of a leg,
 * and OnUpdate works out the point between them. A reset of the map's origin shifts the running
 * leg as a whole.
 */
using System;
using System.Numerics;
using App.Field;
using App.Field.Objects;
using App.Work;
using Engine;

namespace App.Sequence.Home;

/// <summary>Leads the player's character over the map, or stands in for it: goes from each position to the next in the time between them.</summary>
public sealed class Walker : Component
{
    private Animator m_Animator = null!;
    private Vector3 m_From;
    private Vector3 m_To;
    private float m_Elapsed;
    private float m_Seconds;
    private CharacterObjectController? m_Character;

    /// <summary>
    /// Starts from where the figure stands now, so a call in the middle of a leg causes no jump.
    /// </summary>
    public void Move(Vector3 position, float seconds)
    {
        (m_From, m_To, m_Elapsed, m_Seconds) = (Transform.Position, position, 0, seconds);
        // There is no direction to look in when both points are the same.
        if (position != m_From)
        {
            Transform.LookAt(position);
        }
    }

    protected override void OnCreate() => m_Animator = GetComponent<Animator>()!;

    protected override void OnStart()
    {
        MapLocationObserver.AddListenerOfReset(OnResetPosition);
        m_Character = CharacterObjectManager.instance?.Get(GameWork.instance?.playerWork?.uniqId ?? "");
        // The walker's own body shows only when no character was found to lead.
        foreach (Renderer body in GameObject.GetComponentsInChildren<Renderer>())
        {
            body.Enabled = m_Character is null;
        }
    }

    protected override void OnUpdate()
    {
        m_Elapsed += Time.Delta;
        // After 3 of 4 seconds the share is 0.75. A duration of zero gives 1 at once, which also
        // avoids dividing by zero.
        float share = m_Seconds > 0 ? Math.Min(m_Elapsed / m_Seconds, 1) : 1;
        Transform.Position = Vector3.Lerp(m_From, m_To, share);
        m_Animator.SetNumber("Speed", share < 1 ? 1 : 0);
        m_Character?.Place(Transform.Position, Transform.Rotation, share < 1 ? 1 : 0);
    }

    protected override void OnDestroy() => MapLocationObserver.RemoveListenerOfReset(OnResetPosition);

    private void OnResetPosition(Vector3 worldShift)
    {
        // Both ends and the present position move alike, so the share walked stays valid and a
        // Move before the next update starts from the right place.
        m_From += worldShift;
        m_To += worldShift;
        Transform.Position += worldShift;
    }
}
