/*
 * Checks the battle camera, the shaking, the nodes that follow a body and the popup labels by
 * stepping frames and comparing positions. The constructor builds the camera's three nested
 * transforms, root, pivot and viewpoint, which the first two tests use. The pivot turns, the
 * viewpoint keeps the distance, and the main camera follows the viewpoint. CameraBackup carries
 * the pose from the map to the fight and back, so it must be filled before Setup and is read only
 * after the battle camera is destroyed.
 */
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using App.Field;
using App.General;
using App.Sequence.Battle.Effects;
using Engine;
using Xunit;

namespace Tests;

/// <summary>How the view comes to a fight, and what shakes in it.</summary>
public sealed class BattleCameraTests : LifeTest
{
    private readonly Transform m_Root;
    private readonly Transform m_Pivot;
    private readonly Transform m_Viewpoint;
    private readonly SubCamera m_Camera;

    public BattleCameraTests()
    {
        m_Root = new GameObject("Root").Transform;
        m_Pivot = new GameObject("Pivot", m_Root).Transform;
        m_Viewpoint = new GameObject("Viewpoint", m_Pivot).Transform;
        // The fields are given along with the component, as a prefab would bring them.
        m_Camera = m_Root.GameObject.AddAuthored<SubCamera>(("m_RootTransform", m_Root), ("m_PivotTransform", m_Pivot), ("m_ViewpointTransform", m_Viewpoint));
    }

    [Fact]
    public void ItGoesFromTheMapsViewToTheFightTheShortWayAndHandsItsOwnBack()
    {
        Transform eye = MainCamera.instance!.cacheTransform;
        Transform saved = new GameObject("Saved").Transform;
        (saved.Position, saved.Rotation) = (new Vector3(5, 0, 5), Rotations.Euler(20, 350, 0));
        // One transform serves for all three parts, so the saved view has a single position and
        // rotation.
        CameraBackup.SaveTransformTR(saved, saved, saved);
        m_Camera.Setup(new Vector3(10, 0, 0), new Vector2(0, 10), new Vector3(0, 6, -30), new Vector2(4, 0), 45);
        // Setup alone moves nothing yet: the first frame must look just like the map.
        Assert.Equal(0, Vector3.Distance(saved.Position, m_Viewpoint.Position), 1e-4f);
        List<float> yaws = [];
        for (int i = 0; i < 200; i++)
        {
            Host.Step(0.02f);
            // Noted in every frame, since the end alone wouldn't tell which way round the camera
            // went.
            yaws.Add(m_Pivot.LocalEulerAngles.Y);
        }

        // From 350 to 10 degrees the short way is 20 degrees through zero, so yaws lie near 350 to
        // 360 or 0 to 10. The long way would pass 180. One degree is left on either side for
        // rounding.
        Assert.DoesNotContain(yaws, static yaw => yaw is > 11 and < 349);
        Assert.Equal(10, yaws[^1], 0.1f);
        Assert.Equal(0, Vector3.Distance(m_Viewpoint.LocalPosition, new Vector3(0, 6, -30)), 0.01f);
        Assert.Equal(0, Vector3.Distance(eye.Position, m_Viewpoint.Position), 1e-4f);
        Assert.Equal(45, MainCamera.instance.cacheCamera.FieldOfView);
        Assert.False(MainCamera.instance.physicsRaycaster.Enabled);

        // Taken before the camera is destroyed, as its transforms can't be asked afterwards.
        Vector3 last = m_Viewpoint.Position;
        m_Root.GameObject.Destroy();
        Step();
        // The last transform receives the viewpoint's pose. It still held the map's position, so a
        // match shows that the fight's view was stored over it.
        CameraBackup.LoadTransformTR(new GameObject("A").Transform, new GameObject("B").Transform, saved);
        Assert.Equal(0, Vector3.Distance(last, saved.Position), 1e-4f);
        Assert.Null(MainCamera.GetListenerOfLateUpdate());
    }

    /// <summary>Struck again while it shakes, or in one long frame: what rests is never lost.</summary>
    [Theory]
    [InlineData(0.02f)]
    [InlineData(0.3f)]
    [InlineData(1)]
    public void WhatShakesEndsWhereItRested(float frame)
    {
        Transform body = new GameObject("Body").Transform;
        TransformShake shake = new GameObject("Shake").AddAuthored<TransformShake>(
            ("m_PositionIntenseX", 1.6f), ("m_PositionIntenseY", 0.3f), ("m_TimeSeconds", 0.3f), ("m_TimeInterval", 0.04f));
        // The shaker moves another object than its own, so the body is what has to be watched.
        shake.target = body;
        body.Position = m_Viewpoint.LocalPosition = new Vector3(1, 2, 3);
        m_Viewpoint.LocalRotation = Rotations.Euler(10, 0, 0);
        (Vector3, Vector3, Quaternion) rest = Look();
        HashSet<(Vector3, Vector3, Quaternion)> seen = [];
        for (int blow = 0; blow < 3; blow++)
        {
            m_Camera.Enabled = true;
            m_Camera.Shake();
            shake.Shake();
            // Shorter than the 0.3 seconds of a shake, so the second and third blows strike while
            // the one before is still going at short frames.
            Shake(0.16f);
        }

        // Frames of 0.02 give about eight poses a blow. The long frames give one a blow, three at
        // most in the set.
        Assert.Equal(frame < 0.1f, seen.Count > 6);
        // The farthest a single shake reaches is the root of 1.6² + 0.3², about 1.63. A blow that
        // took a shaken pose for its rest could go beyond 1.7.
        Assert.All(seen, pose => Assert.InRange(Vector3.Distance(pose.Item1, rest.Item1), 0, 1.7f));
        Shake(1);
        // Compared exactly, not nearly: the resting pose must be put back, or small remainders
        // would add up over many blows.
        Assert.Equal(rest, Look());
        Assert.False(shake.Enabled);

        (Vector3, Vector3, Quaternion) Look() => (body.Position, m_Viewpoint.LocalPosition, m_Viewpoint.LocalRotation);

        void Shake(float seconds)
        {
            // At least one frame is stepped, even when a frame is longer than the time asked for.
            for (float time = 0; time < seconds; time += frame)
            {
                Host.Step(frame);
                seen.Add(Look());
            }
        }
    }

    [Fact]
    public void ANodeStaysAtItsPartOfTheBodyAndTurnsOnlyAboutItsUprightAxis()
    {
        Transform body = new GameObject("Body").Transform;
        VirtualNodeTransform node = new GameObject("Node").AddComponent<VirtualNodeTransform>();
        Transform viewer = new GameObject("Viewer").Transform;
        (body.Position, viewer.Position) = (new Vector3(3, 4, 5), new Vector3(13, 40, 5));
        (node.target, node.lookAt, node.offset) = (body, viewer, new Vector3(0, 2, 0));
        Step();
        Assert.Equal(new Vector3(3, 6, 5), node.Transform.Position);
        // The viewer is 10 away along X and far above. Only the level direction counts, so the
        // node faces straight along X without tilting.
        Assert.Equal(0, Vector3.Distance(Vector3.UnitX, node.Transform.Forward), 1e-5f);

        // It stays where it was when its body is gone, and still turns.
        node.isGrounded = true;
        // One frame with the body still there sets the node on the ground; that is the place it
        // must keep afterwards.
        Step();
        body.GameObject.Destroy();
        viewer.Position = new Vector3(3, 9, 50);
        Step(2);
        // X and Z are the body's last ones, and the height is 0 instead of 4 plus the offset of 2.
        Assert.Equal(new Vector3(3, 0, 5), node.Transform.Position);
        Assert.Equal(0, Vector3.Distance(Vector3.UnitZ, node.Transform.Forward), 1e-5f);
        Assert.Empty(Errors);
    }

    /// <summary>Over a point of the field it stays while the camera moves; each label is used again when its time is over.</summary>
    [Fact]
    public void PopupsStayOverWhatTheyTellOfAndAreUsedAgain()
    {
        Transform canvas = new GameObject("Canvas", isRect: true).Transform;
        canvas.GameObject.AddComponent<Canvas>();
        PopupLabelManager manager = GameObject.Instantiate(Host.Content.Load<GameObject>("Prefabs/Sequence/Battle/Popups")!, canvas).GetComponent<PopupLabelManager>()!;
        Camera camera = MainCamera.instance!.cacheCamera;
        // A point 50 in front of the camera, chosen by its place on the screen so that the label
        // is sure to be in sight.
        Vector3 place = camera.ScreenToWorld(new Vector3(200, 300, 50));
        manager.Add(PopupLabelManager.Kind.DamageWeak, 74, place, coordinate: true, up: true);
        manager.Add(PopupLabelManager.Kind.DamageWeak, 75, new Vector3(9, 9, 0), coordinate: false, up: false);
        manager.Add(PopupLabelManager.Kind.Miss, 1, place, coordinate: true, up: true);
        // Taken now, in the order of adding, because using a label again changes the order of the
        // children.
        Transform[] labels = [.. Enumerable.Range(0, manager.Transform.ChildCount).Select(manager.Transform.GetChild)];
        Assert.Equal(3, labels.Length);
        // First with the camera at rest, then moved by 5: the label has to follow the point's new
        // place on the screen, while the one given a fixed place stays.
        foreach (float x in new[] { 0f, 5 })
        {
            MainCamera.instance.cacheTransform.Position += new Vector3(x, 0, 0);
            Step();
            Vector3 seen = camera.WorldToScreen(place);
            Assert.Equal(0, Vector2.Distance(new Vector2(seen.X, seen.Y), CanvasPlane.WorldToScreen(labels[0].Position, null)), 0.1f);
            Assert.Equal(new Vector3(9, 9, 0), labels[1].Position);
        }

        // Together a second, after which all three labels have run out.
        Host.Step(0.5f);
        Host.Step(0.5f);
        Assert.All(labels, static label => Assert.False(label.GameObject.IsActive));
        manager.Add(PopupLabelManager.Kind.DamageWeak, 76, place, coordinate: true, up: true);
        Assert.Equal(3, manager.Transform.ChildCount);
        // No fourth label is made: the first of this kind comes back and moves to the end of the
        // children, index 2, where a canvas draws it over the others.
        Assert.Same(labels[0], manager.Transform.GetChild(2));
        Assert.Empty(Errors);
    }
}
