using System;
using Engine;
using Fwk.Core;

namespace App.General;

/// <summary>Ends purchases that were broken off. There are none yet.</summary>
public static class PurchaseUtilities
{
    /// <summary>Hands in every purchase that was paid for and not received.</summary>
    public static void RestoreTransactions(Component component, Action? onFinish) => onFinish.Call();
}
