using System;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>A component's place in the list of each step of a frame, or -1.</summary>
[InlineArray(Length)]
internal struct FrameSlots
{
    public const int Length = (int)Callback.Quit + 1;

    private int m_First;

    public static FrameSlots None
    {
        get
        {
            FrameSlots slots = default;
            ((Span<int>)slots).Fill(-1);
            return slots;
        }
    }
}
