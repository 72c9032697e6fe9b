/*
 * Ties one animated target to the object it names, through a rest value and a setter that both
 * deal in a Vector4. Create finds the node at or below the root, keeps the value it has at that
 * moment, and picks a setter for the transform, the active state or a component's property. Mix
 * blends two such vectors, and Write hands one to the setter. Stepped values travel as an index in
 * X, with -1 for the kept value, so Create has to run before a clip changes the object.
 */
using System;
using System.Numerics;
using System.Reflection;

namespace Engine;

/// <summary>Writes what clips say into one object.</summary>
internal sealed class TargetBinding(AnimationTarget target, Vector4 rest, Action<Vector4> write)
{
    /// <summary>The value from before any clip.</summary>
    public Vector4 Rest { get; } = rest;

    public void Write(Vector4 value) => write(value);

    /// <summary>From one value to another, the right way for its kind.</summary>
    public Vector4 Mix(Vector4 from, Vector4 to, float share) => target switch
    {
        { Steps: not null } => share < 0.5f ? from : to,
        { Property: AnimationTarget.Rotation } => Quaternion.Slerp(from.AsQuaternion(), to.AsQuaternion(), share).AsVector4(),
        _ => Vector4.Lerp(from, to, share),
    };

    /// <summary>None when the object hasn't got what the target names.</summary>
    public static TargetBinding? Create(AnimationTarget target, Transform root)
    {
        if (FindNode(root, target.Node) is not { } node)
        {
            return null;
        }

        switch (target.Property)
        {
            // Stands before the plain case, so that a RectTransform is moved by its anchored
            // position and only other nodes by LocalPosition.
            case AnimationTarget.Position when node is RectTransform rect:
                return new TargetBinding(target, new Vector4(rect.AnchoredPosition3D, 0), value => rect.AnchoredPosition3D = value.AsVector3());
            case AnimationTarget.Position:
                return new TargetBinding(target, new Vector4(node.LocalPosition, 0), value => node.LocalPosition = value.AsVector3());
            case AnimationTarget.Rotation:
                return new TargetBinding(target, node.LocalRotation.AsVector4(), value => node.LocalRotation = value.AsQuaternion());
            case AnimationTarget.Scale:
                return new TargetBinding(target, new Vector4(node.LocalScale, 0), value => node.LocalScale = value.AsVector3());
        }

        // The steps of such a target have to hold bools, for the setter's cast throws on anything
        // else, null included.
        if (target.Component == typeof(GameObject))
        {
            return CreateSteps(target, node.GameObject.ActiveSelf, value => node.GameObject.SetActive((bool)value!));
        }

        foreach (Component component in node.GameObject.Components)
        {
            if (target.Component!.IsInstanceOfType(component))
            {
                return Create(target, component, target.Member!);
            }
        }

        return null;
    }

    /// <summary>The animator's object itself (".") or the first below it of that name or path.</summary>
    public static Transform? FindNode(Transform root, string path)
    {
        if (path == "." || path == root.GameObject.Name)
        {
            return root;
        }

        if (root.Find(path) is { } found)
        {
            return found;
        }

        // Goes depth first: the whole branch of an earlier child is searched before the next child
        // gets its turn.
        foreach (Transform child in root.Children)
        {
            if (FindNode(child, path) is { } below)
            {
                return below;
            }
        }

        return null;
    }

    private static TargetBinding Create(AnimationTarget target, Component component, PropertyInfo member)
    {
        object? value = member.GetValue(component);
        // Binds the setter once, so that later writes need neither reflection nor boxing. T has to
        // be the property's declared type, or the delegate can't be made.
        Action<T> Set<T>() => member.SetMethod!.CreateDelegate<Action<T>>(component);
        switch (value)
        {
            case float number:
                Action<float> setNumber = Set<float>();
                return new TargetBinding(target, new Vector4(number), changed => setNumber(changed.X));
            case Vector2 vector:
                Action<Vector2> setVector2 = Set<Vector2>();
                return new TargetBinding(target, new Vector4(vector, 0, 0), changed => setVector2(changed.AsVector2()));
            case Vector3 vector:
                Action<Vector3> setVector3 = Set<Vector3>();
                return new TargetBinding(target, new Vector4(vector, 0), changed => setVector3(changed.AsVector3()));
            case Color color:
                Action<Color> setColor = Set<Color>();
                return new TargetBinding(target, color.ToVector(), changed => setColor(new Color(changed.X, changed.Y, changed.Z, changed.W)));
            default:
                return CreateSteps(target, value, changed => member.SetValue(component, changed));
        }
    }

    /// <summary>-1 stands for the value from before any clip.</summary>
    private static TargetBinding CreateSteps(AnimationTarget target, object? rest, Action<object?> set)
    {
        // Starts at -1 because the object still holds its rest value. Of the indices -1, 0, 0, 2,
        // -1 only three reach the setter: 0, 2 and the last -1.
        int shown = -1;
        return new TargetBinding(target, new Vector4(-1), value =>
        {
            // The cast cuts the fraction off, so X must arrive whole. For a target with steps Mix
            // sees to that by choosing one side: "from" at a share of 0.4, "to" at 0.5.
            int index = (int)value.X;
            if (index != shown)
            {
                shown = index;
                set(index < 0 ? rest : target.Steps![index]);
            }
        });
    }
}
