/*
 * Creates game objects for a tree of ObjectNodes in two passes. Create makes each object with its
 * components, hangs it under its parent and notes in the nodes what was made; Bind then walks the
 * same tree, has RecordBinder set the fields and places each object. Create must have gone through
 * the whole tree before Bind starts, because Bind works on what is noted there and skips what
 * could not be made.
 */
using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>Makes templates out of what is written: first all objects and components, then their fields, so that any can name any.</summary>
internal sealed class TemplateBuilder(RecordBinder binder, ValueReader values, FaultList faults)
{
    public GameObject Create(ObjectNode node, Transform? parent = null)
    {
        // Under a rectangle an object becomes one too, unless it is written with a pos and no
        // rect.
        bool isRect = node.Attributes.ContainsKey("rect") || (parent is RectTransform && !node.Attributes.ContainsKey("pos"));
        GameObject made = GameObject.CreateTemplate(node.Name, isRect);
        node.Object = made;
        if (parent is not null)
        {
            made.Transform.Hang(parent);
            made.Layer = parent.GameObject.Layer;
        }

        if (Read(node, "layer") is { } layer)
        {
            // An unknown layer gets a fault and the object goes to layer 0, not to its parent's.
            made.Layer = Math.Max(Layers.Find(layer.Text!), 0);
            if (Layers.Find(layer.Text!) < 0)
            {
                faults.Add(layer.Place, $"there is no layer '{layer.Text}'", layer.Text!, Layers.Names);
            }
        }

        foreach (ComponentNode component in node.Components)
        {
            AddComponent(made, component);
        }

        foreach (ObjectNode child in node.Children)
        {
            Create(child, made.Transform);
        }

        return made;
    }

    public void Bind(ObjectNode node)
    {
        foreach (ComponentNode component in node.Components)
        {
            if (component.Component is { } made)
            {
                binder.Bind(made, component, node);
            }
        }

        // Placing comes after the fields, because a rect without a size takes that of the Image's
        // sprite, which has only just been set.
        if (node.Object is { } target)
        {
            Place(node, target);
        }

        node.Children.ForEach(Bind);
    }

    private static Written? Read(ObjectNode node, string attribute) => node.Attributes.GetValueOrDefault(attribute) is { Text: not null } value ? value : null;

    private void AddComponent(GameObject target, ComponentNode node)
    {
        try
        {
            // Fails when the constructor throws or there is none without parameters. The node's
            // Component then stays null and Bind passes over it.
            node.Component = (Component)Activator.CreateInstance(node.Type, nonPublic: true)!;
        }
        catch (Exception exception) when (exception is System.Reflection.TargetInvocationException or MissingMethodException)
        {
            faults.Add(node.Place, $"{node.Type.Name} can't be made: {(exception.InnerException ?? exception).Message}");
            return;
        }

        if (node.Component is Graphic && target.Transform is not RectTransform)
        {
            faults.Add(node.Place, $"{node.Type.Name} shows in a rectangle, and '{target.Name}' has none: give its outermost object a rect");
        }

        // Taken out of the values, so that RecordBinder doesn't look for a field of that name
        // later.
        if (node.Values.Remove("enabled", out Written? enabled) && enabled.Text is { } text
            && values.TryRead(typeof(bool), text, enabled.Place, null, out object? isEnabled))
        {
            node.Component.SetEnabledSilently((bool)isEnabled!);
        }

        target.AddSleeping(node.Component);

        // Compiled here, mostly off the frame, and not with the first copy.
        _ = node.Component.Type.CopyFields;
    }

    private void Place(ObjectNode node, GameObject target)
    {
        if (target.Transform is RectTransform rect)
        {
            Vector2 size = target.GetComponent<Image>()?.Sprite?.Size ?? Vector2.Zero;
            RectWords.Apply(rect, Read(node, "rect"), Read(node, "pivot"), size, faults);
            // Both can meet only if a rect is written as well; the rect then wins and the pos is
            // not used.
            if (Read(node, "pos") is { } position)
            {
                faults.Add(position.Place, "an object has either a rect or a pos");
            }
        }
        else if (Get<Vector3>(node, "pos") is { } position)
        {
            target.Transform.LocalPosition = position;
        }

        target.Transform.LocalRotation = Get<Quaternion>(node, "rot") ?? Quaternion.Identity;
        target.Transform.LocalScale = Get<Vector3>(node, "scale") ?? Vector3.One;
        target.SetActiveSilently(Get<bool>(node, "active") ?? true);
    }

    /// <summary>
    /// Null both when nothing is written and when the text can't be read, so the caller's default
    /// stands in for either. There is no scope, as these values name no objects.
    /// </summary>
    private T? Get<T>(ObjectNode node, string attribute)
        where T : struct =>
        Read(node, attribute) is { } written && values.TryRead(typeof(T), written.Text!, written.Place, null, out object? value) ? (T)value! : null;
}
