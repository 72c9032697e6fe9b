using System.Collections.Generic;
using System.Numerics;
using App.General;
using Engine;

namespace App.Sequence.Battle;

/// <summary>The player's last stroke, and what it went over.</summary>
internal sealed class Stroke
{
    /// <summary>How far before and behind the monster it reaches.</summary>
    private const float Depth = 128;

    private static readonly int LayerMaskOfBattleInputCollision = Layers.MaskOf("BattleInputCollision");

    private readonly List<Collider> m_Touched = [];

    /// <summary>It went over the monster.</summary>
    public bool isHit { get; private set; }

    public Stage.DamageCollision damageCollision { get; private set; }

    public Vector3 heading { get; private set; }

    public Vector3 position { get; private set; }

    /// <summary>Looks for what lies under it, from its first point to its last: as wide as a finger, and as deep as the street.</summary>
    /// <param name="points">On the screen.</param>
    /// <param name="touch">Knows where in the street they are.</param>
    /// <param name="distance">From the camera to the monster.</param>
    public void Trace(List<Vector2> points, TouchController? touch, float distance)
    {
        isHit = false;
        if (points.Count == 0 || touch is null || MainCamera.instance is not { } mainCamera)
        {
            return;
        }

        heading = touch.GetWorldPosition(points[^1]) - touch.GetWorldPosition(points[0]);
        position = touch.GetWorldPosition(points[0]) + (heading / 2);

        Vector2 from = points[0];
        Vector2 to = points[0];
        foreach (Vector2 point in points)
        {
            (from, to) = (Vector2.Min(from, point), Vector2.Max(to, point));
        }

        if (points[^1].X < points[0].X)
        {
            (from.X, to.X) = (to.X, from.X);
        }

        if (points[^1].Y < points[0].Y)
        {
            (from.Y, to.Y) = (to.Y, from.Y);
        }

        Vector3 begin = mainCamera.cacheCamera.ScreenToWorld(new Vector3(from, distance));
        Vector3 way = mainCamera.cacheCamera.ScreenToWorld(new Vector3(to, distance)) - begin;
        m_Touched.Clear();
        EngineHost.Current.Colliders.FindInBox(
            begin + (way / 2),
            new Vector3(1, way.Length(), Depth),
            Rotations.Look(mainCamera.cacheTransform.Forward, way),
            LayerMaskOfBattleInputCollision,
            m_Touched);
        damageCollision = m_Touched.Exists(static place => place.Name == "DAMAGE_UP") ? Stage.DamageCollision.Up
            : m_Touched.Exists(static place => place.Name == "DAMAGE_DOWN") ? Stage.DamageCollision.Down
            : Stage.DamageCollision.None;
        isHit = m_Touched.Count > 0;
    }
}
