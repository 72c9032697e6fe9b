using System;
using System.Collections.Generic;

namespace App.Sequence.MagicCustomization;

/// <summary>Brings the types of magic into the order of the list, learned or not. What it doesn't know comes last.</summary>
public sealed class MagicStatusWorkComparer : IComparer<MagicStatusWork>
{
    /// <summary>Fire, cold, thunder, soil, wind, explosion, dark, light.</summary>
    private static readonly int[] s_Order = [10000501, 10000502, 10000503, 10000505, 10000506, 10000507, 10000504, 10000508];

    public int Compare(MagicStatusWork? x, MagicStatusWork? y) => GetPriority(x!).CompareTo(GetPriority(y!));

    private static (int Place, int Type) GetPriority(MagicStatusWork work)
    {
        int type = work.magicWork.magicTypeId;
        int place = Array.IndexOf(s_Order, type);
        return (place < 0 ? s_Order.Length : place, type);
    }
}
