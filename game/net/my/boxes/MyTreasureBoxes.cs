using System;
using App.Network.Entity.TreasureBox;
using App.Network.Entity.TreasureBoxSlot;

namespace App.Network.Service.My;

/// <summary>The player's treasure boxes.</summary>
public sealed class MyTreasureBoxes() : MyRequest("/my/treasureBoxes")
{
    /// <summary>Why a box wasn't opened.</summary>
    public enum OpenPostErrorStatus
    {
        None = 0,

        /// <summary>The box is gone.</summary>
        ExtinctionTreasureBox = 1,

        /// <summary>The player lacks the keys or the walk stones.</summary>
        NotRequiredItem = 2,
    }

    /// <summary>Why a box wasn't moved.</summary>
    public enum MoveErrorStatus
    {
        None = 0,

        /// <summary>The box is gone.</summary>
        ExtinctionTreasureBox = 1,
    }

    public void OpenPost(
        string playerTreasureBoxId, TreasureBoxOpening treasureBoxOpening, Action<OpenedTreasureBox>? onSuccess, Action<OpenPostErrorStatus>? onFailure)
    {
        Begin(Escape(playerTreasureBoxId) + "/open");
        PostJson(treasureBoxOpening, Data(onSuccess), Claim(onFailure, GetOpenError));
    }

    /// <summary>Thaws a frozen box. A player who can't pay ends at the title: look at the price first.</summary>
    public void UnfreezePost(string playerTreasureBoxId, TreasureBoxUnfreezing treasureBoxUnfreezing, Action<UnfreezedTreasureBox>? onSuccess)
    {
        Begin(Escape(playerTreasureBoxId) + "/unfreeze");
        PostJson(treasureBoxUnfreezing, Data(onSuccess), null);
    }

    /// <summary>Brings a box into a thawed slot.</summary>
    public void Move(string playerTreasureBoxId, Action<TreasureBoxSlotMoveResult>? onSuccess, Action<MoveErrorStatus>? onFailure)
    {
        Begin(Escape(playerTreasureBoxId) + "/move");
        PostJson(NoBody, Data(onSuccess), Claim(onFailure, GetMoveError));
    }

    private static OpenPostErrorStatus? GetOpenError(ErrorInfo error) => (error.status, error.code) switch
    {
        (NetworkError.STATUS_INTERNAL_SERVER_ERROR, NetworkError.INTERNAL_SERVER_ERROR) => OpenPostErrorStatus.ExtinctionTreasureBox,
        (NetworkError.STATUS_BAD_REQUEST, NetworkError.BAD_REQUEST_TREASURE_BOX_OPEN) => OpenPostErrorStatus.NotRequiredItem,
        _ => null,
    };

    private static MoveErrorStatus? GetMoveError(ErrorInfo error) =>
        error is { status: NetworkError.STATUS_BAD_REQUEST, code: NetworkError.BAD_REQUEST } ? MoveErrorStatus.ExtinctionTreasureBox : null;
}
