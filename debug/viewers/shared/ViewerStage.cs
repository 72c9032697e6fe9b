using App.General;
using Engine;

namespace App.Sequence.Viewer;

/// <summary>Where the viewers show models and effects: a floor under the sky, and a camera that the developer leads. What it changes it puts back.</summary>
public sealed class ViewerStage : Component
{
    [Authored] private CameraController m_CameraController = null!;

    /// <summary>On it stands what is shown.</summary>
    [Authored] private Transform m_ParentModelView = null!;
    [Authored] private GameObject m_Floor = null!;

    private readonly EnvironmentObjects m_Skies = new();
    private int m_OriginalMask;
    private Color m_OriginalBackground;

    public CameraController cameraController => m_CameraController;

    public Transform parentModelView => m_ParentModelView;

    /// <summary>Sky and floor; without them there is only black.</summary>
    public void SetBackground(bool isOn)
    {
        m_Skies.ForEach(sky => sky.SetActive(isOn));
        m_Floor.SetActive(isOn);
        if (MainCamera.instance?.cacheCamera is { } camera)
        {
            camera.Background = isOn ? m_OriginalBackground : new Color(0, 0, 0);
        }
    }

    protected override void OnCreate()
    {
        EngineHost.Current.Input.IsMultiTouch = true;
        EngineHost.Current.Surroundings.HasHaze = false;
        if (MainCamera.instance is { } camera)
        {
            // As in a fight, one camera draws everything; here also what otherwise has cameras of its own.
            camera.SetMode(MainCamera.Mode.Battle, true);
            m_OriginalMask = camera.cacheCamera.Layers;
            m_OriginalBackground = camera.cacheCamera.Background;
            camera.cacheCamera.Layers |= Layers.MaskOf("Transparent_FieldOnly", "Timeline", "TreasureBoxEffect", "ScreenEffect", "TouchEffect");
        }
    }

    protected override void OnDestroy()
    {
        SetBackground(true);
        EngineHost.Current.Surroundings.HasHaze = true;
        if (MainCamera.instance is { } camera)
        {
            camera.cacheCamera.Orthographic = false;
            camera.cacheCamera.Layers = m_OriginalMask;
            camera.SetMode(MainCamera.Mode.Battle, false);
        }
    }
}
