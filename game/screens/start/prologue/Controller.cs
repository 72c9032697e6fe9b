/*
 * Holds the toy country before the camera until the player's data is there, then flies down and
 * gives the picture over to the map's camera. Setup only enables the component; the rest runs as
 * one routine, Fly. Its order matters: the character must stand and the camera look at it before
 * the country moves, since the country steers by that camera's pivot and viewpoint. onFinish comes
 * last.
 */
using System;
using System.Collections;
using System.Numerics;
using App.Field;
using App.Field.Objects;
using App.General;
using App.Work;
using Engine;
using Fwk.Core;
using Convert = App.Field.Convert;
using Environment = App.Field.Environments.Environment;

namespace App.Sequence.Prologue;

/// <summary>Flies the camera down to the new player.</summary>
public sealed class Controller : Component
{
    private const float SecondsBefore = 0.7f;
    private const float SecondsOfFlight = 5;

    /// <summary>Steps of zoom that the flight leaves between the player and the camera.</summary>
    private const int StepsFromNearest = 3;

    /// <summary>From there the country fills the picture.</summary>
    private const int ZoomLevelOfCountry = 4;

    [Authored] private CountryView m_CountryPrefab = null!;

    private CountryView? m_Country;

    public Action? onFinish { private get; set; }

    public void Setup() => Enabled = true;

    protected override void OnCreate()
    {
        Enabled = false;
        // Stays off for as long as this component lives; OnDestroy switches it on again, even when
        // the flight was cut short.
        Environment.instance?.DeactivateEffect();
        m_Country = GameObject.Instantiate(m_CountryPrefab);
        CameraController.instance?.SetZoomLevelIndex(ZoomLevelOfCountry);

        // Home takes this listener over.
        MapManager.AddListenerOfMapLevelChanged(ZoomLevelObserver.instance.OnMapLevelChanged);
    }

    protected override void OnStart() => StartRoutine(Fly());

    protected override void OnDestroy()
    {
        Utilities.SafeDestroy(ref m_Country);
        Environment.instance?.ActivateEffect();
    }

    private static void SetupPlayer()
    {
        // Fly has waited for playerWork; called any earlier, this would fail on null.
        PlayerWork player = GameWork.instance!.playerWork!;
        Vector3 position = Convert.CalculateWorldPosition(MapLocationObserver.instance!.centerLocation, GPSManager.instance!.location);
        CharacterObjectManager characters = CharacterObjectManager.instance!;
        characters.Activate(player.uniqId, player.name, player.skinWork?.prefabId ?? 0, position);
        CharacterObjectController character = characters.Get(player.uniqId)!;
        CameraController.instance!.LookAt(character.Transform, character.GetViewTransform(), character.overhead, true);
    }

    private IEnumerator Fly()
    {
        yield return Wait.Seconds(SecondsBefore);

        // A slow server may not have told yet who the player is.
        yield return Wait.While(static () => GameWork.instance?.playerWork is null);
        SetupPlayer();
        CameraController camera = CameraController.instance!;
        yield return m_Country!.GoTo(camera, MainCamera.instance!.cacheCamera.FieldOfView);
        // Staged mode goes on before the zoom is set and off after five seconds, by the clock and
        // not by the camera's arrival. With a highest index of 10, say, the camera is sent to 7.
        camera.stagedMode = true;
        camera.SetZoomLevelIndex(camera.maxZoomLevelIndex - StepsFromNearest);
        yield return Wait.Seconds(SecondsOfFlight);
        camera.stagedMode = false;
        ZoomLevelObserver.instance.countryEdgeVisible = true;
        onFinish.Call();
    }
}
