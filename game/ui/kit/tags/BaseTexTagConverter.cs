using System.Collections.Generic;
using System.Linq;

namespace App.UI.TextTagInternal;

/// <summary>Moves the lines of a block by spaces, because a component has one alignment for all of its text.</summary>
internal abstract class BaseTexTagConverter
{
    /// <summary>Plain spaces at the end of a line don't count when it is aligned.</summary>
    private const char NoBreakSpace = '\u00A0';

    public string Convert(TextProperty textProperty, string contentText) =>
        CanConvert(textProperty) ? string.Join('\n', contentText.Split('\n').Select(line => ConvertLine(textProperty, line))) : contentText;

    /// <summary>False where the component itself aligns the block as wanted.</summary>
    protected abstract bool CanConvert(TextProperty textProperty);

    /// <summary>How many spaces go before (positive) or after (negative) a line that leaves some room.</summary>
    protected abstract int GetSpaces(TextProperty textProperty, float room);

    private string ConvertLine(TextProperty textProperty, string line)
    {
        List<MarkedText.Mark> tags = [];
        string bare = MarkedText.Remove(line, MarkedText.RichText, tags);
        float room = textProperty.rectWidth - textProperty.GetTextWidth(bare);
        if (room <= 0 || textProperty.spaceWidth == 0)
        {
            return line;
        }

        int spaces = GetSpaces(textProperty, room);
        return spaces >= 0
            ? MarkedText.Restore(new string(' ', spaces) + bare, spaces, tags)
            : MarkedText.Restore(bare + new string(NoBreakSpace, -spaces), 0, tags);
    }
}
