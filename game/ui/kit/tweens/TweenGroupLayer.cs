using System;

namespace Fwk.Graphics.UI.Animation;

/// <summary>The layers by which groups find their tweens: they meet when they share one.</summary>
[Flags]
public enum TweenGroupLayer
{
    Layer_0 = 1 << 0,
    Layer_1 = 1 << 1,
    Layer_2 = 1 << 2,
    Layer_3 = 1 << 3,
    Layer_4 = 1 << 4,
    Layer_5 = 1 << 5,
    Layer_6 = 1 << 6,
    Layer_7 = 1 << 7,
    Layer_8 = 1 << 8,
    Layer_9 = 1 << 9,
    Layer_10 = 1 << 10,
    Layer_11 = 1 << 11,
    Layer_12 = 1 << 12,
    Layer_13 = 1 << 13,
    Layer_14 = 1 << 14,
    Layer_15 = 1 << 15,
}
