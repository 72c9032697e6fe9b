using App.General;
using Engine;

namespace App.Sequence.Viewer;

/// <summary>Where the viewers show models and effects: a floor under the sky, and a camera that the developer leads. What it changes it puts back.</summary>
public sealed class ViewerStage : Component
{
    [Authored] private CameraController m_CameraController = null!;

    /// <summary>On it stands what is shown.</summary>
    [Authored] private Transform m_ParentModelView = null!;

    private readonly EnvironmentObjects m_Skies = new();
    private bool m_HadHaze;
    private int m_OriginalMask;

    /// <summary>Of the camera, while it is black.</summary>
    private Color? m_OriginalBackground;

    public CameraController cameraController => m_CameraController;

    public Transform parentModelView => m_ParentModelView;

    /// <summary>The sky; without it there is only black.</summary>
    public void SetBackground(bool isOn)
    {
        m_Skies.ForEach(sky => sky.SetActive(isOn));
        if (MainCamera.instance?.cacheCamera is { } camera && isOn == m_OriginalBackground.HasValue)
        {
            (camera.Background, m_OriginalBackground) = (m_OriginalBackground ?? new Color(0, 0, 0), isOn ? null : camera.Background);
        }
    }

    protected override void OnCreate()
    {
        EngineHost.Current.Input.IsMultiTouch = true;
        m_HadHaze = EngineHost.Current.Surroundings.HasHaze;
        EngineHost.Current.Surroundings.HasHaze = false;
        if (MainCamera.instance is { } camera)
        {
            // As in a fight, one camera draws everything; here also what otherwise has cameras of its own.
            camera.SetMode(MainCamera.Mode.Battle, true);
            m_OriginalMask = camera.cacheCamera.Layers;
            camera.cacheCamera.Layers |= Layers.MaskOf("Transparent_FieldOnly", "Timeline", "TreasureBoxEffect", "ScreenEffect", "TouchEffect", "UI", "UI3D");
        }
    }

    protected override void OnDestroy()
    {
        SetBackground(true);
        EngineHost.Current.Surroundings.HasHaze = m_HadHaze;
        if (MainCamera.instance is { } camera)
        {
            camera.cacheCamera.Orthographic = false;
            camera.cacheCamera.Layers = m_OriginalMask;
            camera.SetMode(MainCamera.Mode.Battle, false);
        }
    }
}
