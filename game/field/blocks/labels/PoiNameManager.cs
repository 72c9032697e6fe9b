using System.Collections.Generic;
using System.Numerics;
using Engine;
using Fwk.Math;
using Kxplace;

namespace App.Field.Maps;

/// <summary>Shows the names of places on the map.</summary>
public sealed class PoiNameManager : PoiManager<PoiNameManager, PoiNameRenderer>
{
    /// <param name="idList">Gets the place's id; made when the caller has none.</param>
    /// <param name="place">The place.</param>
    /// <param name="name">What to write.</param>
    /// <param name="textSize">The letters' height.</param>
    /// <param name="textSpacing">More room after each letter.</param>
    /// <param name="textColor">As "#rrggbb"; what isn't a colour can't be seen.</param>
    public void Create(ref List<string>? idList, Place place, string name, int textSize, float textSpacing, string textColor)
    {
        if (Take(ref idList, place, out Vector2d location) is { } label)
        {
            label.Transform.LocalPosition = FindPosition(location);
            label.Initialize(name, textSize, textSpacing, textColor, location);
        }
    }

    public override int GetDeactiveBlockCapacity() => 256;

    public override string GetName() => "PoiName";

    protected override void UpdateLabel(Transform viewpoint, Quaternion heading, PoiNameRenderer label) => label.UpdateRenderer(
        CalculateAlpha((viewpoint.Position - label.Transform.Position) with { Y = 0 }),
        viewpoint,
        Environments.Environment.instance?.type == EnvironmentType.Nighttime);
}
