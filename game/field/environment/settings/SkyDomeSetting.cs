/*
 * Holds one dome for day or night, which Create replaces and Update keeps centred on the camera.
 * The mountain inside it gets a component that turns it by the player's location. Whether the dome
 * shows is remembered apart from it, so the choice outlives a swap and may come before the first
 * dome.
 */
using System.Numerics;
using App.Field.Effects;
using App.General;
using Engine;
using Fwk.Core;
using Fwk.Math;

namespace App.Field.Environments;

/// <summary>The sky. It stays around the camera, and its mountain stands where the real one does.</summary>
public sealed class SkyDomeSetting
{
    private const string NameOfFujiyama = "Fujiyama";

    /// <summary>
    /// Latitude first, then longitude, as LookAtLocationTransform expects.
    /// </summary>
    private static readonly Vector2d LocationOfFujiyama = new(35.3605555, 138.7277777);

    [Authored] private GameObject? m_Daytime;
    [Authored] private GameObject? m_Nighttime;
    [Authored] private float m_Scale = 100;

    private bool m_Active;
    private Transform? m_SkyDomeTransform;

    public void Create(EnvironmentType type)
    {
        Destroy();
        m_SkyDomeTransform = Utilities.Instantiate<Transform>(type == EnvironmentType.Daytime ? m_Daytime : m_Nighttime);
        if (m_SkyDomeTransform is { } dome)
        {
            dome.LocalScale = new Vector3(m_Scale);
            // A new dome doesn't know of earlier calls to Activate or Deactivate, so it takes over
            // the remembered state.
            dome.GameObject.SetActive(m_Active);
            dome.Find(NameOfFujiyama)?.GameObject.AddComponent<LookAtLocationTransform>().location = LocationOfFujiyama;
            // Places the dome at once instead of leaving it where it was made until the next
            // update.
            Update();
        }
    }

    public void Activate() => SetActive(true);

    public void Deactivate() => SetActive(false);

    public void Destroy() => Utilities.SafeDestroy(ref m_SkyDomeTransform);

    public void Update()
    {
        if (MainCamera.instance is { } camera && m_SkyDomeTransform is { } dome)
        {
            // Height is dropped: with the camera at (30, 12, -4) the dome stands at (30, 0, -4).
            dome.Position = camera.cacheTransform.Position * new Vector3(1, 0, 1);
        }
    }

    private void SetActive(bool value)
    {
        m_Active = value;
        m_SkyDomeTransform?.GameObject.SetActive(value);
    }
}
