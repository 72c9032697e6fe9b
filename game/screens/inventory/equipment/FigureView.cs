using System.Numerics;
using App.Field;
using App.Field.Maps;
using Engine;

namespace App.Sequence.EquipmentCustomization;

/// <summary>As long as it runs, the camera of the map stands before the player's own figure, which shows above the panel; what would stand between them makes way. Who has moved the map away keeps his view.</summary>
public sealed class FigureView : Component
{
    /// <summary>As the figure sees it.</summary>
    [Authored] private Vector3 m_Place;
    [Authored] private float m_Pitch;

    private Vector3 m_PlaceBefore;
    private Vector2 m_AngleBefore;
    private bool m_WasTurnedByPhone;
    private bool m_IsMoved;

    protected override void OnEnable()
    {
        if (CameraController.instance is { isLookAtMode: true } camera && PlayerWalk.Character?.GetViewTransform() is { } figure)
        {
            m_IsMoved = true;
            PlayerStage.SetLabelsVisible(false);
            CityBlockManager.instance?.StoreInvisible(figure.Position, -m_Place.Z, "");
            (m_PlaceBefore, m_AngleBefore, m_WasTurnedByPhone) = (camera.viewpointAmount, camera.GetPivotAngle(), camera.compassAndGyroMode);
            camera.compassAndGyroMode = false;
            camera.viewpointAmount = m_Place;
            camera.SetPivotAngle(new Vector2(m_Pitch, figure.EulerAngles.Y + 180));
        }
    }

    protected override void OnDisable()
    {
        if (m_IsMoved && CameraController.instance is { } camera)
        {
            camera.viewpointAmount = m_PlaceBefore;
            camera.SetPivotAngle(m_AngleBefore);
            camera.compassAndGyroMode = m_WasTurnedByPhone;
            PlayerStage.SetLabelsVisible(true);
            CityBlockManager.instance?.RestoreVisible();
        }

        m_IsMoved = false;
    }
}
