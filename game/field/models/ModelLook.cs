using System.Numerics;

namespace App.Field.Models;

/// <summary>All that a body is made from: one that waits serves whoever wants exactly the same.</summary>
/// <param name="modelId">The template's name.</param>
/// <param name="actionId">The file of its actions; empty for what has none.</param>
/// <param name="shadowScale">Across and along.</param>
/// <param name="touchCollider">Makes what is clicked.</param>
/// <param name="visibleCollider">Makes what others meet.</param>
public sealed record ModelLook(
    int modelId, string actionId, Vector2 shadowScale, ITouchColliderGenerator? touchCollider = null, IVisibleColliderGenerator? visibleCollider = null)
{
    public static ModelLook None { get; } = new(0, "", Vector2.One);
}
