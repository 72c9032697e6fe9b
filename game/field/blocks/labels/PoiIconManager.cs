using System.Collections.Generic;
using System.Numerics;
using Engine;
using Fwk.Math;
using Kxplace;

namespace App.Field.Maps;

/// <summary>Shows the signs of places on the map.</summary>
public sealed class PoiIconManager : PoiManager<PoiIconManager, PoiIconRenderer>
{
    /// <param name="idList">Gets the place's id; made when the caller has none.</param>
    /// <param name="place">The place.</param>
    /// <param name="iconIndex">Which picture.</param>
    /// <param name="scale">Half the sign's width.</param>
    /// <param name="height">Over the ground.</param>
    /// <param name="attitude">A <see cref="PoiIconRenderer.Attitude"/>.</param>
    public void Create(ref List<string>? idList, Place place, int iconIndex, float scale, float height, int attitude)
    {
        if (Take(ref idList, place, out Vector2d location) is { } icon)
        {
            icon.Transform.LocalPosition = FindPosition(location) with { Y = height };
            icon.Initialize(iconIndex, scale, (PoiIconRenderer.Attitude)attitude, location);
        }
    }

    public override int GetDeactiveBlockCapacity() => 16;

    public override string GetName() => "PoiIcon";

    protected override void UpdateLabel(Transform viewpoint, Quaternion heading, PoiIconRenderer label) =>
        label.UpdateRenderer(CalculateAlpha(viewpoint.Position - label.Transform.Position), viewpoint.Rotation, heading);
}
