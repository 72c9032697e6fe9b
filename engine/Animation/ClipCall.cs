using System;
using System.Reflection;

namespace Engine;

/// <summary>A call at a moment of a clip. Clips are shared, so its component is looked for when it is due.</summary>
/// <param name="Time">In seconds.</param>
/// <param name="Node">The object that has the component; none to look for it from the animator's object on.</param>
/// <param name="Component">The component's type.</param>
/// <param name="Operation">What is called.</param>
/// <param name="Constant">What it is given, if anything.</param>
internal sealed record ClipCall(float Time, string? Node, Type Component, MethodInfo Operation, object? Constant)
{
    /// <summary>The call on an animator's object, around it or below it; none when nobody there takes it.</summary>
    public BoundCall? Bind(Transform root)
    {
        Transform? start = Node is null ? root : TargetBinding.FindNode(root, Node);
        EngineObject? target = start is null ? null : Component == typeof(GameObject) ? start.GameObject : Find(start);
        return target is null ? null : new BoundCall(target, Operation, Constant);
    }

    private Component? Find(Transform start)
    {
        for (Transform? at = start; at is not null; at = at.Parent)
        {
            if (FindOn(at.GameObject) is { } found)
            {
                return found;
            }
        }

        return start.GameObject.GetComponentsInChildren<Component>(includeInactive: true).Find(Component.IsInstanceOfType);
    }

    private Component? FindOn(GameObject target)
    {
        foreach (Component component in target.ComponentList)
        {
            if (Component.IsInstanceOfType(component) && !component.IsDestroyed)
            {
                return component;
            }
        }

        return null;
    }
}
