namespace Engine;

/// <summary>Makes its rectangle as large as the text, image or group on the same object would like it.</summary>
public sealed class SizeFitter : Component
{
    [Authored] private bool m_Width;
    [Authored] private bool m_Height = true;
    [Authored] private float m_MostHeight = float.PositiveInfinity;

    public bool FitsWidth
    {
        get => m_Width;
        set
        {
            m_Width = value;
            MarkStale();
        }
    }

    internal void Fit(int axis)
    {
        if (axis == 0 ? m_Width : m_Height)
        {
            RectTransform rect = (RectTransform)Transform;
            float size = rect.GetPreferredSize(axis);
            rect.Resize(axis, axis == 0 ? size : float.Min(size, m_MostHeight));
        }
    }

    protected override void OnEnable()
    {
        // The height of a text follows from a width that others may set.
        ((RectTransform)Transform).RectChanged += MarkStale;
        MarkStale();
    }

    protected override void OnDisable() => ((RectTransform)Transform).RectChanged -= MarkStale;

    private void MarkStale() => EngineHost.Current.Layout.MarkStale((RectTransform)Transform);
}
