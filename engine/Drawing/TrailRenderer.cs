using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>Draws a ribbon along the way that its object has just come, pointed at its end.</summary>
public sealed class TrailRenderer : RibbonRenderer
{
    [Authored] private float m_Duration = 0.5f;

    private readonly List<(Vector3 Place, double Time)> m_Points = [];
    private Vector3 m_Place;

    /// <summary>Forgets the way so far, such as when the object was put elsewhere.</summary>
    public void Clear()
    {
        m_Place = Transform.Position;
        m_Points.Clear();
        ShownMesh?.Clear();
    }

    protected override void OnEnable()
    {
        Material ??= new Material(Shader.Plain);
        base.OnEnable();
        Clear();
    }

    protected override void OnLateUpdate()
    {
        // While time stands still nothing would ever leave the trail again.
        Vector3 place = Time.Delta > 0 ? Transform.Position : m_Place;
        if (place != m_Place)
        {
            if (m_Points.Count == 0)
            {
                m_Points.Add((m_Place, Time.Elapsed - Time.Delta));
            }

            m_Points.Add((place, Time.Elapsed));
            m_Place = place;
        }
        else if (m_Points.Count == 0)
        {
            return;
        }

        int gone = 0;
        while (gone < m_Points.Count && Time.Elapsed - m_Points[gone].Time >= m_Duration)
        {
            gone++;
        }

        m_Points.RemoveRange(0, gone);
        if (m_Points.Count > 1 && EngineHost.Current.Drawing.FindCamera(GameObject.Layer) is { } camera)
        {
            for (int i = 0; i < m_Points.Count; i++)
            {
                (Vector3 point, double time) = m_Points[i];
                Vector3 way = m_Points[int.Min(i + 1, m_Points.Count - 1)].Place - m_Points[int.Max(i - 1, 0)].Place;
                float share = float.Max(0, 1 - ((float)(Time.Elapsed - time) / m_Duration));
                AddPoint(camera, point, way, Width * share, Color.White, i == 0);
            }
        }

        ShowPoints();
    }
}
