using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>Holds an interface: everything below it is drawn together, seen by its camera.</summary>
[ExecutionOrder(int.MaxValue)]
public sealed class Canvas : Component
{
    /// <summary>Its size in canvas units, whatever the window's.</summary>
    public static readonly Vector2 ReferenceSize = new(1080, 1920);

    [Authored] private Camera? m_Camera;
    [Authored] private int m_SortingOrder;
    [Authored] private bool m_InWorld;
    [Authored] private float m_Distance = 100;

    private readonly List<Graphic> m_Graphics = [];
    private bool m_IsOrderStale = true;

    /// <summary>What sees it; a canvas inside another is seen by that one's camera.</summary>
    public Camera? Camera
    {
        get => m_Camera ?? Outer?.Camera;
        set
        {
            m_Camera = value;
            Fit();
        }
    }

    /// <summary>Canvases of one camera draw from low to high. Zero inside another canvas: right after that one.</summary>
    public int SortingOrder
    {
        get => m_SortingOrder != 0 ? m_SortingOrder : Outer?.SortingOrder ?? 0;
        set
        {
            if (m_SortingOrder != value)
            {
                m_SortingOrder = value;
                EngineHost.Current.Drawing.SortCanvases();
            }
        }
    }

    /// <summary>Lies where its object is, instead of filling the camera's picture.</summary>
    public bool InWorld { get => m_InWorld; set => m_InWorld = value; }

    /// <summary>Pixels of the screen in a canvas unit.</summary>
    public float ScaleFactor => (Camera.IsNull() ? EngineHost.Current.Screen.Size.Y : Camera.PixelSize.Y) / ReferenceSize.Y;

    /// <summary>All that shows in it, in the order in which it is drawn.</summary>
    internal IReadOnlyList<Graphic> Graphics
    {
        get
        {
            if (m_IsOrderStale)
            {
                m_IsOrderStale = false;
                Collect(Transform);
            }

            return m_Graphics;
        }
    }

    private Canvas? Outer => Transform.Parent?.GameObject.GetComponentInParent<Canvas>(true);

    /// <summary>Something below it came, went or changed its place in the order.</summary>
    internal void MarkOrderStale()
    {
        m_IsOrderStale = true;
        m_Graphics.Clear();
    }

    protected override void OnCreate() => Fit();

    protected override void OnEnable()
    {
        EngineHost.Current.Drawing.Add(this);
        Fit();
    }

    protected override void OnDisable() => EngineHost.Current.Drawing.Remove(this);

    protected override void OnLateUpdate() => Fit();

    /// <summary>Puts itself before its camera, so that it fills the height of the picture.</summary>
    private void Fit()
    {
        if (m_InWorld || Outer is not null || Transform is not RectTransform rect)
        {
            return;
        }

        rect.SizeDelta = ReferenceSize;
        if (m_Camera.IsNull())
        {
            return;
        }

        Transform seen = m_Camera.Transform;
        float height = 2 * (m_Camera.Orthographic ? m_Camera.OrthographicSize : m_Distance * MathF.Tan(m_Camera.FieldOfView * (MathF.PI / 360)));
        rect.Position = seen.Position + (seen.Forward * m_Distance);
        rect.Rotation = seen.Rotation;
        rect.LocalScale = new Vector3(height / ReferenceSize.Y);
    }

    private void Collect(Transform target)
    {
        foreach (Component component in target.GameObject.Components)
        {
            if (component is Graphic { IsRunning: true } graphic)
            {
                m_Graphics.Add(graphic);
            }
        }

        foreach (Transform child in target.Children)
        {
            if (child.GameObject.IsActive && child.GetComponent<Canvas>() is null)
            {
                Collect(child);
            }
        }
    }
}
