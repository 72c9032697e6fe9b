using System;
using System.Collections.Generic;
using App.Network.Entity.Battle;
using App.Network.Entity.Responses;
using Fwk.Core;

namespace App.Network.Service.My;

/// <summary>What battles against monsters and those against rank bosses have in common: how they start, end, and go on.</summary>
public abstract class BattleRequest<TStarting, TWinResult, TEndResult, TContinueResult, TResumeResult>(string path) : MyRequest(path)
    where TStarting : class
    where TWinResult : class
    where TEndResult : class
    where TContinueResult : class
    where TResumeResult : struct
{
    /// <param name="starting">Against whom.</param>
    /// <param name="onSuccess">Takes the battle.</param>
    /// <param name="onFailure">The monster is gone.</param>
    public void Post(TStarting starting, Action<Battle>? onSuccess, Action? onFailure)
    {
        Begin();
        PostJson(starting, Data(onSuccess), Claim(onFailure, IsMonsterGone));
    }

    public void WinPost(string battleId, WinningWithTapLocation winningWithTapLocation, Action<TWinResult>? onSuccess)
    {
        BeginEnd(battleId, "win");
        PostJson(winningWithTapLocation, Data(onSuccess), null);
    }

    public void LosePost(string battleId, Losing losing, Action<TEndResult>? onSuccess)
    {
        BeginEnd(battleId, "lose");
        PostJson(losing, Data(onSuccess), null);
    }

    /// <summary>The player has run away.</summary>
    public void EscapePlayer(string battleId, Escaping escaping, Action<TEndResult>? onSuccess)
    {
        BeginEnd(battleId, "escapePlayer");
        PostJson(escaping, Data(onSuccess), null);
    }

    /// <summary>Goes on with a lost battle.</summary>
    /// <param name="battleId">The battle.</param>
    /// <param name="continuing">How it stands, and what pays for it.</param>
    /// <param name="onSuccess">Takes how it goes on.</param>
    /// <param name="onFailure">The player can't pay.</param>
    public void Continue(string battleId, Continuing continuing, Action<TContinueResult>? onSuccess, Action? onFailure)
    {
        BeginEnd(battleId, "continue");
        PostJson(
            continuing,
            Data(onSuccess),
            Claim(onFailure, error => error is { status: NetworkError.STATUS_BAD_REQUEST, code: NetworkError.BAD_REQUEST_NOT_ENOUGH_POINTS }));
    }

    /// <summary>Asks for a battle that was cut off.</summary>
    /// <param name="onSuccess">Takes the battle, or nothing when there is none.</param>
    public void Resume(Action<TResumeResult?>? onSuccess)
    {
        Begin("resume");
        GetJson<ResourceDataOptional<TResumeResult>>(
            answer =>
            {
                bool isNone = EqualityComparer<TResumeResult>.Default.Equals(answer.data, default);
                onSuccess.Call(isNone ? null : answer.data);
                Done();
            },
            null);
    }

    private protected void BeginEnd(string battleId, string end) => Begin($"{Escape(battleId)}/{end}");

    private static bool IsMonsterGone(ErrorInfo error) =>
        error is { status: NetworkError.STATUS_BAD_REQUEST, code: NetworkError.BAD_REQUEST_BATTLE_ENCOUNT }
            or { status: NetworkError.STATUS_NOT_FOUND, code: NetworkError.NOT_FOUND_BATTLE_ENCOUNT };
}
