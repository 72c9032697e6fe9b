using System.Numerics;

namespace Engine;

/// <summary>Gives its object a size of its own in a layout, or keeps it out of one.</summary>
public sealed class LayoutElement : Component
{
    [Authored] private Vector2 m_PreferredSize = new(-1);
    [Authored] private bool m_IgnoreLayout;

    /// <summary>A part below zero leaves the answer to the other components.</summary>
    public Vector2 PreferredSize
    {
        get => m_PreferredSize;
        set
        {
            if (m_PreferredSize != value)
            {
                m_PreferredSize = value;
                MarkStale();
            }
        }
    }

    /// <summary>The group around it leaves it where it is.</summary>
    public bool IgnoreLayout
    {
        get => m_IgnoreLayout;
        set
        {
            if (m_IgnoreLayout != value)
            {
                m_IgnoreLayout = value;
                MarkStale();
            }
        }
    }

    protected override void OnEnable() => MarkStale();

    protected override void OnDisable() => MarkStale();

    private void MarkStale() => EngineHost.Current.Layout.MarkStale((RectTransform)Transform);
}
