using System.Collections.Generic;
using System.Numerics;
using Engine;
using Fwk.Math;
using Kxplace;

namespace App.Field.Maps;

/// <summary>Shows the names of places on the map. Where two would lie on each other, the nearer one shows.</summary>
public sealed class PoiNameManager : PoiManager<PoiNameManager, PoiNameRenderer>
{
    private readonly List<PoiNameRenderer> m_Seen = new(64);
    private readonly List<Rect> m_Taken = new(64);

    /// <param name="idList">Gets the place's id; made when the caller has none.</param>
    /// <param name="place">The place.</param>
    /// <param name="name">What to write.</param>
    /// <param name="textSize">The letters' height.</param>
    /// <param name="textSpacing">More room after each letter.</param>
    /// <param name="textColor">As "#rrggbb"; what isn't a colour can't be seen.</param>
    /// <param name="isFix">It lies on the ground, north up, however the camera turns.</param>
    public void Create(ref List<string>? idList, Place place, string name, int textSize, float textSpacing, string textColor, bool isFix)
    {
        if (Take(ref idList, place, out Vector2d location) is { } label)
        {
            label.Transform.LocalPosition = FindPosition(location);
            label.Initialize(name, textSize, textSpacing, textColor, isFix, location);
        }
    }

    public override int GetDeactiveBlockCapacity() => 256;

    public override string GetName() => "PoiName";

    protected override void OnLateUpdate()
    {
        base.OnLateUpdate();
        m_Seen.Sort(static (one, other) => one.distance.CompareTo(other.distance));
        foreach (PoiNameRenderer label in m_Seen)
        {
            bool isFree = IsFree(label.room);
            label.MakeRoom(isFree, Time.Delta);
            if (isFree)
            {
                m_Taken.Add(label.room);
            }
        }

        m_Seen.Clear();
        m_Taken.Clear();
    }

    protected override void UpdateLabel(Transform viewpoint, Quaternion heading, PoiNameRenderer label)
    {
        label.UpdateRenderer(
            CalculateAlpha((viewpoint.Position - label.Transform.Position) with { Y = 0 }),
            viewpoint,
            Environments.Environment.instance?.type == EnvironmentType.Nighttime);
        if (label.distance > 0)
        {
            m_Seen.Add(label);
        }
    }

    private bool IsFree(Rect room)
    {
        foreach (Rect taken in m_Taken)
        {
            if (taken.Overlaps(room))
            {
                return false;
            }
        }

        return true;
    }
}
