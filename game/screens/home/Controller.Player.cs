using System.Numerics;
using App.Field;
using App.Field.Objects;
using App.Work;
using Fwk.Core;

namespace App.Sequence.Home;

// Where the player is, and how he holds his phone.
public sealed partial class Controller
{
    /// <summary>Whom one sees while nobody is logged in.</summary>
    private const int FirstBody = 109010101;

    /// <summary>Nobody walks so far while another screen is open: the character was left somewhere else.</summary>
    private const float Far = 100;

    private readonly PlayerWalk m_Walk = new();

    /// <summary>Another screen may have brought the player's character onto the map already.</summary>
    private void ActivateCharacter()
    {
        m_Walk.gpsPosition = GPSManager.instance is { isInitialized: true } gps ? PlayerWalk.GetPosition(gps.location) : Vector3.Zero;
        if (Character is null && CharacterObjectManager.instance is { } characters)
        {
            PlayerWork player = m_Model.playerWork;
            characters.Activate(player.uniqId, player.name, player.skinWork?.prefabId ?? FirstBody, m_Walk.gpsPosition);
        }

        if (Character is { } character)
        {
            character.headLookMode = true;
            if (Vector3.DistanceSquared(character.position, m_Walk.gpsPosition) > Far * Far)
            {
                character.Move(m_Walk.gpsPosition, 0);
            }
        }
    }

    /// <summary>The player stands where he is at once, however far off the map has begun.</summary>
    private void OnInitializeGPSManager(GPSManager manager, bool success)
    {
        if (success)
        {
            Vector3 position = PlayerWalk.GetPosition(manager.location);
            Character?.Move(position, 0);
            MapLocationObserver.instance!.ResetGameCenter(new Vector2(position.X, position.Z));
        }
    }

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

    private void OnUpdateCompassInformation(GPSManager manager, Quaternion rotation) => m_PhoneTurn.compass = rotation;

    private void OnUpdateGyroInformation(GPSManager manager, Quaternion rotation) => m_PhoneTurn.gyro = rotation;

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
