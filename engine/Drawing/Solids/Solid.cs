using System.Numerics;

namespace Engine;

/// <summary>Base of the simple bodies that models are put together from, centred on their object.</summary>
public abstract class Solid : Component, ITransformWatcher
{
    [Authored] private Vector3 m_Size = Vector3.One;
    [Authored] private Color m_Color = Color.White;

    private Model? m_Model;

    public Vector3 Size
    {
        get => m_Size;
        set
        {
            if (m_Size != value)
            {
                m_Size = value;
                m_Model?.Reshape();
            }
        }
    }

    public Color Color
    {
        get => m_Color;
        set
        {
            if (m_Color != value)
            {
                m_Color = value;
                OnMoved();
            }
        }
    }

    /// <summary>What its shape depends on beside the size; equal solids have equal details.</summary>
    internal abstract (float Number, int Sides, Vector2[]? Outline) Detail { get; }

    /// <summary>How far its corners are from its object at most.</summary>
    internal float Reach
    {
        get
        {
            float reach = 0.5f;
            foreach (Vector2 corner in Detail.Outline ?? [])
            {
                reach = float.Max(reach, corner.Length());
            }

            return reach * m_Size.Length();
        }
    }

    public void OnMoved() => m_Model?.OnMoved();

    /// <summary>Adds its corners in its object's space.</summary>
    internal abstract void Build(MeshBuilder builder);

    protected override void OnEnable()
    {
        FindModel();
        Transform.Watch(this);
        OnMoved();
    }

    protected override void OnDisable()
    {
        Transform.Unwatch(this);
        OnMoved();
    }

    internal override void OnRehung()
    {
        if (IsRunning)
        {
            m_Model?.Reshape();
            FindModel();
        }
    }

    private void FindModel()
    {
        // By itself it is a model of one solid.
        m_Model = GameObject.GetComponentInParent<Model>(includeInactive: true) ?? GameObject.AddComponent<Model>();
        m_Model.Join(this);
    }

    /// <summary>Its shape has changed.</summary>
    private protected void Reshape() => m_Model?.Reshape();
}
