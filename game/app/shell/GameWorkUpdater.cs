using System;

namespace App.General;

/// <summary>Refreshes the game state from the server. There is none yet: each refresh succeeds at once and changes nothing.</summary>
public static class GameWorkUpdater
{
    /// <summary>False when nothing was sent because no battle was chosen.</summary>
    public static bool BattleStart(Action onSuccess, Action onFailure) => false;

    public static void GetPlayerPackage(Action onSuccess, Action onFailure) => onSuccess();

    public static void PutPlayer(Action onSuccess, Action onFailure) => onSuccess();

    public static void GetExpansionItemBoxItem(Action onSuccess, Action onFailure) => onSuccess();

    public static void GetPlayer(Action onSuccess, Action onFailure) => onSuccess();

    public static void GetSkins(Action onSuccess, Action onFailure) => onSuccess();
}
