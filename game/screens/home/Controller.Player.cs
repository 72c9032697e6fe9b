using System.Numerics;
using App.Field;
using Fwk.Core;
using Fwk.Math;
using Convert = App.Field.Convert;

namespace App.Sequence.Home;

// Where the player is, and how he holds his phone.
public sealed partial class Controller
{
    private Vector3 m_GpsPosition;

    private void SetCameraLookAtCharacter()
    {
        if (Character is { } character)
        {
            CameraController.instance?.LookAt(character.Transform, character.GetViewTransform(), character.overhead, true);
        }
    }

    private void SetPlayerCircle()
    {
        if (Character is { } character)
        {
            character.SetPlayerCircleRadius(m_Model.playerCircleRadius);
            character.SetPlayerCircleVisible(m_Model.playerWork.rank > 0);
        }
    }

    private void OnUpdateLocationInformation(GPSManager manager, Vector2d location, int deltaSecond)
    {
        Vector3 position = Convert.CalculateWorldPosition(MapLocationObserver.instance!.centerLocation, location);
        if (position.X != m_GpsPosition.X || position.Z != m_GpsPosition.Z)
        {
            m_GpsPosition = position;
            Character?.Move(position, deltaSecond);
        }
    }

    private void OnUpdateCompassInformation(GPSManager manager, Quaternion rotation) => (m_CompassTargetRotation, m_CompassMode) = (rotation, true);

    private void OnUpdateGyroInformation(GPSManager manager, Quaternion rotation) => (m_GyroTargetRotation, m_GyroUpdate) = (rotation, true);

    private void OnPointerClickCharacter(string uniqId)
    {
        if (!m_Model.finish && !m_Model.backupRemoteMode)
        {
            m_View.OpenPlayerStatus();
        }
    }

    private void OnClickCameraReset()
    {
        SetCameraLookAtCharacter();
        SetRemoteMode(false);
    }

    private void OnClickCompass()
    {
        if (CameraController.instance is { } camera)
        {
            SwitchOffGyro(camera);
            camera.ResetRotation();
        }
    }

    private void SwitchOffGyro(CameraController camera)
    {
        if (camera.compassAndGyroMode)
        {
            camera.compassAndGyroMode = false;
            m_View.SetGyro(false);
        }
    }
}
