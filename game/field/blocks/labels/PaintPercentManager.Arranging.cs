/*
 * Chooses which labels of the current category show. OnLateUpdate calls ArrangeIfChanged, which
 * runs Arrange when the zoom, the camera's turn or the labels have changed; SetCategory runs it at
 * once. Arrange goes through the labels in order of rank and hides each one whose room overlaps a
 * room already taken.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Engine;

namespace App.Field.Icons;

/// <content>Labels that would lie on others stay hidden until there is room. Moving the map changes nothing, so that none comes and goes meanwhile.</content>
public sealed partial class PaintPercentManager
{
    private readonly List<Work> m_Sorted = [];
    private readonly List<Rect> m_Taken = [];
    /// <summary>
    /// Screen axes of the last change seen; SetCategory arranges with these too.
    /// </summary>
    private Vector3 m_Right = Vector3.UnitX;
    private Vector3 m_Up = Vector3.UnitZ;
    private float m_Scale;
    private bool m_IsArranged;

    private void ArrangeIfChanged(Transform viewpoint)
    {
        float scale = MapManager.instance?.zoomBaseScale_Total ?? 1;
        Vector3 right = viewpoint.Right;
        // Compared with the last arranged view, so slow turns add up; 1e-4 squared is a step of
        // 0.01, about 0.6 degrees.
        if (!m_IsArranged || scale != m_Scale || Vector3.DistanceSquared(right, m_Right) > 1e-4f)
        {
            (m_Scale, m_Right, m_Up) = (scale, right, viewpoint.Up);
            Arrange();
        }
    }

    /// <summary>Those with an open percent come first, then those with more of it.</summary>
    private void Arrange()
    {
        m_IsArranged = true;
        foreach (Work work in m_WorkDictionary.Values)
        {
            if (work.category == m_Category)
            {
                m_Sorted.Add(work);
            }
            else
            {
                work.renderer.GameObject.SetActive(false);
            }
        }

        // Comparing other with one sorts downwards. The id settles ties, as List.Sort isn't stable
        // and equal labels could swap.
        m_Sorted.Sort(static (one, other) =>
            (other.renderer.isOpen, other.renderer.percent).CompareTo((one.renderer.isOpen, one.renderer.percent)) is not 0 and int order
                ? order
                : string.CompareOrdinal(one.uniqId, other.uniqId));
        foreach (Work work in m_Sorted)
        {
            Rect room = FindRoomBesideThePlayer(work.renderer);
            bool isFree = !m_Taken.Exists(room.Overlaps);
            work.renderer.GameObject.SetActive(isFree);
            if (isFree)
            {
                m_Taken.Add(room);
            }
        }

        m_Sorted.Clear();
        m_Taken.Clear();
    }

    /// <summary>A label under the player's face goes the shortest way out from there.</summary>
    private Rect FindRoomBesideThePlayer(PaintPercentRenderer label)
    {
        // Drops the last step aside, so that the room is measured from the label's own place.
        label.StepAside(Vector2.Zero);
        Rect room = label.FindRoom(m_Right, m_Up);
        foreach (CharacterIconRenderer face in CharacterIconManager.instance!.activeUniqIdBlockDictionary.Values)
        {
            Rect taken = face.FindRoom(m_Right, m_Up);
            if (taken.Overlaps(room))
            {
                (float right, float left) = (taken.Max.X - room.Min.X, taken.Min.X - room.Max.X);
                (float up, float down) = (taken.Max.Y - room.Min.Y, taken.Min.Y - room.Max.Y);
                // With the face at X 0 to 10 and the label at 8 to 14, right is 2 and left is -14,
                // so across is 2.
                float across = right < -left ? right : left;
                float along = up < -down ? up : down;
                label.StepAside(MathF.Abs(across) < MathF.Abs(along) ? new Vector2(across, 0) : new Vector2(0, along));
                return label.FindRoom(m_Right, m_Up);
            }
        }

        return room;
    }
}
