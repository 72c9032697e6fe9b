using System;
using App.Network.Service;
using Fwk.Core;

namespace App.Network;

/// <summary>The queue of error dialogs: shows one at a time, and its answer counts for all of its kind.</summary>
public sealed class NetworkWindow : SingletonBehaviour<NetworkWindow>
{
    /// <summary>Which dialog, and what its button does.</summary>
    public enum Type
    {
        Error = 1,
        Retry = 2,
        Warning = 3,
        Ban = 4,
        Maintenance = 5,
        AppVersion = 6,
        DataVersion = 7,
        PurchaseWalkStone = 8,
        Max = 9,
    }

    /// <summary>A dialog of the queue is open.</summary>
    public bool showWindow { get; private set; }

    /// <summary>Begins to take dialogs, when the game starts.</summary>
    public static void Create()
    {
    }

    /// <summary>Forgets all dialogs and closes the open one.</summary>
    public static new void Destroy()
    {
    }

    /// <param name="errorInfo">What the dialog tells.</param>
    /// <param name="type">Which dialog.</param>
    /// <param name="callback">Runs when a dialog of this kind is answered.</param>
    public static void Entry(BaseRequest.ErrorInfo? errorInfo, Type type, Action? callback)
    {
    }
}
