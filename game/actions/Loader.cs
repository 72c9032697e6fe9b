using System;
using System.Collections;
using Fwk.Core;

namespace App.ActionData;

/// <summary>Reads files of actions. There are none yet.</summary>
public static class Loader
{
    /// <summary>The steps of a load, for the caller to run; it ends with nothing when the file is missing.</summary>
    public static IEnumerator AnalyzeBinaryAsync(string filename, Action<ContentEntity?>? onFinish)
    {
        yield return null;
        onFinish.Call(null);
    }
}
