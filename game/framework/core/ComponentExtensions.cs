/*
 * Builds routines that wait, either for a time or for a frame in which game time moves, and then
 * call back once. The forms with arguments wrap callback and arguments in a closure and pass it to
 * the form without arguments, so the waiting is written only once for each kind. Calling one of
 * these methods merely creates the routine; no waiting begins until it is run. An absent callback
 * is allowed, because DelegateExtensions.Call skips it.
 */
using System;
using System.Collections;
using Engine;

namespace Fwk.Core;

/// <summary>Delayed calls as routines, for the caller to start on a component. One that is stopped earlier never calls.</summary>
public static class ComponentExtensions
{
    /// <summary>Waits in game time; even 0 seconds end on a later frame.</summary>
    public static IEnumerator CallAfterWaitForSeconds(this Component component, float seconds, Action? callback)
    {
        yield return Wait.Seconds(seconds);
        callback.Call();
    }

    /// <summary>
    /// The closure keeps the argument as it was passed here; an object changed during the wait is
    /// seen changed by the callback.
    /// </summary>
    public static IEnumerator CallAfterWaitForSeconds<T>(this Component component, float seconds, Action<T>? callback, T arg) =>
        component.CallAfterWaitForSeconds(seconds, () => callback.Call(arg));

    public static IEnumerator CallAfterWaitForSeconds<T1, T2>(this Component component, float seconds, Action<T1, T2>? callback, T1 arg1, T2 arg2) =>
        component.CallAfterWaitForSeconds(seconds, () => callback.Call(arg1, arg2));

    public static IEnumerator CallAfterWaitForSeconds<T1, T2, T3>(
        this Component component, float seconds, Action<T1, T2, T3>? callback, T1 arg1, T2 arg2, T3 arg3) =>
        component.CallAfterWaitForSeconds(seconds, () => callback.Call(arg1, arg2, arg3));

    public static IEnumerator CallAfterWaitForSeconds<T1, T2, T3, T4>(
        this Component component, float seconds, Action<T1, T2, T3, T4>? callback, T1 arg1, T2 arg2, T3 arg3, T4 arg4) =>
        component.CallAfterWaitForSeconds(seconds, () => callback.Call(arg1, arg2, arg3, arg4));

    /// <summary>Waits for the next fixed step, which doesn't come while game time stands still.</summary>
    public static IEnumerator CallAfterWaitForFixedUpdate(this Component component, Action? callback)
    {
        // Read when the routine first runs, not when it is created, so a routine started late
        // still waits for a frame after its start.
        int frame = Time.Frame;
        // Both conditions must hold in the same frame: started in frame 50, it passes over frame
        // 51 if Delta is 0 there, and goes on in frame 52 if Delta is 0.02.
        yield return Wait.Until(() => Time.Frame > frame && Time.Delta > 0);
        callback.Call();
    }

    public static IEnumerator CallAfterWaitForFixedUpdate<T>(this Component component, Action<T>? callback, T arg) =>
        component.CallAfterWaitForFixedUpdate(() => callback.Call(arg));

    public static IEnumerator CallAfterWaitForFixedUpdate<T1, T2>(this Component component, Action<T1, T2>? callback, T1 arg1, T2 arg2) =>
        component.CallAfterWaitForFixedUpdate(() => callback.Call(arg1, arg2));

    public static IEnumerator CallAfterWaitForFixedUpdate<T1, T2, T3>(
        this Component component, Action<T1, T2, T3>? callback, T1 arg1, T2 arg2, T3 arg3) =>
        component.CallAfterWaitForFixedUpdate(() => callback.Call(arg1, arg2, arg3));

    public static IEnumerator CallAfterWaitForFixedUpdate<T1, T2, T3, T4>(
        this Component component, Action<T1, T2, T3, T4>? callback, T1 arg1, T2 arg2, T3 arg3, T4 arg4) =>
        component.CallAfterWaitForFixedUpdate(() => callback.Call(arg1, arg2, arg3, arg4));
}
