using System;
using System.Collections.Generic;
using App.Network.Entity.BlockState;
using App.Network.Service.Block;
using Fwk.Core;
using Fwk.Math;

namespace App.Field.Maps;

/// <summary>Asks the server for the states of city blocks, and has it change them.</summary>
public static class CityBlockUpdater
{
    /// <param name="blockIds">128 at most.</param>
    /// <param name="onSuccess">Gets each state.</param>
    /// <param name="onFinish">Called after the last.</param>
    public static void GetStates(List<string> blockIds, Action<StateResponse> onSuccess, Action? onFinish) => new States().Get(blockIds, states =>
    {
        Array.ForEach(states, onSuccess);
        onFinish.Call();
    });

    public static void Visited(string blockId, Action<StateChangingResponse> onSuccess, Action<string> onFailure) =>
        new StatesVisit().Put(new StateUpdating { blockId = blockId }, onSuccess, () => onFailure(blockId));

    /// <param name="blockIds">The blocks around the point.</param>
    /// <param name="location">Its latitude and longitude.</param>
    /// <param name="onSuccess">Gets the new states, and what came of them.</param>
    /// <param name="onFailure">Gets the blocks; nothing has changed.</param>
    public static void Tap(string[] blockIds, Vector2d location, Action<StateChangingsResponse> onSuccess, Action<string[]> onFailure) => new StatesTap().Put(
        new StateUpdatingsWithTapLocation { lat = location.x, lng = location.y, blockIds = blockIds }, onSuccess, () => onFailure(blockIds));

    /// <param name="blockId">The block.</param>
    /// <param name="location">Latitude and longitude of the point that was touched.</param>
    /// <param name="consumptionType">What pays for it.</param>
    /// <param name="onSuccess">Gets the new state, and what came of it.</param>
    /// <param name="onShortage">Gets the block, and whether it is walk stones that are missing.</param>
    public static void RemoteState(
        string blockId, Vector2d location, ConsumptionType consumptionType, Action<StateChangingWithBlockBonusResponse> onSuccess, Action<string, bool> onShortage) =>
        new StatesRemote().Put(
            new StateUpdatingWithOtherParams { blockId = blockId, lat = location.x, lng = location.y, consumptionType = consumptionType },
            onSuccess,
            isWalkStone => onShortage(blockId, isWalkStone));

    /// <inheritdoc cref="RemoteState"/>
    public static void ResetState(
        string blockId, ConsumptionType consumptionType, Action<StateChangingResponse> onSuccess, Action<string, bool> onShortage) =>
        new StatesReset().Put(
            new StateUpdatingWithConsumptionType { blockId = blockId, consumptionType = consumptionType },
            onSuccess,
            isWalkStone => onShortage(blockId, isWalkStone));
}
