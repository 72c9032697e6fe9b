using System;

namespace Engine;

/// <summary>Puts a component type before (negative) or after (positive) the others in every step of a frame.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ExecutionOrderAttribute(int order) : Attribute
{
    public int Order { get; } = order;
}
