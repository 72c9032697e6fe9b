using System;
using System.Collections.Generic;
using System.Numerics;
using Engine;

namespace App.General;

/// <summary>Makes pieces of the text on the same object links.</summary>
public sealed class LinkedText : Component, IPointerClickHandler
{
    private readonly List<(int Start, int End, Action OnClick)> m_Links = [];

    /// <param name="start">The link's first character in the text, tags included.</param>
    /// <param name="end">The first one behind it.</param>
    /// <param name="onClick">Runs when the player taps it.</param>
    public void Add(int start, int end, Action onClick) => m_Links.Add((start, end, onClick));

    public void OnPointerClick(PointerEventData data)
    {
        if (GetComponent<Text>() is not { } text || !CanvasPlane.TryScreenToLocal(Transform, data.Position, data.PressCamera, out Vector2 place))
        {
            return;
        }

        int index = text.FindIndex(place);
        if (m_Links.Find(link => index >= link.Start && index <= link.End) is { OnClick: { } onClick })
        {
            onClick();
        }
    }
}
