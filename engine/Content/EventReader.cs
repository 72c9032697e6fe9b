/*
 * Turns the text of an event into calls that can be made later, by matching each part against a
 * pattern and finding the object, the component and the method by reflection. Read settles the
 * target at once from the node tree, whose objects must already exist, while ReadClipCall settles
 * only the type and the method and leaves the object's path as text. A call that can't be settled
 * is left out, and the others stay.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using System.Text.RegularExpressions;

namespace Engine;

/// <summary>Reads what an event calls: "View.OnClickQuest, Background:GameObject.SetActive(false)".</summary>
internal sealed partial class EventReader(ValueReader values, FaultList faults)
{
    /// <param name="text">The calls, with commas between.</param>
    /// <param name="place">Where they are written.</param>
    /// <param name="scope">The object that has the event.</param>
    /// <param name="given">The types of the event's own values.</param>
    public BoundCall[] Read(string text, FilePlace place, ObjectNode scope, Type[] given)
    {
        List<BoundCall> calls = [];
        // A comma splits unless a closing bracket follows it with no opening one between.
        // "A.Tint(1,2), B.Stop" splits only at the second comma, since "2)" follows the first.
        foreach (string part in BetweenCalls().Split(text))
        {
            Match match = Call().Match(part.Trim());
            if (!match.Success)
            {
                faults.Add(place, $"'{part.Trim()}' is no call: it is written as Component.Operation");
            }
            else if (FindTarget(TextOf(match, "object"), match.Groups["component"].Value, place, scope) is { } target
                && FindOperation(target.GetType(), match.Groups["operation"].Value, TextOf(match, "constant"), place, scope, given) is var (operation, constant))
            {
                // Reached only when both lookups succeed, as the tuple pattern doesn't match null.
                // The method is searched on the target's actual class, not on the name as written.
                calls.Add(new BoundCall(target, operation, constant));
            }
        }

        return [.. calls];
    }

    /// <summary>A call whose component is looked up when it is due.</summary>
    public ClipCall? ReadClipCall(string text, float time, FilePlace place, TypeNames types)
    {
        Match match = Call().Match(text.Trim());
        if (!match.Success)
        {
            faults.Add(place, $"'{text}' is no call: it is written as Component.Operation");
            return null;
        }

        string component = match.Groups["component"].Value;
        // GameObject is no component, so the search for component types wouldn't find it.
        Type? type = component == nameof(GameObject) ? typeof(GameObject) : types.Find(component, typeof(Component), place, faults);
        // A clip gives no values of its own and there is no node to look names up from, so the
        // method must take the written constant or nothing.
        return type is not null && FindOperation(type, match.Groups["operation"].Value, TextOf(match, "constant"), place, null, []) is var (operation, constant)
            ? new ClipCall(time, TextOf(match, "object"), type, operation, constant)
            : null;
    }

    /// <summary>
    /// Tells a group that is missing from one that is empty: "View.Show" has the constant null,
    /// "View.Show()" an empty one, and FindOperation then looks for a method with one parameter.
    /// </summary>
    private static string? TextOf(Match match, string group) => match.Groups[group] is { Success: true } found ? found.Value : null;

    private EngineObject? FindTarget(string? path, string component, FilePlace place, ObjectNode scope)
    {
        if (path is not null)
        {
            // The path must lead to exactly one object; none or several give no target.
            if (values.FindObjects(path, place, scope) is not [{ } named])
            {
                return null;
            }

            EngineObject? found = OnObject(named, component);
            if (found is null)
            {
                faults.Add(place, $"the object '{named.Name}' has no {component}", component, named.Components.Select(other => other.Type.Name));
            }

            return found;
        }

        ObjectNode outermost = scope;
        // Goes from the event's own object up through its parents, so the nearest one with the
        // component wins. Only when none has it is the whole tree below the outermost searched,
        // and there the component must be the only one, as nearness no longer decides.
        for (ObjectNode? node = scope; node is not null; node = node.Parent)
        {
            outermost = node;
            if (OnObject(node, component) is { } found)
            {
                return found;
            }
        }

        List<EngineObject> all = [];
        Collect(outermost, component, all);
        if (all.Count != 1)
        {
            faults.Add(place, all.Count == 0 ? $"there is no component '{component}' in this file" : $"there are {all.Count} components '{component}': write Object:{component}");
        }

        return all.Count == 1 ? all[0] : null;
    }

    private static EngineObject? OnObject(ObjectNode node, string component) => component == nameof(GameObject)
        ? node.Object
        : node.Object?.Components.FirstOrDefault(other => TypeNames.Fits(other.GetType(), component));

    /// <summary>
    /// Counts an object once even if it has several fitting components, because OnObject returns
    /// the first.
    /// </summary>
    private static void Collect(ObjectNode node, string component, List<EngineObject> into)
    {
        if (OnObject(node, component) is { } found)
        {
            into.Add(found);
        }

        node.Children.ForEach(child => Collect(child, component, into));
    }

    /// <summary>The public operation that is meant, with its constant if it takes one.</summary>
    private (MethodInfo Operation, object? Constant)? FindOperation(Type type, string operation, string? constant, FilePlace place, ObjectNode? scope, Type[] given)
    {
        // Leaves out property and event accessors, generic methods and what comes from object
        // itself. The same list feeds the suggestion when the name is wrong.
        MethodInfo[] operations = [.. type.GetMethods(BindingFlags.Instance | BindingFlags.Public)
            .Where(method => method.ReturnType == typeof(void) && !method.IsSpecialName && !method.IsGenericMethod && method.DeclaringType != typeof(object))];
        MethodInfo[] called = Array.FindAll(operations, method => method.Name == operation);
        if (called.Length == 0)
        {
            faults.Add(place, $"{type.Name} has no public operation '{operation}' that returns nothing", operation, operations.Select(method => method.Name));
            return null;
        }

        if (constant is not null)
        {
            // The first overload with one parameter is taken, whatever its type; the others aren't
            // tried if the constant doesn't suit it.
            MethodInfo? takesOne = Array.Find(called, method => method.GetParameters().Length == 1);
            // As text, "a, b" would pass for a single constant, so a comma is refused here. For
            // other types the value reader decides about it.
            if (takesOne?.GetParameters()[0].ParameterType == typeof(string) && constant.Contains(',', StringComparison.Ordinal))
            {
                faults.Add(place, $"'{constant}': an event gives one constant at most");
                return null;
            }

            if (takesOne is not null)
            {
                return values.TryRead(takesOne.GetParameters()[0].ParameterType, constant.Trim(), place, scope, out object? value) && value is not null ? (takesOne, value) : null;
            }
        }
        else if ((Array.Find(called, method => Takes(method, given)) ?? Array.Find(called, method => Takes(method, []))) is { } fitting)
        {
            // The overload that takes the event's own values is preferred, and one without
            // parameters is the second choice. Null says that no constant was written.
            return (fitting, null);
        }

        faults.Add(place, $"{type.Name}.{operation} doesn't take {(constant is not null ? $"'{constant}'" : "what this event gives")}");
        return null;
    }

    /// <summary>
    /// Value types must match exactly, so an int fits neither float nor object. A reference type
    /// also fits a parameter of a base class or interface.
    /// </summary>
    private static bool Takes(MethodInfo method, Type[] given)
    {
        ParameterInfo[] parameters = method.GetParameters();
        return parameters.Length == given.Length && given.Zip(parameters).All(pair =>
            pair.First == pair.Second.ParameterType || (!pair.First.IsValueType && pair.First.IsAssignableTo(pair.Second.ParameterType)));
    }

    /// <summary>A comma that isn't inside brackets.</summary>
    [GeneratedRegex(@",(?![^(]*\))")]
    private static partial Regex BetweenCalls();

    /// <summary>
    /// The last word after a dot is the operation, and what stands before it the component:
    /// "Background:GameObject.SetActive(false)" gives Background, GameObject, SetActive and false,
    /// and "Ui.View.Open" gives the component "Ui.View".
    /// </summary>
    [GeneratedRegex(@"^((?<object>[^:()]+):)?(?<component>\w+(\.\w+)*)\.(?<operation>\w+)(\((?<constant>[^)]*)\))?$")]
    private static partial Regex Call();
}
