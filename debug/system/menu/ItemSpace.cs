/*
 * Leaves a gap by lowering the position, without any object.
 */
using System.Numerics;

namespace Fwk.DebugSystem.DebugMenu;

public sealed class ItemSpace(float space) : MenuItem
{
    public override void Operate(ref Vector2 anchoredPosition) => anchoredPosition.Y -= space;
}
