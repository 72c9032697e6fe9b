using System.Collections.Generic;
using System.Globalization;
using System.Numerics;
using App.General;
using Engine;
using Fwk.Math;
using Kxplace;

namespace App.Field.Maps;

/// <summary>Base of those who label places on the map. A place that lies in several tiles has one label, which fades out far from the camera.</summary>
/// <typeparam name="T1">The manager itself.</typeparam>
/// <typeparam name="T2">Its labels.</typeparam>
public abstract class PoiManager<T1, T2> : BlockManager<T1, T2>
    where T1 : PoiManager<T1, T2>
    where T2 : Component, IBlock, IPoiRenderer
{
    private const float DistanceLimitMax = 600;
    private const float DistanceLimitMin = 400;
    private const float DistanceLimitMax2 = DistanceLimitMax * DistanceLimitMax;
    private const float DistanceLimitMin2 = DistanceLimitMin * DistanceLimitMin;

    private readonly Dictionary<string, Work> m_WorkDictionary = new(256);
    private bool m_Visible = true;
    private bool m_IsDrawn;

    /// <summary>Gives back all that the list names, and empties it.</summary>
    public static void DestroyIfInstanceExists(ref List<string>? idList) => instance?.Destroy(ref idList);

    /// <inheritdoc cref="DestroyIfInstanceExists"/>
    public void Destroy(ref List<string>? idList)
    {
        foreach (string id in idList ?? [])
        {
            if (m_WorkDictionary.TryGetValue(id, out Work? work) && --work.referenceCounter < 1)
            {
                m_WorkDictionary.Remove(id);
                Release(id);
            }
        }

        idList?.Clear();
    }

    /// <summary>Hides all labels, or shows them again, from the next frame on.</summary>
    public void SetVisible(bool value) => m_Visible = value;

    /// <summary>The label that a place has now for the first time; none when it had one already.</summary>
    protected T2? Take(ref List<string>? idList, Place place, out Vector2d location)
    {
        location = new Vector2d(place.Point.Lat, place.Point.Lng);
        string id = string.Create(CultureInfo.InvariantCulture, $"{location.x:G15},{location.y:G15}");
        (idList ??= new List<string>(32)).Add(id);
        if (m_WorkDictionary.TryGetValue(id, out Work? work))
        {
            work.referenceCounter++;
            return null;
        }

        T2 label = CreateIfNotExist(out _, id);
        label.Transform.SetParent(Transform, false);
        m_WorkDictionary.Add(id, new Work(label));
        return label;
    }

    /// <summary>Where a place stands now.</summary>
    protected static Vector3 FindPosition(Vector2d location) =>
        Convert.CalculateWorldPosition(MapLocationObserver.instance?.centerLocation ?? default, location);

    /// <param name="viewpoint">The camera.</param>
    /// <param name="heading">The way that it looks, on the ground.</param>
    /// <param name="label">The label.</param>
    protected abstract void UpdateLabel(Transform viewpoint, Quaternion heading, T2 label);

    /// <summary>How much shows of a label so far from the camera.</summary>
    protected float CalculateAlpha(Vector3 way) =>
        !m_IsDrawn ? 0 : float.Clamp((DistanceLimitMax2 - way.LengthSquared()) / (DistanceLimitMax2 - DistanceLimitMin2), 0, 1);

    protected override void OnStart() => MapLocationObserver.AddListenerOfReset(OnResetPosition);

    protected override void OnLateUpdate()
    {
        if (m_WorkDictionary.Count == 0 || CameraController.instance is not { } camera)
        {
            return;
        }

        // On a map that is drawn smaller they would stand elsewhere.
        m_IsDrawn = m_Visible && MainCamera.instance?.IsMode(MainCamera.Mode.Percent) != true;

        Vector3 right = camera.viewpoint.Right;
        Quaternion heading = Quaternion.CreateFromAxisAngle(Vector3.UnitY, System.MathF.Atan2(-right.Z, right.X));
        foreach (Work work in m_WorkDictionary.Values)
        {
            UpdateLabel(camera.viewpoint, heading, work.label);
        }
    }

    protected override void OnDestroySingleton()
    {
        MapLocationObserver.RemoveListenerOfReset(OnResetPosition);
        m_WorkDictionary.Clear();
        base.OnDestroySingleton();
    }

    private void OnResetPosition(Vector3 worldShift)
    {
        foreach (Work work in m_WorkDictionary.Values)
        {
            Transform label = work.label.Transform;
            label.LocalPosition = FindPosition(work.label.location) with { Y = label.LocalPosition.Y };
        }
    }

    private sealed class Work(T2 label)
    {
        public T2 label { get; } = label;

        /// <summary>How many tiles tell of the place.</summary>
        public int referenceCounter { get; set; } = 1;
    }
}
