using Engine;

namespace App.UI.TextTagInternal;

/// <summary>What the layout around a text means for its lines.</summary>
internal static class TextLayout
{
    /// <summary>Whether the text's box follows its content, so that breaking lines by the box's width makes no sense.</summary>
    public static bool IsControlledText(Text textComponent) =>
        textComponent.Transform.Parent?.GameObject is { } parent
        && parent.GetComponent<SizeFitter>() is { FitsWidth: true }
        && parent.GetComponent<Group>() is { ControlsWidth: true };
}
