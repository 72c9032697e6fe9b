using System;
using System.Numerics;
using Engine;

namespace App.Field.Objects;

/// <summary>Base of those who walk on the map: from where they stand to a point, in a given time, gently off and gently to a halt.</summary>
public abstract partial class RigidbodyController : Component
{
    [Authored] private Body m_Rigidbody = null!;

    /// <summary>Units a second, where no time is given.</summary>
    [Authored] private float m_MoveSpeed = 3;

    /// <summary>The share of a turn that is made in a second.</summary>
    [Authored] private float m_RotationMultiplier = 8;

    private Vector3 m_LastPosition;
    private Quaternion m_IdealRotation = Quaternion.Identity;
    private State m_State;
    private float m_Speed;
    private MoveSetting m_MoveSetting;

    private enum State
    {
        None,
        Move,
    }

    public Vector3 position
    {
        get => Transform.Position;
        set => Transform.Position = value;
    }

    public Quaternion idealRotation => m_IdealRotation;

    public bool isMoving => m_State == State.Move;

    public bool isSleeping => m_State == State.None;

    public float moveSpeed
    {
        get => m_MoveSpeed;
        set => m_MoveSpeed = value;
    }

    public float speedKPH => m_Speed;

    /// <summary>Turns to a point and walks there at its own speed.</summary>
    public void Move(Vector3 position)
    {
        CalculateIdealRotation(position);
        SetMove(position);
    }

    /// <summary>Turns to a point and is there in that time.</summary>
    public void Move(Vector3 position, float seconds)
    {
        CalculateIdealRotation(position);
        SetMove(position, seconds);
    }

    /// <summary>Turns to a point, is there in that time, and turns as told then.</summary>
    public void Move(Vector3 position, Quaternion rotation, float seconds)
    {
        CalculateIdealRotation(position);
        SetMove(position, rotation, seconds);
    }

    public void SetMove(Vector3 position) =>
        SetMove(position, m_MoveSpeed > 0 ? Vector3.Distance(Transform.Position, position) / m_MoveSpeed : 0);

    public void SetMove(Vector3 position, float seconds) => SetMove(position, m_IdealRotation, seconds);

    /// <summary>Takes the place of the way on which it is.</summary>
    public void SetMove(Vector3 position, Quaternion rotation, float seconds)
    {
        m_LastPosition = Transform.Position;
        m_MoveSetting = new MoveSetting(m_LastPosition, position - m_LastPosition, rotation, seconds);
        m_State = State.Move;
    }

    /// <summary>Turns to a point on the ground.</summary>
    public void CalculateIdealRotation(Vector3 lookAt)
    {
        Vector3 way = (lookAt - Transform.Position) with { Y = 0 };
        m_IdealRotation = way.LengthSquared() > 1e-10f ? Rotations.Look(Vector3.Normalize(way), Vector3.UnitY) : Quaternion.Identity;
    }

    public void SetIdealRotation(Quaternion rotation) => m_IdealRotation = rotation;

    /// <summary>Stands there at once.</summary>
    public void SetPositionAndRotation(Vector3 position, Quaternion rotation)
    {
        m_MoveSetting.enabled = false;
        m_IdealRotation = rotation;
        Transform.Position = position;
        Transform.Rotation = rotation;
    }

    /// <summary>The origin has moved, and the way on which it is with it.</summary>
    public void OnResetPosition(Vector3 worldShift)
    {
        m_MoveSetting.startingPosition += worldShift;
        m_LastPosition += worldShift;
        Transform.Position += worldShift;
    }

    /// <param name="ratio">0 stands, 1 has set off.</param>
    protected abstract void SetFloatForSpeed(float ratio);

    protected override void OnDisable() => m_MoveSetting.enabled = false;

    protected override void OnFixedUpdate()
    {
        float deltaTime = Time.Delta;
        if (m_State == State.Move)
        {
            bool isOver = UpdateMove(deltaTime);
            m_Speed = Vector3.Distance(m_Rigidbody.Position, m_LastPosition) / deltaTime * 3.6f;
            m_LastPosition = m_Rigidbody.Position;
            m_State = isOver ? State.None : State.Move;
        }
        else
        {
            m_Speed = 0;
        }

        if (m_Rigidbody.Rotation != m_IdealRotation)
        {
            m_Rigidbody.TurnTo(Quaternion.Slerp(m_Rigidbody.Rotation, m_IdealRotation, MathF.Min(m_RotationMultiplier * deltaTime, 1)));
        }
    }

    /// <returns>Whether it has arrived.</returns>
    private bool UpdateMove(float deltaTime)
    {
        if (!m_MoveSetting.enabled)
        {
            SetFloatForSpeed(0);
            return true;
        }

        m_MoveSetting.elapsedTime += deltaTime;
        SetFloatForSpeed(m_MoveSetting.motion);
        if (Config.rigidbodyControllerMoveEnabled)
        {
            m_Rigidbody.MoveTo(m_MoveSetting.position);
        }

        if (m_MoveSetting.elapsedTime >= m_MoveSetting.finishTime)
        {
            m_IdealRotation = m_MoveSetting.lastRotation;
            m_MoveSetting.enabled = false;
        }

        return !m_MoveSetting.enabled;
    }
}
