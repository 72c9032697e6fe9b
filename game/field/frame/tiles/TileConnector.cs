using System;
using System.Collections;
using App.Network.Service;
using Engine;
using Fwk.Network;

namespace App.Field.Networks;

/// <summary>Fetches one tile at a time. An answer that comes when another is wanted, or none, is dropped.</summary>
public abstract class TileConnector<TTile>(Component owner)
    where TTile : class
{
    private Routine? m_Routine;

    /// <param name="isInDomesticArea">Which servers know the tile.</param>
    /// <param name="coordinate">The tile.</param>
    /// <param name="onFinish">Gets it, or nothing when it is empty.</param>
    /// <param name="fDelaySec">Seconds until it is asked for.</param>
    public void Initialize(bool isInDomesticArea, TileCoord coordinate, Action<TTile?> onFinish, float fDelaySec = 0)
    {
        Disconnect();
        m_Routine = owner.StartRoutine(Run(isInDomesticArea, coordinate, onFinish, fDelaySec));
    }

    /// <summary>Stops fetching.</summary>
    public void Disconnect()
    {
        m_Routine?.Stop();
        m_Routine = null;
    }

    /// <summary>Sends a request of its own.</summary>
    protected abstract BaseRequest Request(bool isInDomesticArea, TileCoord coordinate, Action<TTile?> onSuccess);

    /// <summary>False while the answer has to wait.</summary>
    protected virtual bool TakeTurn(TTile? tile) => true;

    /// <summary>Nobody wants the answer any more.</summary>
    protected virtual void Drop(TTile tile)
    {
    }

    private IEnumerator Run(bool isInDomesticArea, TileCoord coordinate, Action<TTile?> onFinish, float fDelaySec)
    {
        if (fDelaySec > 0)
        {
            yield return Wait.Seconds(fDelaySec);
        }

        // On a slow line, whoever walks or zooms on would else wait for all that he has left behind.
        while (ConnectionManager.instance is { isParallelBusy: true })
        {
            yield return null;
        }

        TTile? tile = null;
        bool isTaken = false;
        try
        {
            BaseRequest request = Request(isInDomesticArea, coordinate, answer => tile = answer);
            while (!request.done || !TakeTurn(tile))
            {
                yield return null;
            }

            isTaken = true;
            onFinish(tile);
        }
        finally
        {
            if (!isTaken && tile is not null)
            {
                Drop(tile);
            }
        }
    }
}
