using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine;

namespace App.UI;

/// <summary>Sets a short text out of tiles, a letter each, which drop in one after the other.</summary>
public sealed class TitleTiles : Component
{
    private const float Delay = 0.05f;
    private const float Fall = 0.35f;
    private const float Height = 420;

    /// <summary>How each tile leans, in degrees, and how much the row hangs towards its ends.</summary>
    private static readonly float[] s_Angles = [8.5f, 3.2f, 3.8f, -1.5f, -0.8f, -6.2f, -5.5f];
    private const float Sag = 26;

    [Authored] private string m_TextId = "";

    /// <summary>One for each colour, in turn. Each has the letter's text on it.</summary>
    [Authored] private GameObject[] m_Tiles = [];

    /// <summary>From one tile to the next, as long as the text has room.</summary>
    [Authored] private float m_Distance = 132;
    [Authored] private Curve m_Curve = Curve.Line;

    private readonly List<(Transform Tile, Vector3 Place)> m_Made = [];
    private float m_ElapsedTime;

    protected override void OnStart()
    {
        // No light lies over the letters.
        Transform.SetAsLastSibling();
        string text = Texts.Get(m_TextId).ToUpperInvariant();
        float length = text.Sum(GetWidth);
        float scale = MathF.Min(1, ((RectTransform)Transform).Rect.Width / (m_Distance * length));
        float left = -length / 2;
        foreach (char letter in text)
        {
            float width = GetWidth(letter);
            float middle = left + (width / 2);
            left += width;
            if (letter != ' ')
            {
                Transform tile = GameObject.Instantiate(m_Tiles[m_Made.Count % m_Tiles.Length], Transform).Transform;
                tile.GameObject.GetComponentInChildren<Text>()!.Content = letter.ToString();
                tile.LocalScale = new Vector3(scale);
                tile.LocalRotation = Rotations.Euler(0, 0, s_Angles[m_Made.Count % s_Angles.Length]);
                float share = middle * 2 / length;
                m_Made.Add((tile, new Vector3(middle * m_Distance * scale, -share * share * Sag, 0)));
            }
        }

        Place();
    }

    protected override void OnUpdate()
    {
        m_ElapsedTime += Time.Delta;
        Place();
        Enabled = m_ElapsedTime < (m_Made.Count * Delay) + Fall;
    }

    /// <summary>In tiles.</summary>
    private static float GetWidth(char letter) => letter == ' ' ? 0.4f : 1;

    private void Place()
    {
        for (int i = 0; i < m_Made.Count; i++)
        {
            float share = Math.Clamp((m_ElapsedTime - (i * Delay)) / Fall, 0, 1);
            m_Made[i].Tile.LocalPosition = m_Made[i].Place + new Vector3(0, Height * (1 - m_Curve.Evaluate(share)), 0);
        }
    }
}
