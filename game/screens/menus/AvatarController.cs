using App.Field;
using App.Sequence.PlayerStatus;
using Engine;
using Fwk.Core;
using Environment = App.Field.Environments.Environment;

namespace App.Sequence;

/// <summary>Base of the controllers that lead the camera to the player's character, from however high the map was seen before.</summary>
public abstract class AvatarController : Component
{
    [Authored] private PlayerStage m_StagePrefab = null!;
    private PlayerStage? m_Stage;

    /// <summary>What the map showed before, and shows again afterwards.</summary>
    public ZoomLevelObserver.VisualLevel visualLevel { get; set; }

    /// <summary>The next screen shows the character, too, and leads back here.</summary>
    public bool isComingBack { get; set; }

    protected SubCamera subCamera { get; private set; } = null!;

    protected override void OnCreate()
    {
        if (ZoomLevelObserver.instance is { } zoom)
        {
            visualLevel = zoom.visualLevel;
            zoom.SetVisualLevel(ZoomLevelObserver.VisualLevel.BlocksObject3d);
        }

        // Rain would fall right before the camera.
        Environment.instance?.DeactivateEffect();
        m_Stage = PlayerStage.Create(m_StagePrefab);
        MapManager.instance?.DetailMap_ForceSet(m_Stage.Transform);
        subCamera = m_Stage.GetComponent<SubCamera>()!;
        subCamera.Enabled = true;
        if (PlayerStage.character is { } character)
        {
            subCamera.Face(character);
        }
    }

    protected override void OnDestroy()
    {
        Utilities.SafeDestroy(ref m_Stage);
        Environment.instance?.ActivateEffect();
        MapManager.instance?.DetailMap_UnSet();
        if (!isComingBack)
        {
            ZoomLevelObserver.instance?.SetVisualLevel(visualLevel);
        }
    }
}
