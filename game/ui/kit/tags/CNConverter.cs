/*
 * Centres a block by padding each line with spaces worth half of its free room, on the side where
 * the component's own alignment holds it.
 */
using System;

namespace App.UI.TextTagInternal;

/// <summary>Centres a block.</summary>
internal sealed class CNConverter : BaseTexTagConverter
{
    protected override bool CanConvert(TextProperty textProperty) => textProperty.alignment != TextAlignment.MIDDLE;

    protected override int GetSpaces(TextProperty textProperty, float room)
    {
        // Room 50 with spaces of 8 gives 3.125, so 3.
        int spaces = (int)MathF.Round(room * 0.5f / textProperty.spaceWidth, MidpointRounding.AwayFromZero);
        // A right-aligned line has to be pushed from behind, hence the minus.
        return textProperty.alignment == TextAlignment.RIGHT ? -spaces : spaces;
    }
}
