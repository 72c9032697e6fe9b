namespace Fwk.Graphics.UI.Animation;

/// <summary>What a group does with the direction of its tweens.</summary>
public enum Direction
{
    Natural = 0,
    Forward = 1,
    Backward = 2,
    Reverse = 3,
}
