using System;
using System.Numerics;
using Engine;
using Fwk.Core;

namespace App.Field.Timeline;

/// <summary>Lets a rank boss appear. It shows nothing yet.</summary>
public static class RankBossAppearance
{
    /// <param name="position">Where the player has set him free.</param>
    /// <param name="onFinish">Runs at the end.</param>
    public static void Show(Vector3 position, Action? onFinish) => EngineHost.Current.Post(() => onFinish.Call());
}
