using System;

namespace App.General;

/// <summary>Makes more room in the player's bag. There is no server yet: nothing is bought.</summary>
public static class ItemPurchaser
{
    /// <param name="onSuccess">Takes how much the bag holds now.</param>
    /// <param name="onFailure">There is no such item, or the bag can't grow.</param>
    public static void ExpansionItemBoxUsingItem(Action<int>? onSuccess, Action? onFailure) => onFailure?.Invoke();

    /// <inheritdoc cref="ExpansionItemBoxUsingItem"/>
    public static void ExpansionItemBoxUsingWalkStone(Action<int>? onSuccess, Action? onFailure) => onFailure?.Invoke();
}
