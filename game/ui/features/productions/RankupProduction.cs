using System;

namespace App.UI;

/// <summary>Celebrates a new rank.</summary>
public sealed class RankupProduction : Production
{
    public static void Show(Action? onFinish) => Load<RankupProduction>(nameof(RankupProduction), production => production.Setup(onFinish, "ME_RANK_UP"));
}
