/*
 * Right-aligns a block by filling the free room before each line with spaces.
 */
namespace App.UI.TextTagInternal;

/// <summary>Aligns a block to the right.</summary>
internal sealed class RTConverter : BaseTexTagConverter
{
    protected override bool CanConvert(TextProperty textProperty) => textProperty.alignment != TextAlignment.RIGHT;

    /// <summary>
    /// Rounded down so that the spaces don't exceed the room: 50 with spaces of 8 gives 6.
    /// </summary>
    protected override int GetSpaces(TextProperty textProperty, float room) => (int)(room / textProperty.spaceWidth);
}
