using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>Finds objects by name, from one object outwards: the first around it that holds one decides.</summary>
internal static class NodeSearch
{
    /// <summary>The nearest of that path in the first holder: one, or several that are equally near. A path that ends in * takes all that begin so.</summary>
    public static List<ObjectNode> Find(ObjectNode own, string path)
    {
        string[] names = path.Split('/');
        for (ObjectNode? holder = own; holder is not null; holder = holder.Parent)
        {
            if (FindInside(holder, names) is { Count: > 0 } found)
            {
                return found;
            }
        }

        return [];
    }

    public static List<ObjectNode> FindInside(ObjectNode holder, params ReadOnlySpan<string> names)
    {
        List<(ObjectNode Node, int Depth)> found = [];
        Search(holder, names, 0, true, found);
        int nearest = int.MaxValue;
        foreach ((_, int depth) in found)
        {
            nearest = Math.Min(nearest, depth);
        }

        bool takesAll = names[^1].EndsWith('*');
        List<ObjectNode> nodes = [];
        foreach ((ObjectNode node, int depth) in found)
        {
            if ((takesAll || depth == nearest) && !nodes.Contains(node))
            {
                nodes.Add(node);
            }
        }

        return nodes;
    }

    /// <summary>Every name that could have been meant from an object.</summary>
    public static IEnumerable<string> NamesAround(ObjectNode own)
    {
        ObjectNode outermost = own;
        while (outermost.Parent is { } parent)
        {
            outermost = parent;
        }

        Stack<ObjectNode> left = new([outermost]);
        while (left.TryPop(out ObjectNode? node))
        {
            if (node.Name.Length > 0)
            {
                yield return node.Name;
            }

            foreach (ObjectNode child in node.Children)
            {
                left.Push(child);
            }
        }
    }

    private static void Search(ObjectNode node, ReadOnlySpan<string> names, int depth, bool isReached, List<(ObjectNode, int)> found)
    {
        if (IsCalled(node, names[0]))
        {
            if (names.Length == 1)
            {
                found.Add((node, depth));
            }
            else
            {
                foreach (ObjectNode child in node.Children)
                {
                    Search(child, names[1..], depth + 1, false, found);
                }
            }
        }

        foreach (ObjectNode child in node.Children)
        {
            if (isReached || !child.IsWordPart)
            {
                Search(child, names, depth + 1, false, found);
            }
        }
    }

    /// <summary>A scene holds its objects without a name, and is none of them.</summary>
    private static bool IsCalled(ObjectNode node, string name) =>
        node.Name.Length > 0 && (name.EndsWith('*') ? node.Name.AsSpan().StartsWith(name.AsSpan(0, name.Length - 1)) : node.Name == name);
}
