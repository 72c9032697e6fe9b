/*
 * Loads the map scene and moves its camera by zoom levels, wheel, drags and direct calls. The
 * camera glides to its targets, so the tests step many frames before they read positions, or ask
 * whether it has stopped. Turn and Drag feed the input frame by frame as a player would: a left
 * drag turns the view, a right drag pans, and Control or a double tap swaps the two. Distances are
 * negative Z values, nearer to zero meaning closer to the ground.
 */
using System;
using System.Numerics;
using App.Field;
using Engine;
using Xunit;

namespace Tests;

/// <summary>Moves the field's camera as a player does, by mouse and by code.</summary>
public sealed class CameraControllerTests : EngineTest
{
    private static readonly Vector2 s_Start = new(270, 300);

    private readonly CameraController m_Camera;

    public CameraControllerTests()
    {
        Host.Scenes.Load("Map");
        // The scene needs a frame before the controller's instance is read.
        Step();
        m_Camera = CameraController.instance!;
    }

    [Fact]
    public void TheButtonsGoFromTheStreetToTheWholeCountryAndNoFarther()
    {
        Assert.Equal(10, m_Camera.zoomLevelIndex);
        // More steps than there are levels, here and in the loop below, so the index has to stop
        // at its ends.
        for (int i = 0; i < 5; i++)
        {
            m_Camera.ChangeZoomLevel(up: true);
        }

        Step(60);
        Assert.True(m_Camera.isZoomLevelMax && m_Camera.isViewpointStopped);
        Assert.Equal(-25, m_Camera.viewPointParam_AmountZ, 0.5f);

        for (int i = 0; i < 20; i++)
        {
            m_Camera.ChangeZoomLevel(up: false);
        }

        Step(90);
        Assert.True(m_Camera.isZoomLevelMin && m_Camera.isViewpointStopped);
        Assert.Equal(2, m_Camera.zoomLevelIndex);

        // The map gets smaller from here on, the camera stays.
        Assert.Equal(-600, m_Camera.viewpoint.LocalPosition.Z);
    }

    [Fact]
    public void TheNearViewLockKeepsTheCameraAway()
    {
        m_Camera.SetZoomLevelIndex(11);
        Step(60);
        m_Camera.SetNearViewLock(true, false);
        Step(60);
        // The lock pushes the camera back to 280 at once, without a change of level. Afterwards
        // the level may still rise to its maximum, but neither it nor the wheel brings the camera
        // closer.
        Assert.Equal(-280, m_Camera.viewPointParam_AmountZ, 1f);
        m_Camera.ChangeZoomLevel(up: true);
        Turn(wheel: 8);
        Step(60);
        Assert.True(m_Camera.isZoomLevelMax);
        Assert.Equal(-280, m_Camera.viewPointParam_AmountZ, 1f);
    }

    /// <summary>
    /// Yaw isn't wrapped, so north is the nearest multiple of 360. From 181 it is 179 degrees to
    /// 360 but 181 to 0; from -190 it is 170 to -360. 540 lies exactly between 360 and 720 and goes
    /// down.
    /// </summary>
    [Theory]
    [InlineData(179, 0)]
    [InlineData(181, 360)]
    [InlineData(540, 360)]
    [InlineData(-190, -360)]
    public void NorthComesToTheTopTheShortWay(float yaw, float expected)
    {
        m_Camera.SetPivotAngle(new Vector2(28, yaw));
        Step(60);
        m_Camera.ResetRotation();
        Step(60);
        Assert.Equal(expected, m_Camera.GetPivotAngle().Y, 0.1f);
    }

    [Fact]
    public void TheWheelZoomsFromTheStreetFarUpAndTheViewGetsSteep()
    {
        Turn(wheel: 1);
        Step(30);
        Assert.InRange(m_Camera.viewPointParam_AmountZ, -120, -95);
        for (int i = 0; i < 20; i++)
        {
            Turn(wheel: -1, frames: 2);
        }

        Step(60);
        // The wheel leads much farther out than the 280 of the near lock, and the pitch rises with
        // the height. Going back to level 10 has to lower the pitch again, too.
        Assert.InRange(m_Camera.viewPointParam_AmountZ, -50_000, -3_000);
        Assert.True(m_Camera.GetPivotAngle().X > 60);

        m_Camera.SetZoomLevelIndex(10);
        Step(90);
        Assert.True(m_Camera.GetPivotAngle().X < 45);
    }

    [Fact]
    public void ADragTurnsTheViewTwoFingersPanAndADoubleTapSwapsThem()
    {
        Drag(new Vector2(100, 50));
        Vector2 turned = m_Camera.GetPivotAngle();
        Assert.True(turned.Y > 20 && turned.X < 28, $"{turned}");
        Assert.Equal(Vector3.Zero, m_Camera.root.Position);

        // With the yaw back at 0, the sideways pan below runs along the X axis. The root moves
        // against the drag, so the ground follows the pointer.
        m_Camera.SetPivotAngle(new Vector2(28, 0));
        Step(60);
        Drag(new Vector2(100, 0), isRight: true);
        Assert.Equal(0, m_Camera.GetPivotAngle().Y, 0.1f);
        Assert.InRange(m_Camera.root.Position.X, -20, -10);

        Host.Input.KeyDown(Key.Control);
        Step();
        Drag(new Vector2(100, 200), isRight: true);
        Host.Input.KeyUp(Key.Control);
        Assert.True(MathF.Abs(m_Camera.GetPivotAngle().Y) > 20);

        Vector3 root = m_Camera.root.Position;
        float yaw = m_Camera.GetPivotAngle().Y;
        // A short tap just before the drag makes it the second touch of a double tap. The left
        // drag then pans: the yaw stays and the root moves.
        Host.Input.Press(0, s_Start);
        Host.Input.Release(0, s_Start);
        Step(3);
        Drag(new Vector2(200, 0));
        Assert.Equal(yaw, m_Camera.GetPivotAngle().Y, 0.1f);
        Assert.True(Vector3.Distance(root, m_Camera.root.Position) > 10);
    }

    [Fact]
    public void ATapStaysATapUntilAFingerDragsAndPanningEndsFollowing()
    {
        Transform player = new GameObject("Player").Transform;
        player.Position = new Vector3(30, 0, 40);
        m_Camera.LookAt(player, player, null, true);
        Step(60);
        Assert.True(Vector3.Distance(player.Position, m_Camera.root.Position) < 0.1f && m_Camera.isRootStopped);

        Host.Input.Press(0, s_Start);
        Step(2);
        // A pixel each way is still within the tolerance of a tap, 30 each way is not. Releasing
        // makes clicks possible again, and this turning drag leaves the following on.
        Host.Input.Move(0, s_Start + Vector2.One);
        Step(2);
        Assert.True(m_Camera.IsClickEnable);
        Host.Input.Move(0, s_Start + new Vector2(30));
        Step(2);
        Assert.False(m_Camera.IsClickEnable);
        Host.Input.Release(0, s_Start);
        Step(2);
        Assert.True(m_Camera.IsClickEnable && m_Camera.isLookAtMode);

        // Panning moves the root itself, which can't go together with following the player.
        Drag(new Vector2(100, 0), isRight: true);
        Assert.False(m_Camera.isLookAtMode);
    }

    /// <summary>
    /// The wheel is turned at the middle of the screen. Few frames let several turns add up before
    /// the camera has settled.
    /// </summary>
    private void Turn(float wheel, int frames = 10)
    {
        Host.Input.Wheel(Host.Screen.Size / 2, wheel);
        Step(frames);
    }

    /// <summary>
    /// Sends a press, ten moves of a tenth of the way each and a release, with a frame after each
    /// event, so the camera sees a steady movement and not a jump. The 60 frames at the end let it
    /// come to rest.
    /// </summary>
    private void Drag(Vector2 way, bool isRight = false)
    {
        Move(isRight ? Host.Input.PressRight : at => Host.Input.Press(0, at), 0);
        for (int i = 1; i <= 10; i++)
        {
            Move(isRight ? Host.Input.MoveRight : at => Host.Input.Move(0, at), i / 10f);
        }

        // The release of the right button takes no place, so the one passed in is dropped.
        Move(isRight ? _ => Host.Input.ReleaseRight() : at => Host.Input.Release(0, at), 1);
        Step(60);

        void Move(Action<Vector2> send, float share)
        {
            send(s_Start + (way * share));
            Step();
        }
    }
}
