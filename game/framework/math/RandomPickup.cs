using System.Linq;
using Engine;

namespace Fwk.Math;

/// <summary>A choice in which some are likelier than others.</summary>
public static class RandomPickup
{
    /// <summary>The place of one of the rates, each as likely as it is large; their number when none is above 0.</summary>
    public static int GetRandomIndex(int[] rates)
    {
        int rest = EngineHost.Current.Random.Range(0, rates.Sum());
        int i = 0;
        while (i < rates.Length && rest >= rates[i])
        {
            rest -= rates[i++];
        }

        return i;
    }
}
