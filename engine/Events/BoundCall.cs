using System;
using System.Reflection;

namespace Engine;

/// <summary>An operation that a template has bound to an event. It takes the event's values, a constant, or nothing.</summary>
internal sealed class BoundCall(EngineObject target, MethodInfo operation, object? constant = null)
{
    private Delegate? m_Handler;

    public EngineObject Target { get; } = target;

    public MethodInfo Operation { get; } = operation;

    private bool TakesValues => constant is null && Operation.GetParameters().Length > 0;

    /// <summary>The same call of another object, as copies need it.</summary>
    public BoundCall On(EngineObject other) => other == Target ? this : new BoundCall(other, Operation, constant);

    public Action AsAction() => (Action)(m_Handler ??= MakeAction());

    public Action<T> AsAction<T>() => As<Action<T>>(static plain => _ => plain());

    public Action<T1, T2> AsAction<T1, T2>() => As<Action<T1, T2>>(static plain => (_, _) => plain());

    public Action<T1, T2, T3> AsAction<T1, T2, T3>() => As<Action<T1, T2, T3>>(static plain => (_, _, _) => plain());

    /// <param name="ignoreValues">Makes a handler of the event out of one that takes nothing.</param>
    private TDelegate As<TDelegate>(Func<Action, TDelegate> ignoreValues)
        where TDelegate : Delegate =>
        (TDelegate)(m_Handler ??= TakesValues ? Operation.CreateDelegate<TDelegate>(Target) : ignoreValues(MakeAction()));

    private Action MakeAction() => constant is null
        ? Operation.CreateDelegate<Action>(Target)
        : () => Operation.Invoke(Target, BindingFlags.DoNotWrapExceptions, null, [constant], null);
}
