/*
 * Reduces a component's alignment to its horizontal side, by which converters choose their
 * padding.
 */
namespace App.UI.TextTagInternal;

public enum TextAlignment
{
    LEFT = 0,
    MIDDLE = 1,
    RIGHT = 2,
}
