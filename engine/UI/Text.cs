using System.Numerics;

namespace Engine;

/// <summary>Shows text with rich-text tags, broken into lines by its rectangle.</summary>
public sealed class Text : Graphic
{
    [Authored] private string m_Content = "";
    [Authored] private float m_Size = 32;
    [Authored] private bool m_RichText = true;

    public string Content
    {
        get => m_Content;
        set
        {
            if (m_Content != value)
            {
                m_Content = value;
                SetVerticesDirty();
                SetLayoutDirty();
            }
        }
    }

    public float Size { get => m_Size; set => m_Size = value; }

    /// <summary>Tags such as color and size are read, not shown.</summary>
    public bool RichText { get => m_RichText; set => m_RichText = value; }

    /// <summary>The width on one line and the height at its present width, by the same code that draws it.</summary>
    public override Vector2 PreferredSize => throw new System.NotImplementedException();

    /// <summary>How wide a string would be on one line with this text's settings.</summary>
    public float Measure(string content) => throw new System.NotImplementedException();
}
