using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>One of the state machines of an animator: which state it is in, and what it shows of it.</summary>
internal sealed class AnimatorLayer
{
    /// <summary>So many states can pass in one step; more of them run in a circle without taking time.</summary>
    private const int MostSteps = 32;

    private readonly Animator m_Animator;
    private readonly List<AnimatorState> m_States = [];
    private ClipPlayer m_Current;
    private ClipPlayer m_Before;
    private float m_Fade;
    private float m_Faded;

    public AnimatorLayer(Animator animator, AnimatorController controller, string name)
    {
        m_Animator = animator;
        m_Current = new ClipPlayer(animator, controller);
        m_Before = new ClipPlayer(animator, controller);
        foreach (AnimatorState state in controller.States)
        {
            if (state.Layer == name)
            {
                m_States.Add(state);
            }
        }

        State = m_States[0];
        Restart();
    }

    public AnimatorState State { get; private set; }

    /// <summary>Seconds since the state began; more than its length while it repeats.</summary>
    public float Time { get; private set; }

    /// <summary>Of the state; 0 for one without a clip.</summary>
    public float Length => State.Clips.Length == 0 ? 0 : m_Current.Length;

    /// <summary>Back to the first state, without a fade.</summary>
    public void Restart()
    {
        m_Current.Stop();
        Enter(m_States[0]);
        m_Fade = 0;
    }

    public AnimatorState? Find(string name)
    {
        foreach (AnimatorState state in m_States)
        {
            if (state.Name == name)
            {
                return state;
            }
        }

        return null;
    }

    /// <summary>Starts what a trigger starts here, if anything.</summary>
    public void Start(string trigger)
    {
        foreach (AnimatorState state in m_States)
        {
            if (state.Trigger == trigger)
            {
                Enter(state);
                return;
            }
        }
    }

    public void Enter(AnimatorState state, float share = 0)
    {
        State = state;
        Time = 0;
        m_Animator.OnEntered(state);

        // One without a clip goes on with what is showing.
        if (state.Clips.Length > 0)
        {
            (m_Before, m_Current) = (m_Current, m_Before);
            (m_Fade, m_Faded) = (m_Before.IsEmpty ? 0 : state.Fade, 0);
            m_Current.Start(state, share);
            Time = share * m_Current.Length;
        }
    }

    /// <summary>Goes on by a time, through as many states as it takes, and notes the calls that it passes.</summary>
    public void Advance(float seconds, List<ClipCall> passed)
    {
        for (int i = 0; i < MostSteps; i++)
        {
            if (FindNext() is { } next)
            {
                Enter(next);
            }

            bool endsHere = State.Then is not null && State.Condition is null;
            float left = Length - Time;
            bool ends = endsHere && seconds >= left;
            float step = ends ? MathF.Max(left, 0) : seconds;
            Time += step;
            m_Faded += step;
            m_Current.Advance(step, passed);
            if (!ends)
            {
                return;
            }

            seconds -= step;
            Enter(Find(State.Then!) ?? m_States[0]);
        }
    }

    /// <summary>Puts what this layer shows over what the layers below it do.</summary>
    public Vector4 Sample(int target, TargetBinding binding, Vector4 below)
    {
        Vector4 value = m_Current.Sample(target, binding, below);
        return m_Faded < m_Fade ? binding.Mix(m_Before.Sample(target, binding, below), value, m_Faded / m_Fade) : value;
    }

    /// <summary>Another state whose condition asks for it, or what follows when this one's no longer holds.</summary>
    private AnimatorState? FindNext()
    {
        bool isOver = State.Condition is { } own && !m_Animator.Holds(own);
        if (!isOver && State != m_States[0])
        {
            return null;
        }

        foreach (AnimatorState state in m_States)
        {
            if (state != State && state is { Trigger: null, Condition: { } condition } && m_Animator.Holds(condition))
            {
                return state;
            }
        }

        AnimatorState? then = isOver ? Find(State.Then ?? "") ?? m_States[0] : null;
        return then == State ? null : then;
    }
}
