using System.Numerics;
using App.Field;
using Engine;

/// <summary>Keeps its object on the ground, right below the field's camera.</summary>
public sealed class DebugObject : Component
{
    protected override void OnStart() => Transform.LocalPosition = Vector3.Zero;

    protected override void OnLateUpdate()
    {
        if (CameraController.instance is { } camera)
        {
            Transform.Position = camera.Transform.Position with { Y = 0 };
            Transform.Rotation = Quaternion.Identity;
        }
    }
}
