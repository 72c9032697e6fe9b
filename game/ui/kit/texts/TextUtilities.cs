using System.Globalization;
using Engine;

namespace Fwk.Graphics.UI;

/// <summary>Writes a number into a text only when it has changed; the caller keeps the one that shows.</summary>
public static class TextUtilities
{
    public static void SetText(Text text, ref int dst, int src, string format = "D")
    {
        if (src != dst)
        {
            dst = src;
            text.Content = src.ToString(format, CultureInfo.InvariantCulture);
        }
    }

    public static void SetText(Text text, ref long dst, long src, string format = "D")
    {
        if (src != dst)
        {
            dst = src;
            text.Content = src.ToString(format, CultureInfo.InvariantCulture);
        }
    }

    /// <summary>Shows another value than the one that decides whether to write.</summary>
    public static void SetText(Text text, ref long dst, long src, float calcValue, string format)
    {
        if (src != dst)
        {
            dst = src;
            text.Content = calcValue.ToString(format, CultureInfo.InvariantCulture);
        }
    }
}
