/*
 * Lets callers invoke a delegate without checking it for null first. This works on a null receiver
 * because extension methods are static calls. Exceptions from the callback reach the caller.
 */
using System;

namespace Fwk.Core;

/// <summary>Calls a callback that may be absent; the forms with a result give the fallback then.</summary>
public static class DelegateExtensions
{
    public static void Call(this Action? self) => self?.Invoke();

    public static void Call<T>(this Action<T>? self, T arg) => self?.Invoke(arg);

    public static void Call<T1, T2>(this Action<T1, T2>? self, T1 arg1, T2 arg2) => self?.Invoke(arg1, arg2);

    public static void Call<T1, T2, T3>(this Action<T1, T2, T3>? self, T1 arg1, T2 arg2, T3 arg3) => self?.Invoke(arg1, arg2, arg3);

    public static void Call<T1, T2, T3, T4>(this Action<T1, T2, T3, T4>? self, T1 arg1, T2 arg2, T3 arg3, T4 arg4) =>
        self?.Invoke(arg1, arg2, arg3, arg4);

    /// <summary>
    /// The fallback is used only when the delegate itself is absent; a null that the callback
    /// returns is passed on as it is.
    /// </summary>
    public static TResult Call<TResult>(this Func<TResult>? self, TResult result) => self is null ? result : self();

    /// <summary>
    /// The last argument is the fallback: Call(5, -1) gives -1 without a callback, otherwise
    /// whatever the callback makes of 5.
    /// </summary>
    public static TResult Call<T, TResult>(this Func<T, TResult>? self, T arg, TResult result) => self is null ? result : self(arg);

    public static TResult Call<T1, T2, TResult>(this Func<T1, T2, TResult>? self, T1 arg1, T2 arg2, TResult result) =>
        self is null ? result : self(arg1, arg2);

    public static TResult Call<T1, T2, T3, TResult>(this Func<T1, T2, T3, TResult>? self, T1 arg1, T2 arg2, T3 arg3, TResult result) =>
        self is null ? result : self(arg1, arg2, arg3);

    public static TResult Call<T1, T2, T3, T4, TResult>(this Func<T1, T2, T3, T4, TResult>? self, T1 arg1, T2 arg2, T3 arg3, T4 arg4, TResult result) =>
        self is null ? result : self(arg1, arg2, arg3, arg4);
}
