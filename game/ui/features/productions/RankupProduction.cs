/*
 * Writes the player's rank, or 0 without a player, into the animation's number and leaves timing
 * and ending to the base.
 */
using System;
using System.Globalization;
using App.Work;
using Engine;

namespace App.UI;

/// <summary>Celebrates a new rank.</summary>
public sealed class RankupProduction : Production
{
    public static void Show(Action? onFinish) => Load<RankupProduction>(nameof(RankupProduction), production => production.Setup(onFinish, "ME_RANK_UP"));

    protected override void OnCreate()
    {
        // Makes the animation that Find searches.
        base.OnCreate();
        Find<Text>("Number").Content = (GameWork.instance?.playerWork?.rank ?? 0).ToString(CultureInfo.InvariantCulture);
    }
}
