using System;
using Fwk.Core;

namespace App.General;

/// <summary>Asks the player whether the downloaded data shall be cleared. There is nothing to clear yet: the answer is no.</summary>
public static class ClearingDataCache
{
    public static void Execute(Action<bool>? onFinish) => onFinish.Call(false);
}
