namespace Engine;

internal static class AlignExtensions
{
    /// <summary>How much of the free room lies before it: on the left for axis 0, above for axis 1.</summary>
    public static float GetShare(this TextAlign align, int axis) => (axis, align) switch
    {
        (0, TextAlign.Left or TextAlign.TopLeft or TextAlign.BottomLeft) => 0,
        (0, TextAlign.Right or TextAlign.TopRight or TextAlign.BottomRight) => 1,
        (1, TextAlign.Top or TextAlign.TopLeft or TextAlign.TopRight) => 0,
        (1, TextAlign.Bottom or TextAlign.BottomLeft or TextAlign.BottomRight) => 1,
        _ => 0.5f,
    };
}
