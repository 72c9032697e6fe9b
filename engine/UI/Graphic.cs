using System;
using System.Collections;
using System.Numerics;

namespace Engine;

/// <summary>Base of all that shows in a canvas. It is built anew only when something about it has changed.</summary>
public abstract class Graphic : Component, ILayoutElement, ITransformWatcher
{
    [Authored] private Color m_Color = Color.White;
    [Authored] private bool m_RaycastTarget = true;

    private Color m_RendererColor = Color.White;
    private Color m_FadeTarget;
    private Routine? m_Fade;
    private bool m_IsWatching;

    /// <summary>Where its canvas keeps its picture.</summary>
    internal CanvasSlot Slot;

    public Color Color
    {
        get => m_Color;
        set
        {
            if (m_Color != value)
            {
                m_Color = value;
                SetVerticesDirty();
            }
        }
    }

    /// <summary>Colours the finished picture, on top of its own colour; this is what fades change.</summary>
    public Color RendererColor
    {
        get => m_RendererColor;
        set
        {
            if (m_RendererColor != value)
            {
                m_RendererColor = value;
                SetVerticesDirty();
            }
        }
    }

    /// <summary>Touches stop here.</summary>
    public bool RaycastTarget { get => m_RaycastTarget; set => m_RaycastTarget = value; }

    /// <summary>The canvas it shows in; none while it hangs outside of one.</summary>
    public Canvas? Canvas => GameObject.GetComponentInParent<Canvas>(true);

    public RectTransform RectTransform => (RectTransform)Transform;

    /// <summary>The size it would like to have, in canvas units.</summary>
    public virtual Vector2 PreferredSize => Vector2.Zero;

    /// <summary>Its picture has to be built anew.</summary>
    internal bool AreVerticesDirty { get; private set; } = true;

    /// <summary>It, or something that it stands in, may have moved.</summary>
    internal bool IsMoved { get; set; } = true;

    /// <summary>The nearest mask around it, as its canvas found it.</summary>
    internal Mask? Mask { get; set; }

    /// <summary>The nearest canvas group around it, its own object's included.</summary>
    internal CanvasGroup? Group { get; set; }

    /// <summary>A picture that it shows instead of sprites and glyphs.</summary>
    internal virtual Texture? OwnTexture => null;

    /// <summary>How much room its picture will need, in rectangles.</summary>
    internal virtual int ExpectedRectangles => 1;

    /// <summary>Its corners already stand on whole pixels relative to each other.</summary>
    internal virtual bool KeepsSize => false;

    /// <summary>Its picture is built anew before it is next drawn.</summary>
    public void SetVerticesDirty() => AreVerticesDirty = true;

    /// <summary>The layout around it is worked out anew in this frame's layout step.</summary>
    public void SetLayoutDirty()
    {
        if (IsCreated && Transform is RectTransform rect)
        {
            EngineHost.Current.Layout.MarkStale(rect);
        }
    }

    /// <summary>Takes the size of what it shows, where that has one.</summary>
    public virtual void SetNativeSize()
    {
    }

    /// <summary>Changes <see cref="RendererColor"/> over time; at once when it takes no time or the object is hidden.</summary>
    public void CrossFadeColor(Color target, float duration, bool ignoresTimeScale = true, bool withAlpha = true)
    {
        m_Fade?.Stop();
        m_Fade = null;
        m_FadeTarget = withAlpha ? target : target.WithAlpha(m_RendererColor.A);
        if (duration <= 0 || !IsRunning)
        {
            RendererColor = m_FadeTarget;
        }
        else if (m_FadeTarget != m_RendererColor)
        {
            m_Fade = StartRoutine(Fade(m_RendererColor, duration, ignoresTimeScale));
        }
    }

    /// <summary>
    /// Whether a touch at a point of the screen reaches it: it takes touches, the point is in its rectangle and in the masks around it,
    /// and neither a filter nor a canvas group keeps it away.
    /// </summary>
    public bool Contains(Vector2 screenPoint)
    {
        if (!IsRunning || Canvas is not { IsRunning: true } canvas)
        {
            return false;
        }

        // The canvas finds the masks and groups around it.
        _ = canvas.Graphics;
        return Contains(screenPoint, canvas.Camera);
    }

    /// <summary>The same for one that its canvas has just listed.</summary>
    internal bool Contains(Vector2 screenPoint, Camera? camera)
    {
        if (!m_RaycastTarget || Group is { IsTouchable: false } || !CanvasPlane.Contains(RectTransform, screenPoint, camera))
        {
            return false;
        }

        for (Mask? mask = Mask; mask is not null; mask = mask.Outer)
        {
            if (!CanvasPlane.Contains((RectTransform)mask.Transform, screenPoint, camera))
            {
                return false;
            }
        }

        return AreFiltersPassed(screenPoint, camera);
    }

    /// <summary>Builds its picture into corners, in its own space; without an override a plain rectangle in its colour.</summary>
    protected virtual void OnPopulate(VertexHelper vertices) => vertices.AddRectangle(RectTransform.Rect, m_Color);

    protected override void OnEnable()
    {
        if (!m_IsWatching)
        {
            m_IsWatching = true;
            Transform.Watch(this);
            if (Transform is RectTransform rect)
            {
                rect.RectChanged += OnMoved;
            }
        }

        IsMoved = true;
        Canvas.MarkTreeChanged();
        SetLayoutDirty();
    }

    protected override void OnDisable()
    {
        if (m_Fade is not null)
        {
            m_Fade.Stop();
            m_Fade = null;
            RendererColor = m_FadeTarget;
        }

        Slot = default;
        Canvas.MarkTreeChanged();
        SetLayoutDirty();
    }

    protected override void OnDestroy()
    {
        if (m_IsWatching)
        {
            Transform.Unwatch(this);
            if (Transform is RectTransform rect)
            {
                rect.RectChanged -= OnMoved;
            }
        }
    }

    internal override void OnRehung() => Canvas.MarkTreeChanged();

    void ITransformWatcher.OnMoved() => OnMoved();

    /// <summary>Builds its picture and lets the effects beside it change it.</summary>
    internal void Populate(VertexHelper vertices, float pixelScale)
    {
        AreVerticesDirty = false;
        vertices.Begin(pixelScale, OwnTexture is not null);
        try
        {
            OnPopulate(vertices);
            foreach (Component component in GameObject.ComponentList)
            {
                if (component is IMeshEffect effect && component.IsRunning)
                {
                    effect.ModifyMesh(vertices);
                }
            }
        }
        catch (Exception exception)
        {
            Log.Failure(this, nameof(OnPopulate), exception);
            vertices.Clear();
        }
    }

    private void OnMoved() => IsMoved = true;

    private bool AreFiltersPassed(Vector2 screenPoint, Camera? camera)
    {
        for (Transform? at = Transform; at is not null; at = at.Parent)
        {
            foreach (Component component in at.GameObject.ComponentList)
            {
                if (component is IRaycastFilter filter && component.IsRunning && !IsPassed(component, filter, screenPoint, camera))
                {
                    return false;
                }
            }
        }

        return true;
    }

    /// <summary>One that fails keeps nothing away.</summary>
    private static bool IsPassed(Component component, IRaycastFilter filter, Vector2 screenPoint, Camera? camera)
    {
        try
        {
            return filter.IsRaycastLocationValid(screenPoint, camera);
        }
        catch (Exception exception)
        {
            Log.Failure(component, nameof(IRaycastFilter), exception);
            return true;
        }
    }

    private IEnumerator Fade(Color start, float duration, bool ignoresTimeScale)
    {
        for (float time = 0; time < duration; time += ignoresTimeScale ? Time.UnscaledDelta : Time.Delta)
        {
            RendererColor = Color.Lerp(start, m_FadeTarget, time / duration);
            yield return null;
        }

        RendererColor = m_FadeTarget;
        m_Fade = null;
    }
}
