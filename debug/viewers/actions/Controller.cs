using System;
using System.Linq;
using System.Numerics;
using App.ActionData;
using App.Effect;
using App.General;
using Engine;
using Fwk.Core;
using Environment = App.Field.Environments.Environment;

namespace App.Sequence.Viewer.ActionViewer;

/// <summary>Makes a bare stage of the field, puts a model on it and looks at it in either of two ways. When it goes, the field is as it was.</summary>
public sealed class Controller : Component
{
    private const int LargestOffset = 100;
    private const float ZoomOfReset = 60;

    private static readonly string[] s_Separator = ["_"];

    private readonly Latest m_Latest = new();
    private readonly EnvironmentObjects m_Skies = new();
    private readonly StageModel m_Shadow = new();

    [Authored] private ActionPlayer m_ActionPlayer = null!;
    [Authored] private ActionCamera m_ActionCamera = null!;
    [Authored] private CameraController m_CameraController = null!;
    [Authored] private GameObject m_ObjFloor = null!;

    private StageModel m_Model = null!;
    private CameraSettings? m_SceneSettings;
    private Canvas[] m_HiddenCanvases = [];
    private Transform? m_HipTransform;
    private Vector3 m_OffsetPosition;
    private Quaternion m_OffsetRotation = Quaternion.Identity;

    public ActionPlayer actionPlayer => m_ActionPlayer;

    /// <summary>The action's camera goes with each model. Otherwise it stays at the one before.</summary>
    public bool autoChangeActionCamera { get; set; } = true;

    /// <summary>What somebody can do, once his model is there.</summary>
    public Action<ContentEntity>? onLoaded { get; set; }

    /// <summary>Makes the stage, once the field has its light and its sky.</summary>
    public void SetupScene()
    {
        if (MainCamera.instance is { } camera)
        {
            m_SceneSettings = new CameraSettings(camera);
            m_SceneSettings.Prepare(Layers.MaskOf("Debug", "Monster"), Layers.MaskOf("Monster"));
        }

        // The map's names and signs.
        m_HiddenCanvases = [.. EngineHost.Current.Scenes.Active.Roots
            .SelectMany(static root => root.GetComponentsInChildren<Canvas>())
            .Where(static canvas => canvas.Enabled)];
        Array.ForEach(m_HiddenCanvases, static canvas => canvas.Enabled = false);
        SetEnvironmentLayer("Debug");
        OnSwitchActionCamera(true);
    }

    /// <summary>Puts somebody on the stage, anywhere on the field. Of several in a row the last one comes.</summary>
    public void LoadActionFile(ActionFileData data)
    {
        m_ActionPlayer.Release();
        m_Shadow.Clear();
        RandomSource random = EngineHost.Current.Random;
        m_OffsetPosition = new Vector3(random.Range(-LargestOffset, LargestOffset), 0, random.Range(-LargestOffset, LargestOffset));
        m_OffsetRotation = Rotations.Euler(0, random.Range(0, 360), 0);
        Action<ContentEntity?> play = m_Latest.Take<ContentEntity?>(content => Play(data, content ?? new ContentEntity()));
        m_Model.Show(data.modelName, null, model =>
        {
            Place(model.Transform);
            model.SetLayer(Layers.Find("Monster"), withChildren: true);
            m_HipTransform = model.Transform.MatchRecursively("shadow", s_Separator);
            Loader.Load($"ActionData/{data.actionFileName}", play);
        });
        m_Shadow.Show("Prefabs/Viewer/Shadow", null, shadow => shadow.Transform.LocalScale = new Vector3(data.shadowScale.X, 1, data.shadowScale.Y));
    }

    /// <summary>As in a fight, or as the developer leads it. Monsters aim at it either way.</summary>
    public void OnSwitchActionCamera(bool isOn)
    {
        m_ActionCamera.Enabled = false;
        m_CameraController.GameObject.SetActive(!isOn);
        m_ActionCamera.Enabled = isOn;
        m_ActionPlayer.monsterAttackTarget.SetParent(isOn ? MainCamera.instance?.cacheTransform : m_CameraController.viewPort, false);
    }

    /// <summary>Brings the developer's camera back before the model.</summary>
    public void OnResetCamera()
    {
        m_CameraController.pivotRotation = Rotations.Euler(-10, 0, 0);
        m_CameraController.zoom = ZoomOfReset;
        Place(m_CameraController.Transform);
    }

    public void OnSwitchDisplayBackGround(bool isOn) => SetEnvironmentLayer(isOn ? "Debug" : "Default");

    public void OnSwitchDisplayFloor(bool isOn) => m_ObjFloor.SetActive(isOn);

    /// <summary>Script and model run by both, so that half a speed is a quarter for what the script does.</summary>
    public void OnSpeedValueChanged(float value) => m_ActionPlayer.speed = Time.Scale = (int)value * 0.1f;

    protected override void OnCreate()
    {
        m_Model = Owns(new StageModel());
        Owns(m_Shadow);
        EngineHost.Current.Input.IsMultiTouch = true;
        TouchEffect.instance?.GameObject.SetActive(false);
        Time.Scale = 1;
    }

    protected override void OnLateUpdate()
    {
        if (m_Shadow.instance is { } shadow && !m_HipTransform.IsNull())
        {
            shadow.Transform.Position = m_HipTransform.Position with { Y = 0 };
            shadow.Transform.Rotation = m_OffsetRotation;
        }
    }

    protected override void OnDestroy()
    {
        m_Latest.Cancel();
        m_SceneSettings?.Restore();
        Environment.instance?.ResetSceneSetting();
        TouchEffect.instance?.GameObject.SetActive(true);
        SetEnvironmentLayer("Default");
        foreach (Canvas canvas in m_HiddenCanvases.Where(static canvas => !canvas.IsDestroyed))
        {
            canvas.Enabled = true;
        }

        Time.Scale = 1;
    }

    private void SetEnvironmentLayer(string layer) => m_Skies.ForEach(sky => sky.SetLayer(Layers.Find(layer), withChildren: true));

    private void Place(Transform target) => (target.Position, target.Rotation) = (m_OffsetPosition, m_OffsetRotation);

    private void Play(ActionFileData data, ContentEntity content)
    {
        Place(m_ObjFloor.Transform);
        m_ActionPlayer.Setup(m_Model.instance?.GetComponent<Animator>(), content, data);
        if (autoChangeActionCamera)
        {
            Place(m_CameraController.Transform);
            m_ActionCamera.Setup(data.cameraData, m_OffsetPosition, m_OffsetRotation);
        }

        onLoaded.Call(content);
    }
}
