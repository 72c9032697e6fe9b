using System;
using System.Collections.Generic;
using System.Linq;
using Engine;

namespace Fwk.Math;

/// <summary>The same choice as <see cref="RandomPickup"/>, by rates that need not be whole.</summary>
public static class RandomPickupF
{
    public interface Item
    {
        float rate { get; }
    }

    /// <summary>The place of one of the rates, each as likely as it is large; their number when none is above 0.</summary>
    public static int GetRandomIndex(IReadOnlyList<float> rates)
    {
        float rest = EngineHost.Current.Random.Range(0, rates.Sum());
        int last = rates.Count;
        for (int i = 0; i < rates.Count; i++)
        {
            if (rates[i] > 0)
            {
                last = i;
                if (rest < rates[i])
                {
                    break;
                }
            }

            rest -= rates[i];
        }

        // The draw may be all of them together.
        return last;
    }

    public static int GetRandomIndex(Item[] rates) => GetRandomIndex(Array.ConvertAll(rates, static item => item.rate));
}
