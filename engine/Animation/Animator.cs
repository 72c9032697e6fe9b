using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>Moves the nodes below its object by the clips of a controller, as parameters and triggers tell it.</summary>
public sealed class Animator : Component
{
    [Authored] private AnimatorController? m_Controller;
    [Authored] private float m_Speed = 1;

    private readonly Dictionary<string, float> m_Numbers = new(StringComparer.Ordinal);
    private readonly List<string> m_Triggers = new(4);
    private (List<ClipCall> Passed, List<AnimatorState> Entered) m_Due = (new(4), new(4));
    private (List<ClipCall> Passed, List<AnimatorState> Entered)? m_Spare = (new(4), new(4));
    private ClipPose? m_Pose;
    private AnimatorLayer[] m_Layers = [];
    private TargetBinding?[] m_Bindings = [];
    private bool m_MustRestart;

    public AnimatorController? Controller => m_Controller;

    /// <summary>1 is as written, 0 stands still.</summary>
    public float Speed { get => m_Speed; set => m_Speed = value; }

    /// <summary>It has a controller and was switched on before, so that it is in a state.</summary>
    public bool IsReady => m_Layers.Length > 0;

    /// <summary>The state of the first layer.</summary>
    public string StateName => IsReady ? m_Layers[0].State.Name : "";

    /// <summary>How often the state of the first layer has run since it began: 0.5 is half way.</summary>
    public float StateProgress => IsReady && m_Layers[0].Length > 0 ? m_Layers[0].Time / m_Layers[0].Length : 0;

    /// <summary>Raised with a state's name after the evaluation in which any layer has come to it.</summary>
    public Event<string> StateEntered { get; } = new();

    public float GetNumber(string parameter) => m_Numbers.GetValueOrDefault(parameter);

    public void SetNumber(string parameter, float value) => m_Numbers[parameter] = value;

    public void SetFlag(string parameter, bool value) => SetNumber(parameter, value ? 1 : 0);

    /// <summary>Forgets all numbers and flags.</summary>
    public void ResetNumbers() => m_Numbers.Clear();

    /// <summary>Starts what waits for it with the next evaluation; one that no state knows does nothing.</summary>
    public void SetTrigger(string name)
    {
        m_Triggers.Remove(name);
        m_Triggers.Add(name);
    }

    public void ResetTrigger(string name) => m_Triggers.Remove(name);

    /// <summary>Goes to a state of any layer at once, from the start or from a share of its length on.</summary>
    public void Play(string state, float share = 0)
    {
        foreach (AnimatorLayer layer in m_Layers)
        {
            if (layer.Find(state) is { } found)
            {
                layer.Enter(found, share);
            }
        }
    }

    /// <summary>Goes on by a time and shows it; the calls of clips come after that.</summary>
    public void Evaluate(float seconds)
    {
        if (!IsReady)
        {
            return;
        }

        foreach (string trigger in m_Triggers)
        {
            foreach (AnimatorLayer layer in m_Layers)
            {
                layer.Start(trigger);
            }
        }

        m_Triggers.Clear();
        foreach (AnimatorLayer layer in m_Layers)
        {
            layer.Advance(seconds, m_Due.Passed);
        }

        for (int i = 0; i < m_Bindings.Length; i++)
        {
            if (m_Bindings[i] is { } binding)
            {
                Vector4 value = binding.Rest;
                foreach (AnimatorLayer layer in m_Layers)
                {
                    value = layer.Sample(i, binding, value);
                }

                binding.Write(value);
            }
        }

        if (m_Due.Passed.Count > 0 || m_Due.Entered.Count > 0)
        {
            MakeCalls();
        }
    }

    /// <summary>
    /// Shows a mixture of moments of two clips: a share of 0 is the first alone, of 1 the second. Only while it is switched off do its states not
    /// show over that.
    /// </summary>
    public void Show(AnimationClip first, float firstTime, AnimationClip second, float secondTime, float share)
    {
        if (IsReady)
        {
            m_Pose ??= new ClipPose(m_Controller!, Transform, m_Bindings);
            m_Pose.Show(first, firstTime, second, secondTime, share);
        }
    }

    internal void OnEntered(AnimatorState state) => m_Due.Entered.Add(state);

    internal bool Holds(Condition condition) => condition.Holds(GetNumber(condition.Parameter));

    protected override void OnEnable()
    {
        if (m_Controller is null)
        {
            return;
        }

        if (!IsReady)
        {
            m_Layers = Array.ConvertAll(m_Controller.Layers, name => new AnimatorLayer(this, m_Controller, name));
            m_Bindings = Array.ConvertAll(m_Controller.Targets, target => TargetBinding.Create(target, Transform));
        }
        else if (m_MustRestart)
        {
            Array.ForEach(m_Layers, layer => layer.Restart());
        }

        m_MustRestart = false;
    }

    protected override void OnDisable()
    {
        // Switched off by itself it only stands still; with its object it begins anew.
        if (!GameObject.IsActive)
        {
            m_MustRestart = true;
            m_Triggers.Clear();
        }
    }

    protected internal override void OnAnimate() => Evaluate(Time.Delta * m_Speed);

    private void MakeCalls()
    {
        // A handler may evaluate again, which gathers elsewhere.
        (List<ClipCall> passed, List<AnimatorState> entered) = m_Due;
        (m_Due, m_Spare) = (m_Spare ?? ([], []), null);
        for (int i = 0; i < entered.Count && !IsDestroyed; i++)
        {
            StateEntered.Invoke(entered[i].Name);
        }

        foreach (ClipCall call in passed)
        {
            if (!IsDestroyed && call.Bind(Transform) is { } bound)
            {
                Guard.Call(bound.AsAction(), bound.Target);
            }
        }

        passed.Clear();
        entered.Clear();
        m_Spare = (passed, entered);
    }
}
