using System;
using System.Collections.Generic;
using System.Reflection;

namespace Engine;

/// <summary>Something that clips move: a place, turn or size of a node, or a property of a component on it.</summary>
/// <param name="Node">The name or path below the animator's object.</param>
/// <param name="Property">"pos", "rot", "scale" or "Image.color".</param>
/// <param name="Component">The component's type; none for the first three.</param>
/// <param name="Member">The property of that component.</param>
internal sealed record AnimationTarget(string Node, string Property, Type? Component = null, PropertyInfo? Member = null)
{
    public const string Position = "pos";
    public const string Rotation = "rot";
    public const string Scale = "scale";

    /// <summary>Values that nothing lies between, such as sprites; tracks name them by their number here.</summary>
    public List<object?>? Steps { get; init; }

    public bool Equals(AnimationTarget? other) => other is not null && Node == other.Node && Property == other.Property;

    public override int GetHashCode() => HashCode.Combine(Node, Property);
}
