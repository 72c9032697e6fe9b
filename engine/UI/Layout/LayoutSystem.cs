using System.Collections.Generic;

namespace Engine;

/// <summary>Places, once a frame, what layout groups and fitters drive and something has changed about.</summary>
internal sealed class LayoutSystem
{
    /// <summary>Groups whose sizes hang on each other through plain objects settle in as many passes as they are deep.</summary>
    private const int MaxPasses = 10;

    private List<RectTransform> m_Waiting = [];
    private List<RectTransform> m_Placing = [];
    private RectTransform? m_Current;

    /// <summary>The size that an object would like, its children or its place have changed: whatever that moves is placed anew.</summary>
    public void MarkStale(RectTransform changed)
    {
        RectTransform? root = IsDriver(changed) ? changed : null;
        for (Transform? above = changed.Parent; above is RectTransform parent && IsGroup(parent); above = above.Parent)
        {
            root = parent;
        }

        if (root is not null && root != m_Current && !m_Waiting.Contains(root))
        {
            m_Waiting.Add(root);
        }
    }

    public void Run()
    {
        for (int pass = 0; pass < MaxPasses && m_Waiting.Count > 0; pass++)
        {
            (m_Waiting, m_Placing) = (m_Placing, m_Waiting);
            foreach (RectTransform root in m_Placing)
            {
                if (!root.IsDestroyed)
                {
                    m_Current = root;
                    Place(root);
                }
            }

            m_Current = null;
            m_Placing.Clear();
        }

        m_Waiting.Clear();
    }

    /// <summary>Widths first, since a text's height follows from its width.</summary>
    private static void Place(RectTransform root)
    {
        for (int axis = 0; axis < 2; axis++)
        {
            FitTree(root, axis);
            PlaceChildren(root, axis);
        }

        // A rectangle tells of its next change only after it was read.
        _ = root.Rect;
    }

    private static void PlaceChildren(RectTransform parent, int axis)
    {
        if (parent.GetComponent<Group>() is not { IsRunning: true } group)
        {
            return;
        }

        group.Place(axis);
        foreach (Transform child in parent.Children)
        {
            if (child is RectTransform rect)
            {
                PlaceChildren(rect, axis);
            }
        }
    }

    /// <summary>Inner ones first: a group is as large as what stands in it.</summary>
    private static void FitTree(RectTransform rect, int axis)
    {
        if (IsGroup(rect))
        {
            foreach (Transform child in rect.Children)
            {
                if (child is RectTransform inner)
                {
                    FitTree(inner, axis);
                }
            }
        }

        if (rect.GetComponent<SizeFitter>() is { IsRunning: true } fitter)
        {
            fitter.Fit(axis);
        }
    }

    private static bool IsDriver(RectTransform rect) => IsGroup(rect) || rect.GetComponent<SizeFitter>() is { IsRunning: true };

    private static bool IsGroup(RectTransform rect) => rect.GetComponent<Group>() is { IsRunning: true };
}
