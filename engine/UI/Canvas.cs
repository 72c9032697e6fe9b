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

    private static int s_TreeVersion;

    [Authored] private Camera? m_Camera;
    [Authored] private int m_SortingOrder;
    [Authored] private bool m_InWorld;
    [Authored] private float m_Distance = 100;

    private readonly List<Mask> m_Masks = [];
    private List<Graphic> m_Graphics = [];
    private List<Graphic> m_Collected = [];
    private int m_SeenTreeVersion = -1;

    /// <summary>What sees it; a canvas inside another is seen by that one's camera.</summary>
    public Camera? Camera
    {
        get => m_Camera ?? Outer?.Camera;
        set
        {
            m_Camera = value;
            EngineHost.Current.Drawing.SortCanvases();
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
    public bool InWorld => m_InWorld || (Outer?.InWorld ?? false);

    /// <summary>Canvas units in a pixel of the screen: by them the way of a finger feels the same in any window.</summary>
    public static float UnitsPerPixel => ReferenceSize.Y / EngineHost.Current.Screen.Size.Y;

    /// <summary>Pixels of the screen in a canvas unit.</summary>
    public float ScaleFactor => (Camera.IsNull() ? EngineHost.Current.Screen.Size.Y : Camera.PixelSize.Y) / ReferenceSize.Y;

    /// <summary>All that shows in it, in the order in which it is drawn.</summary>
    internal List<Graphic> Graphics
    {
        get
        {
            Collect();
            return m_Graphics;
        }
    }

    /// <summary>Counts the changes of what shows in it, or in which order.</summary>
    internal int OrderVersion { get; private set; }

    /// <summary>The masks that have to do with it, outer ones first.</summary>
    internal List<Mask> Masks => m_Masks;

    internal CanvasMesh Mesh { get; } = new();

    /// <summary>The one that it comes right after.</summary>
    internal Canvas? Leader => m_SortingOrder == 0 ? Outer : null;

    private Canvas? Outer => Transform.Parent?.GameObject.GetComponentInParent<Canvas>(true);

    /// <summary>Something that shows, or masks or fades others, came, went or changed its place in its tree.</summary>
    internal static void MarkTreeChanged() => s_TreeVersion++;

    /// <summary>From an object's space to this canvas's, with exact numbers as long as nothing is turned or scaled.</summary>
    internal Matrix4x4 PlaceOf(Transform target)
    {
        Matrix4x4 place = Matrix4x4.Identity;
        Transform? at = target;
        for (; at is not null && at != Transform; at = at.Parent)
        {
            if (at.LocalScale == Vector3.One && at.LocalRotation.IsIdentity)
            {
                place.Translation += at.LocalPosition;
                continue;
            }

            Matrix4x4 local = Matrix4x4.CreateScale(at.LocalScale) * Matrix4x4.CreateFromQuaternion(at.LocalRotation);
            local.Translation = at.LocalPosition;
            place *= local;
        }

        // What lies around a canvas inside another is reached through the world.
        return at is not null || !Matrix4x4.Invert(Transform.WorldMatrix, out Matrix4x4 inverse) ? place : target.WorldMatrix * inverse;
    }

    internal override void OnRehung()
    {
        EngineHost.Current.Drawing.SortCanvases();
        MarkTreeChanged();
    }

    protected override void OnCreate() => Fit();

    protected override void OnEnable()
    {
        EngineHost.Current.Drawing.Add(this);
        MarkTreeChanged();
        Fit();
    }

    protected override void OnDisable()
    {
        EngineHost.Current.Drawing.Remove(this);
        MarkTreeChanged();
    }

    protected override void OnLateUpdate() => Fit();

    protected override void OnDestroy() => Mesh.Dispose();

    /// <summary>Puts itself before its camera, so that it fills the height of the picture.</summary>
    private void Fit()
    {
        if (m_InWorld || Transform is not RectTransform rect || Outer is not null)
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

    private void Collect()
    {
        if (m_SeenTreeVersion == s_TreeVersion)
        {
            return;
        }

        m_SeenTreeVersion = s_TreeVersion;
        m_Masks.Clear();
        m_Collected.Clear();
        Collect(Transform, CollectMasksAround(Transform.Parent), Transform.Parent?.GameObject.GetComponentInParent<CanvasGroup>(true));
        if (!IsSame(m_Collected, m_Graphics))
        {
            (m_Graphics, m_Collected) = (m_Collected, m_Graphics);
            OrderVersion++;
        }

        m_Collected.Clear();
    }

    private static bool IsSame(List<Graphic> some, List<Graphic> others)
    {
        if (some.Count != others.Count)
        {
            return false;
        }

        for (int i = 0; i < some.Count; i++)
        {
            if (some[i] != others[i])
            {
                return false;
            }
        }

        return true;
    }

    private Mask? CollectMasksAround(Transform? target)
    {
        if (target is null)
        {
            return null;
        }

        Mask? outer = CollectMasksAround(target.Parent);
        return target.GetComponent<Mask>() is { IsRunning: true } mask ? Add(mask, outer) : outer;
    }

    private Mask Add(Mask mask, Mask? outer)
    {
        mask.Outer = outer;
        m_Masks.Add(mask);
        return mask;
    }

    private void Collect(Transform target, Mask? mask, CanvasGroup? group)
    {
        List<Component> components = target.GameObject.ComponentList;
        foreach (Component component in components)
        {
            if (component is CanvasGroup { IsRunning: true } own)
            {
                own.Outer = group;
                group = own;
            }
        }

        Mask? inside = mask;
        foreach (Component component in components)
        {
            if (component is Graphic { IsRunning: true, Transform: RectTransform } graphic)
            {
                graphic.Mask = mask;
                graphic.Group = group;
                m_Collected.Add(graphic);
            }
            else if (component is Mask { IsRunning: true, Transform: RectTransform } own)
            {
                inside = Add(own, mask);
            }
        }

        foreach (Transform child in target.Children)
        {
            if (child.GameObject.IsActive && child.GetComponent<Canvas>() is not { IsRunning: true })
            {
                Collect(child, inside, group);
            }
        }
    }
}
