using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>Base of what shows a mesh in the world. It tells the drawing system only what has changed.</summary>
public abstract class Renderer : Component, ITransformWatcher
{
    [Authored] private Material? m_Material;
    [Authored] private float m_Reach;

    private readonly List<(string Name, Vector4 Value)> m_Values = [];
    private (string Name, Texture Texture)? m_Texture;
    private Mesh? m_Mesh;
    private RendererStore? m_Store;
    private int m_Slot = -1;

    public Material? Material
    {
        get => m_Material;
        set
        {
            if (m_Material != value)
            {
                m_Material?.Users.Remove(this);
                m_Material = value;
                if (m_Store is not null)
                {
                    value?.Users.Add(this);
                    OnLookChanged();
                }
            }
        }
    }

    /// <summary>How far from a camera it is still drawn; 0 for as far as the camera sees.</summary>
    public float Reach
    {
        get => m_Reach;
        set
        {
            m_Reach = value;
            m_Store?.SetReach(m_Slot, value);
        }
    }

    /// <summary>Whether any camera drew it in the last frame.</summary>
    public bool IsVisible => m_Store is not null && m_Store.WasSeen(m_Slot);

    /// <summary>Raised when it stands somewhere new or shows another mesh.</summary>
    internal event Action? Placed;

    /// <summary>The sphere in the world around all that it shows: centre and radius.</summary>
    internal Vector4 Sphere { get; private set; }

    /// <summary>The store knows already that it has moved.</summary>
    internal bool IsQueued { get; set; }

    /// <summary>The texture that it shows in place of its material's, and that one's number in the shader.</summary>
    internal (int Index, Texture? Texture) OwnTexture =>
        m_Texture is { } own && m_Material?.Shader.FindTexture(own.Name) is >= 0 and int index ? (index, own.Texture) : (-1, null);

    /// <summary>For models: the places and colours of their objects.</summary>
    internal virtual ReadOnlySpan<Vector4> Nodes => default;

    /// <summary>Where its mesh stands in the world, three vectors each time, when that isn't once at its place.</summary>
    internal virtual ReadOnlySpan<Vector4> Copies => default;

    /// <summary>From its mesh to the world.</summary>
    internal virtual Matrix4x4 Place => Transform.WorldMatrix;

    internal Mesh? ShownMesh
    {
        get => m_Mesh;
        private protected set
        {
            if (m_Mesh != value)
            {
                m_Mesh?.Users.Remove(this);
                m_Mesh = value;
                if (m_Store is not null)
                {
                    value?.Users.Add(this);
                    OnLookChanged();
                    OnMoved();
                }
            }
        }
    }

    /// <summary>Shows a value of its own in place of its material's, by the name in the shader.</summary>
    public void SetVector(string name, Vector4 value)
    {
        int index = 0;
        while (index < m_Values.Count && m_Values[index].Name != name)
        {
            index++;
        }

        if (index == m_Values.Count)
        {
            m_Values.Add((name, value));
        }
        else if (m_Values[index].Value == value)
        {
            return;
        }

        m_Values[index] = (name, value);
        if (m_Store is not null && m_Material?.Shader.FindValue(name) is >= 0 and int place)
        {
            m_Store.SetValue(m_Slot, place, value);
        }
    }

    public void SetFloat(string name, float value) => SetVector(name, new Vector4(value));

    public void SetColor(string name, Color value) => SetVector(name, value.ToVector());

    /// <summary>Shows one texture of its own in place of its material's; none gives the material's back.</summary>
    public void SetTexture(string name, Texture? texture)
    {
        m_Texture = texture is null ? null : (name, texture);
        if (m_Store is not null)
        {
            OnLookChanged();
        }
    }

    /// <summary>Its place or its mesh has changed: it is looked at once, before the next cameras draw.</summary>
    public void OnMoved() => m_Store?.QueueMoved(this);

    /// <summary>What it is drawn with has changed.</summary>
    internal void OnLookChanged()
    {
        if (m_Store is null || m_Material is null)
        {
            m_Store?.SetLook(m_Slot, null, null);
            return;
        }

        m_Store.SetLook(m_Slot, m_Mesh, m_Material);
        foreach ((string name, Vector4 value) in m_Values)
        {
            if (m_Material.Shader.FindValue(name) is >= 0 and int place)
            {
                m_Store.SetValue(m_Slot, place, value);
            }
        }
    }

    /// <summary>Tells the store where it stands, if it still shows.</summary>
    internal void UpdatePlace()
    {
        IsQueued = false;
        if (m_Store is not null)
        {
            Sphere = FindSphere();
            m_Store.SetPlace(m_Slot, Place, Sphere);
            Placed?.Invoke();
        }
    }

    private protected abstract Vector4 FindSphere();

    /// <summary>By how much it lengthens anything at most: exact, but for axes that an uneven scale around a turn has skewed.</summary>
    private protected static float LargestScale(in Matrix4x4 matrix)
    {
        Vector3 x = new(matrix.M11, matrix.M12, matrix.M13);
        Vector3 y = new(matrix.M21, matrix.M22, matrix.M23);
        Vector3 z = new(matrix.M31, matrix.M32, matrix.M33);
        float xy = MathF.Abs(Vector3.Dot(x, y));
        float xz = MathF.Abs(Vector3.Dot(x, z));
        float yz = MathF.Abs(Vector3.Dot(y, z));
        return MathF.Sqrt(MathF.Max(x.LengthSquared() + xy + xz, MathF.Max(y.LengthSquared() + xy + yz, z.LengthSquared() + xz + yz)));
    }

    protected override void OnEnable()
    {
        m_Store = EngineHost.Current.Drawing.Renderers;
        m_Slot = m_Store.Add(this);
        m_Store.SetReach(m_Slot, m_Reach);
        m_Mesh?.Users.Add(this);
        m_Material?.Users.Add(this);
        Transform.Watch(this);
        OnLayerChanged();
        OnLookChanged();
        OnMoved();
    }

    protected override void OnDisable()
    {
        Transform.Unwatch(this);
        m_Mesh?.Users.Remove(this);
        m_Material?.Users.Remove(this);
        m_Store?.Remove(m_Slot);
        m_Store = null;
        m_Slot = -1;
        Placed?.Invoke();
    }

    internal override void OnLayerChanged() => m_Store?.SetLayer(m_Slot, GameObject.Layer);
}
