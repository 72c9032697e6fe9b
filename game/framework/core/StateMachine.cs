using System;
using System.Collections.Generic;

namespace Fwk.Core;

/// <summary>Steps its owner through named phases, each with an action for entering, for every update and for leaving.</summary>
public sealed class StateMachine<T>
    where T : notnull
{
    private readonly Dictionary<T, State> mStateTable = [];
    private State? mCurrentState;

    /// <summary>The key set last; the default value until then.</summary>
    public T? currentState { get; set; }

    public void Add(T key, Action? enterAct = null, Action? updateAct = null, Action? exitAct = null) =>
        mStateTable.Add(key, new State(enterAct, updateAct, exitAct));

    /// <summary>Leaves the current state and enters another, or the same anew. Called from within an action, it runs at once.</summary>
    public void SetState(T key)
    {
        mCurrentState?.Exit();
        mCurrentState = mStateTable[key];
        currentState = key;
        mCurrentState.Enter();
    }

    public void Update() => mCurrentState?.Update();

    /// <summary>Forgets all states without leaving the current one.</summary>
    public void Clear()
    {
        mStateTable.Clear();
        mCurrentState = null;
    }

    private sealed class State(Action? enterAct, Action? updateAct, Action? exitAct)
    {
        public void Enter() => enterAct.Call();

        public void Update() => updateAct.Call();

        public void Exit() => exitAct.Call();
    }
}
