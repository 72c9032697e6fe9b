/*
 * Lets tests set the non-public instance fields marked with AuthoredAttribute through reflection,
 * on an object at hand or on a component that is just being added to a game object.
 */
using System;
using System.Reflection;
using Engine;

namespace Tests;

/// <summary>Sets authored fields as a template would, where a test needs no template.</summary>
internal static class Authoring
{
    public static T Author<T>(this T target, params (string Field, object? Value)[] values)
        where T : class
    {
        foreach ((string name, object? value) in values)
        {
            Find(target.GetType(), name).SetValue(target, value);
        }

        return target;
    }

    /// <summary>Adds a component whose authored fields are set before it is created.</summary>
    public static T AddAuthored<T>(this GameObject target, params (string Field, object? Value)[] values)
        where T : Component, new()
    {
        // The object stays inactive while the component is added and filled in; it ends up active
        // even if it was not before.
        target.SetActive(false);
        T component = target.AddComponent<T>().Author(values);
        target.SetActive(true);
        return component;
    }

    private static FieldInfo Find(Type? type, string name)
    {
        // Reflection does not return a base class's private fields for a derived type, so each
        // level is asked for its own.
        for (; type is not null; type = type.BaseType)
        {
            if (type.GetField(name, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.DeclaredOnly) is { } field
                && field.IsDefined(typeof(AuthoredAttribute)))
            {
                return field;
            }
        }

        throw new ArgumentException($"There is no authored field '{name}'.", nameof(name));
    }
}
