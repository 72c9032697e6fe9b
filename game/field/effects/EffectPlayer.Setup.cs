using System.Numerics;
using App.ActionData;
using Engine;

namespace App.Field.Effects;

// Three ways to begin. Each forgets all that the copy was held by before.
public sealed partial class EffectPlayer
{
    private Transform? m_Parent;
    private Vector3 m_Position;
    private Quaternion m_Rotation = Quaternion.Identity;
    private bool m_FollowPosition;
    private bool m_FollowRotation;
    private IUpdater? m_Updater;

    /// <summary>As its template has them.</summary>
    private Quaternion m_OwnRotation;
    private (GameObject Node, int Layer)[] m_OwnLayers = [];

    /// <summary>Hangs it on something, or stands it in the world.</summary>
    /// <param name="parent">On what it hangs.</param>
    /// <param name="position">From its parent.</param>
    /// <param name="scale">On its parent.</param>
    /// <param name="camera">What it faces.</param>
    /// <param name="layer">Below 0 it stays in the layers of its template.</param>
    /// <param name="billboard">It turns to the camera now.</param>
    /// <param name="oneshot">It ends by itself.</param>
    public void Setup(Transform? parent, Vector3 position, Vector3 scale, Camera? camera, int layer, bool billboard, bool oneshot)
    {
        Forget();
        Transform.SetParent(parent, false);
        Transform.LocalPosition = position;
        Transform.LocalScale = scale;
        if (billboard)
        {
            Transform.Rotation = FindLook(camera);
        }

        Begin(layer);
        if (oneshot)
        {
            m_StopRoutine = StartRoutine(StopWhenOver(true));
        }
    }

    /// <summary>Holds it at a node as an action says, or lets it fly from there.</summary>
    public void Setup(EffectParameter parameter, Transform? parent, Transform? movingEndPoint, Camera? camera, int layer)
    {
        Forget();
        m_Parent = parent;
        m_Position = parameter.position;
        m_Rotation = parameter.rotation;
        m_FollowPosition = parameter.followPosition;
        m_FollowRotation = parameter.followRotation;
        Transform.SetParent(null, false);
        Transform.LocalScale = parameter.scale;
        Transform.Position = parent?.TransformPoint(m_Position) ?? m_Position;
        if (parameter.objectVerticalBillboard)
        {
            Transform.Rotation = m_Rotation *= FindLook(camera);
        }
        else
        {
            Transform.Rotation = parent is null ? m_Rotation : parent.Rotation * m_Rotation;
        }

        if (movingEndPoint is not null && parameter.movingSetting is { time: > 0 } moving)
        {
            Vector3 start = Transform.Position;
            Vector3 end = movingEndPoint.Position + moving.endNodeOffset;
            (m_LineNodes[0], m_LineNodes[1], m_LineNodes[2]) = (start, ((start + end) / 2) + (Vector3.UnitY * moving.height), end);
            m_Line.RegisterNodes(m_LineNodes);
            m_MovingParameter = new MovingParameter { enabled = true, speed = m_Line.length / moving.time };
        }

        Begin(layer);
    }

    /// <summary>Leaves it to somebody else where it is.</summary>
    public void Setup(IUpdater updater, int layer)
    {
        Forget();
        m_Updater = updater;
        Transform.Position = updater.position;
        Transform.Rotation = updater.rotation;
        Transform.LocalScale = updater.scale;
        Begin(layer);
    }

    private void Forget()
    {
        StopRoutine(m_StopRoutine);
        (m_StopRoutine, m_Parent, m_Updater, m_MovingParameter) = (null, null, null, default);
        Transform.LocalRotation = m_OwnRotation;
    }

    private void Begin(int layer)
    {
        foreach ((GameObject node, int own) in m_OwnLayers)
        {
            node.Layer = layer >= 0 ? layer : own;
        }

        Play();
    }

    /// <summary>Upright, towards the camera.</summary>
    private Quaternion FindLook(Camera? camera) =>
        camera.IsNull() ? Quaternion.Identity : Rotations.Look((camera.Transform.Position - Transform.Position) * new Vector3(1, 0, 1), Vector3.UnitY);
}
