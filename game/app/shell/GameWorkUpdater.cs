using System;

namespace App.General;

/// <summary>Refreshes the game state from the server. There is none yet: each refresh succeeds at once and changes nothing.</summary>
/// <remarks>Who gives no failure callback is never told of a failure: the player is, by a dialog that tries again or returns to the title.</remarks>
public static class GameWorkUpdater
{
    /// <summary>False when nothing was sent because no battle was chosen.</summary>
    public static bool BattleStart(Action? onSuccess, Action? onFailure) => false;

    public static void GetPlayerPackage(Action? onSuccess, Action? onFailure) => onSuccess?.Invoke();

    public static void PutPlayer(Action? onSuccess, Action? onFailure) => onSuccess?.Invoke();

    public static void GetPlayer(Action? onSuccess, Action? onFailure) => onSuccess?.Invoke();

    public static void CreatePlayer(string playerName, int skinId, Action<string>? onSuccess, Action? onFailure) => onSuccess?.Invoke("");

    public static void GetAbnormal(Action? onSuccess = null) => onSuccess?.Invoke();

    public static void GetBadgeCount(Action? onSuccess = null) => onSuccess?.Invoke();

    public static void GetBlockBonuses(Action? onSuccess = null) => onSuccess?.Invoke();

    public static void GetExpansionItemBoxItem(Action? onSuccess = null) => onSuccess?.Invoke();

    public static void GetRevivalItem(Action? onSuccess = null) => onSuccess?.Invoke();

    public static void GetMagics(Action? onSuccess = null) => onSuccess?.Invoke();

    public static void GetSkins(Action? onSuccess = null) => onSuccess?.Invoke();

    public static void GetWalkStone(Action? onSuccess = null) => onSuccess?.Invoke();

    public static void GetTreasureBoxSlot(Action? onSuccess = null) => onSuccess?.Invoke();

    /// <param name="onSuccess">Takes the points that the player has now, and those that walking has added.</param>
    public static void PostSpeed(Action<int, int>? onSuccess) => onSuccess?.Invoke(0, 0);
}
