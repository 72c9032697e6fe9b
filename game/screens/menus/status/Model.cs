using System;
using App.Network.Entity.Player;
using App.Network.Service.My;
using App.Work;
using Engine;
using Fwk.Core;

namespace App.Sequence.PlayerStatus;

/// <summary>The player, and his new names.</summary>
public sealed class Model : Component
{
    private const sbyte Sex = 1;

    public bool ready { get; private set; }

    public PlayerWork playerWork { get; private set; } = null!;

    public void Setup()
    {
        playerWork = GameWork.instance!.playerWork!;
        ready = true;
    }

    /// <param name="name">The new name.</param>
    /// <param name="onSuccess">The player has it.</param>
    /// <param name="onFailure">The server doesn't take it.</param>
    public void ChangeName(string name, Action? onSuccess, Action? onFailure) => new MyPlayer().Put(
        new PlayerUpdating { id = playerWork.uniqId, name = name, skinId = playerWork.skinWork?.skinId ?? 0, sex = Sex },
        answer =>
        {
            playerWork.SetName(answer.player?.name ?? name);
            onSuccess.Call();
        },
        onFailure);
}
