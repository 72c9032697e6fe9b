using System;
using System.Collections;
using System.Numerics;
using App.Field;
using Engine;
using Fwk.Graphics.ImageEffect;

namespace App.Sequence.Prologue;

/// <summary>Hides the map behind the country of the title while its pictures load, then rises above it until both look alike, and fades away.</summary>
public sealed class CountryView : Component
{
    /// <summary>Units of the map for one of the toy's.</summary>
    private const float Scale = 10_000;
    private const float SecondsOfWay = 1.8f;
    private const float SecondsOfFade = 0.7f;

    [Authored] private Transform m_Pivot = null!;
    [Authored] private Camera m_Camera = null!;
    [Authored] private Crossfade m_Crossfade = null!;

    /// <summary>Steps for the screen's own routine.</summary>
    public IEnumerator GoTo(CameraController map, float fieldOfView)
    {
        Vector3 place = m_Pivot.LocalPosition;
        Vector3 angle = m_Pivot.LocalEulerAngles;
        float distance = m_Camera.Transform.LocalPosition.Z;
        float width = m_Camera.FieldOfView;
        for (float time = 0; time < SecondsOfWay; time += Time.Delta)
        {
            // From so far above, the map is drawn smaller than it is.
            float scale = MapManager.instance!.zoomBaseScale_Total * Scale;
            float share = time / SecondsOfWay;
            share *= share * (3 - (2 * share));
            m_Pivot.LocalPosition = Vector3.Lerp(place, map.pivot.LocalPosition / scale, share);
            m_Pivot.LocalEulerAngles = Vector3.Lerp(angle, new Vector3(map.GetPivotAngle(), 0), share);
            m_Camera.Transform.LocalPosition = new Vector3(0, 0, float.Lerp(distance, map.viewpoint.LocalPosition.Z / scale, share));
            m_Camera.FieldOfView = float.Lerp(width, fieldOfView, share);
            m_Crossfade.Operate(m_Camera, Math.Min((SecondsOfWay - time) / SecondsOfFade, 1));
            yield return null;
        }

        GameObject.Destroy();
    }

    protected override void OnStart() => m_Crossfade.Operate(m_Camera, 1);
}
