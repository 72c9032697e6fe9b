/*
 * Remembers how the main camera, its lights and the haze are set, so that the viewer can change
 * them and put them back. The values are read while the object is constructed, so it has to be
 * made before anything is changed. Prepare then sets up the bare stage, and Restore writes the
 * remembered values back.
 */
using System.Collections.Generic;
using System.Numerics;
using App.General;
using Engine;

namespace App.Sequence.Viewer.ActionViewer;

/// <summary>The main camera with its lights and the haze, as they were before the viewer.</summary>
internal sealed class CameraSettings(MainCamera camera)
{
    private readonly bool m_DefaultFog = EngineHost.Current.Surroundings.HasHaze;
    private readonly bool m_WasAugmentedReality = camera.IsMode(MainCamera.Mode.AugmentedReality);
    private readonly CameraClear m_DefaultClearFlags = camera.cacheCamera.Clear;
    private readonly int m_DefaultCullingMask = camera.cacheCamera.Layers;
    private readonly Color m_DefaultBackGroundColor = camera.cacheCamera.Background;
    /// <summary>
    /// Prepare leaves the field of view and the place alone, but ActionCamera changes them, so they
    /// are remembered too.
    /// </summary>
    private readonly float m_DefaultFieldOfView = camera.cacheCamera.FieldOfView;
    private readonly (Vector3, Quaternion) m_DefaultPlace = (camera.cacheTransform.Position, camera.cacheTransform.Rotation);
    /// <summary>
    /// Decides as well which lights are touched: one added below the camera later is neither
    /// changed nor restored.
    /// </summary>
    private readonly Dictionary<Light, int> m_DefaultLightDictionary = GetLights(camera);

    /// <summary>One camera alone draws what is on these layers, before nothing, and all its lights are for the model.</summary>
    public void Prepare(int layers, int lightLayers)
    {
        camera.SetMode(MainCamera.Mode.AugmentedReality, true);
        camera.cacheCamera.Clear = CameraClear.Color | CameraClear.Depth;
        camera.cacheCamera.Background = new Color(0, 0, 0);
        camera.cacheCamera.Layers = layers;
        EngineHost.Current.Surroundings.HasHaze = false;
        foreach (Light light in m_DefaultLightDictionary.Keys)
        {
            light.Layers = lightLayers;
        }
    }

    public void Restore()
    {
        // The haze belongs to the surroundings, so it comes back even when the camera is already
        // destroyed.
        EngineHost.Current.Surroundings.HasHaze = m_DefaultFog;
        if (camera.IsDestroyed)
        {
            return;
        }

        camera.SetMode(MainCamera.Mode.AugmentedReality, m_WasAugmentedReality);
        camera.cacheCamera.Clear = m_DefaultClearFlags;
        camera.cacheCamera.Layers = m_DefaultCullingMask;
        camera.cacheCamera.Background = m_DefaultBackGroundColor;
        camera.cacheCamera.FieldOfView = m_DefaultFieldOfView;
        (camera.cacheTransform.Position, camera.cacheTransform.Rotation) = m_DefaultPlace;
        foreach ((Light light, int layers) in m_DefaultLightDictionary)
        {
            light.Layers = layers;
        }
    }

    private static Dictionary<Light, int> GetLights(MainCamera camera)
    {
        Dictionary<Light, int> lights = [];
        // Takes in inactive lights, since one switched on during the viewer would otherwise still
        // have its old layers.
        camera.GameObject.GetComponentsInChildren<Light>(includeInactive: true).ForEach(light => lights.Add(light, light.Layers));
        return lights;
    }
}
