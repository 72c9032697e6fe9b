/*
 * Gathers the components below a set of templates and answers questions about what their authored
 * fields name. Text ids are read by reflection, event calls by walking the authored fields, and
 * clip targets by trying to bind them. The methods hand back findings and leave it to the caller
 * which of them are failures.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using App.UI;
using Engine;

namespace Tests;

/// <summary>What a set of templates names, to be held against what there is.</summary>
internal sealed class ContentSurvey
{
    private readonly List<Component> m_Components;

    public ContentSurvey(IEnumerable<GameObject> templates) =>
        m_Components = [.. templates.SelectMany(template => template.GetComponentsInChildren<Component>(includeInactive: true))];

    public IEnumerable<(string Id, string Path)> TextIds => m_Components.OfType<Localize>()
        .Where(text => text.Enabled)
        .Select(text => ((string)AuthoredField.Find(typeof(Localize), "id")!.Info.GetValue(text)!, text.GameObject.Path));

    /// <summary>Operations that are named as if an event called them.</summary>
    public List<string> FindUnboundOperations()
    {
        // The operations that some authored event calls, to be subtracted from the candidates
        // below.
        HashSet<MethodInfo> called = [.. m_Components.SelectMany(Events).SelectMany(raised => raised.Authored).Select(call => call.Operation)];
        // Types are taken once each and with their own methods only, so an inherited operation
        // isn't listed again for a subclass. Names like OnClickClose or OnFadeFinished qualify if
        // they return void.
        return [.. m_Components.Select(component => component.GetType()).Distinct()
            .SelectMany(type => type.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly))
            .Where(method => method.ReturnType == typeof(void) && (method.Name.StartsWith("OnClick", StringComparison.Ordinal) || (method.Name.StartsWith("On", StringComparison.Ordinal) && method.Name.EndsWith("Finished", StringComparison.Ordinal))))
            .Where(method => !called.Contains(method))
            .Select(method => $"{method.DeclaringType!.FullName}.{method.Name}")];
    }

    /// <summary>
    /// A target that can't be bound from the animator's transform counts as missing; an animator
    /// without a controller adds nothing.
    /// </summary>
    public List<string> FindMissingNodes() => [.. m_Components.OfType<Animator>()
        .SelectMany(animator => (animator.Controller?.Targets ?? [])
            .Where(target => TargetBinding.Create(target, animator.Transform) is null)
            .Select(target => $"{animator.GameObject.Path}: {target.Node} {target.Property}"))];

    private static IEnumerable<IAuthoredEvent> Events(object holder)
    {
        foreach (AuthoredField field in AuthoredField.Of(holder.GetType()))
        {
            object? value = field.Info.GetValue(holder);
            // A single value is wrapped in an array so that one loop serves both cases. A string
            // is enumerable too, but must not be taken apart into characters.
            IEnumerable values = value is IEnumerable and not string ? (IEnumerable)value : (object?[])[value];
            foreach (object? item in values)
            {
                if (item is IAuthoredEvent raised)
                {
                    // An event is handed out as it is, without searching its own fields.
                    yield return raised;
                }
                else if (item is not (null or EngineObject or string))
                {
                    // Plain records are searched in turn. Engine objects are not followed: they
                    // are references, which could lead out of the template or round in circles.
                    foreach (IAuthoredEvent inner in Events(item))
                    {
                        yield return inner;
                    }
                }
            }
        }
    }
}
