using System;
using System.Collections.Generic;
using System.Linq;
using Engine;

namespace Fwk.Math;

/// <summary>A choice in which some are likelier than others.</summary>
public static class RandomPickup
{
    public interface Item
    {
        int rate { get; }
    }

    /// <summary>The place of one of the rates, each as likely as it is large; their number when none is above 0.</summary>
    public static int GetRandomIndex(IReadOnlyList<int> rates)
    {
        int rest = EngineHost.Current.Random.Range(0, rates.Sum());
        int i = 0;
        while (i < rates.Count && rest >= rates[i])
        {
            rest -= rates[i++];
        }

        return i;
    }

    public static int GetRandomIndex(Item[] rates) => GetRandomIndex(Array.ConvertAll(rates, static item => item.rate));
}
