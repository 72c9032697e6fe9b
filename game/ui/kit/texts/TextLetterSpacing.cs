using System;
using System.Collections.Generic;
using System.Numerics;
using System.Text.RegularExpressions;
using Engine;

namespace Fwk.Graphics.UI;

/// <summary>Spreads the letters of the text on its object, or pulls them together; each line stays aligned.</summary>
public sealed partial class TextLetterSpacing : Component, IMeshEffect
{
    private const string SupportedTagRegexPattersn = "<b>|</b>|<i>|</i>|<size=.*?>|</size>|<color=.*?>|</color>|<material=.*?>|</material>";
    private const int CornersOfLetter = 6;

    private readonly List<UIVertex> m_Corners = [];

    /// <summary>Tags are no letters.</summary>
    [Authored] private bool m_UseRichText;

    /// <summary>More room after each letter, in hundredths of the text's size.</summary>
    [Authored] private float m_Spacing;

    private Text? m_Text;

    public float spacing
    {
        get => m_Spacing;
        set
        {
            if (m_Spacing != value)
            {
                m_Spacing = value;
                m_Text?.SetVerticesDirty();
            }
        }
    }

    [GeneratedRegex(SupportedTagRegexPattersn)]
    private static partial Regex SupportedTags { get; }

    public void ModifyMesh(VertexHelper vertices)
    {
        if (m_Text is null)
        {
            return;
        }

        m_Corners.Clear();
        vertices.GetTriangles(m_Corners);
        foreach (TextLine line in m_Text.Lines)
        {
            Spread(line.Start, m_Text.Content.AsSpan(line.Start, line.End - line.Start).TrimEnd(" \n"));
        }

        vertices.SetTriangles(m_Corners);
    }

    protected override void OnCreate() => m_Text = GetComponent<Text>();

    /// <param name="start">The line's first letter in the whole text.</param>
    /// <param name="line">Without what ends it.</param>
    private void Spread(int start, ReadOnlySpan<char> line)
    {
        bool isRich = m_UseRichText && m_Text!.RichText;
        int letters = line.Length;
        if (isRich)
        {
            foreach (ValueMatch tag in SupportedTags.EnumerateMatches(line))
            {
                letters -= tag.Length;
            }
        }

        float step = m_Spacing * m_Text!.Size / 100;
        float shift = -(letters - 1) * step * ((int)m_Text.Align % 3 / 2f);
        int from = 0;
        if (isRich)
        {
            foreach (ValueMatch tag in SupportedTags.EnumerateMatches(line))
            {
                shift = Move(start + from, start + tag.Index, shift, step);
                from = tag.Index + tag.Length;
            }
        }

        Move(start + from, start + line.Length, shift, step);
    }

    /// <summary>Moves letters, each by a step more than the one before, and gives the way of the next.</summary>
    private float Move(int from, int to, float shift, float step)
    {
        for (int i = from * CornersOfLetter; i < to * CornersOfLetter; i++)
        {
            UIVertex corner = m_Corners[i];
            m_Corners[i] = corner with { Position = corner.Position + new Vector3(shift + ((i / CornersOfLetter) - from) * step, 0, 0) };
        }

        return shift + ((to - from) * step);
    }
}
