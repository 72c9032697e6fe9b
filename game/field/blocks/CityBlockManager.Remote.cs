/*
 * Opens and closes single blocks from afar against payment, and switches all loaded blocks into
 * and out of the mode for it. A request starts only for a loaded block that isn't connecting; it
 * raises that flag, then hands CityBlockUpdater the payment and two callbacks. An answer goes on
 * to OnStateChangedSuccessTap, and a lack of means to the shortage handler for opening or closing.
 * The callbacks are static and reach the manager through instance.
 */
using System.Numerics;
using App.Network.Entity.BlockState;
using App.UI;

namespace App.Field.Maps;

// Blocks are opened from afar, next to one that is open or linked to one, and closed again; both has its price.
public sealed partial class CityBlockManager
{
    private readonly RemoteReach m_RemoteReach;
    private bool m_RemoteMode;
    private bool m_RemoteViwe;

    /// <summary>Opens a block where it was touched.</summary>
    public void RemoteState(string uniqId, bool useWalkStone)
    {
        // The pattern fails for null too, so a block that isn't loaded or already has a request
        // under way is passed over in silence, without a callback.
        if (Find(uniqId) is { connecting: false } block)
        {
            RemoteState(block, useWalkStone);
        }
    }

    /// <summary>Opens a block although the ground was touched.</summary>
    /// <param name="uniqId">The block.</param>
    /// <param name="position">Where.</param>
    /// <param name="useWalkStone">Walk stones pay for it, or else points.</param>
    public void RemoteState(string uniqId, Vector3 position, bool useWalkStone)
    {
        if (Find(uniqId) is { connecting: false } block)
        {
            // This must come before the request, which sends the place made from clickedPosition.
            // IsTapped also goes by it, so the block then counts as touched.
            block.clickedPosition = position;
            block.popupPosition = block.position;
            RemoteState(block, useWalkStone);
        }
    }

    /// <summary>Closes a block again.</summary>
    public void ResetState(string uniqId, bool useWalkStone)
    {
        if (Find(uniqId) is { connecting: false } block)
        {
            // Raised before the request, so that another call to open or close the same block is
            // dropped meanwhile.
            block.connecting = true;
            CityBlockUpdater.ResetState(uniqId, GetPayment(useWalkStone), static answer => OnStateChangedSuccessTap(answer, null), OnResetShortageVmp);
        }
    }

    /// <summary>
    /// Zero is also the answer for a block that isn't loaded, so it doesn't prove that opening
    /// costs nothing.
    /// </summary>
    public int GetRemoteRequiredVmp(string uniqId) => Find(uniqId)?.remoteRequiredVmp ?? 0;

    public long GetRemoteRequiredWalkStone(string uniqId) => Find(uniqId)?.remoteRequiredWalkStone ?? 0;

    public int GetResetRequiredVmp(string uniqId) => Find(uniqId)?.resetRequiredVmp ?? 0;

    public long GetResetRequiredWalkStone(string uniqId) => Find(uniqId)?.resetRequiredWalkStone ?? 0;

    /// <summary>Blocks are opened from afar: those shine that can be.</summary>
    public void SetRemoteMode(bool value)
    {
        m_RemoteMode = value;
        foreach (Work work in m_WorkDictionary.Values)
        {
            work.block.SetRemoteModeParameters(value);
        }

        // Blocks are only marked here; the next OnUpdate picks their light anew. Leaving the mode
        // needs this as well, or they would keep the remote colour.
        m_SelectedUniqIdsRefresh.UnionWith(m_WorkDictionary.Keys);
    }

    /// <summary>Blocks that lie out of reach lose their colours.</summary>
    public void SetRemoteView(bool value)
    {
        m_RemoteViwe = value;
        foreach (Work work in m_WorkDictionary.Values)
        {
            work.block.SetRemoteView(value);
        }
    }

    private static ConsumptionType GetPayment(bool useWalkStone) => useWalkStone ? ConsumptionType.walk_stone : ConsumptionType.vmp;

    private static void OnRemoteShortageVmp(string uniqId, bool walkStone)
    {
        OnStateChangedFailure(uniqId);
        // Listeners hear of it only after OnStateChangedFailure has run for the block; walkStone
        // tells which payment fell short.
        instance?.m_OnFailureRemote?.Invoke(uniqId, walkStone);
        if (walkStone)
        {
            InformationLogManager.instance?.AddRemoteShortageWalkStone();
        }
        else
        {
            InformationLogManager.instance?.AddRemoteShortageVmp();
        }
    }

    private static void OnResetShortageVmp(string uniqId, bool walkStone)
    {
        OnStateChangedFailure(uniqId);
        instance?.m_OnFailureReset?.Invoke(uniqId, walkStone);
        if (walkStone)
        {
            InformationLogManager.instance?.AddResetShortageWalkStone();
        }
        else
        {
            InformationLogManager.instance?.AddResetShortageVmp();
        }
    }

    private static void RemoteState(CityBlock block, bool useWalkStone)
    {
        block.connecting = true;
        block.SetBoundaryParameters();
        CityBlockUpdater.RemoteState(
            block.uniqId,
            Convert.WorldPositionToLocation(MapLocationObserver.instance!.centerLocation, block.clickedPosition),
            GetPayment(useWalkStone),
            static answer => OnStateChangedSuccessTap(answer, answer.blockBonus),
            OnRemoteShortageVmp);
    }

    /// <summary>
    /// Vacant and Fantastic are passed on as true, every other state number as false.
    /// </summary>
    private void OnNeighboringState(State state) => m_RemoteReach.OnState(state.blockId, state.stateNumber is StateNumber.Vacant or StateNumber.Fantastic);
}
