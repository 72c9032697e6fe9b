using System.Numerics;

namespace Engine;

/// <summary>Moves its object in the fixed step. All bodies go together when everybody has said where to, so that none sees half a step of another.</summary>
public sealed class Body : Component
{
    private Vector3? m_Position;
    private Quaternion? m_Rotation;

    /// <summary>Where it stands until the step ends.</summary>
    public Vector3 Position => Transform.Position;

    public Quaternion Rotation => Transform.Rotation;

    /// <summary>Sends it to a place in the world.</summary>
    public void MoveTo(Vector3 position)
    {
        Send();
        m_Position = position;
    }

    public void TurnTo(Quaternion rotation)
    {
        Send();
        m_Rotation = rotation;
    }

    internal void Arrive()
    {
        Transform.Position = m_Position ?? Transform.Position;
        Transform.Rotation = m_Rotation ?? Transform.Rotation;
        m_Position = null;
        m_Rotation = null;
    }

    private void Send()
    {
        if (m_Position is null && m_Rotation is null)
        {
            EngineHost.Current.Colliders.Send(this);
        }
    }
}
