using System;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;

namespace Engine;

/// <summary>Finds component and data classes by name, as much of it as tells them apart. No other class can be named in content.</summary>
internal sealed class TypeNames
{
    private readonly Dictionary<string, List<Type>> m_Types = new(StringComparer.Ordinal);
    private readonly HashSet<Assembly> m_Known = [];

    /// <param name="game">The game's own classes; those of other assemblies are looked for when a name isn't found.</param>
    public TypeNames(Assembly? game)
    {
        Add(typeof(Component).Assembly);
        if (game is not null)
        {
            Add(game);
        }
    }

    /// <summary>The one class of that name below a base class; several or none is a fault.</summary>
    public Type? Find(string name, Type kind, FilePlace place, FaultList faults)
    {
        List<Type> found = Find(name, kind);
        if (found.Count == 0 && AddOthers())
        {
            found = Find(name, kind);
        }

        switch (found.Count)
        {
            case 1:
                return found[0];
            case 0:
                faults.Add(place, $"there is no class '{name}'", name, m_Types.Where(entry => entry.Value.Exists(type => type.IsAssignableTo(kind))).Select(entry => entry.Key));
                return null;
            default:
                faults.Add(place, $"'{name}' may be {string.Join(" or ", found.Select(FullName))}: write more of the name");
                return null;
        }
    }

    /// <summary>Whether a name, short or longer, names the type or one it is derived from.</summary>
    public static bool Fits(Type type, string name)
    {
        for (Type? at = type; at is not null && at != typeof(object); at = at.BaseType)
        {
            if (IsCalled(at, name))
            {
                return true;
            }
        }

        return false;
    }

    private static bool IsCalled(Type type, string name)
    {
        string full = FullName(type);
        return full.EndsWith(name, StringComparison.Ordinal) && (full.Length == name.Length || full[^(name.Length + 1)] == '.');
    }

    private static string FullName(Type type) => type.FullName!.Replace('+', '.');

    private List<Type> Find(string name, Type kind) =>
        m_Types.GetValueOrDefault(name[(name.LastIndexOf('.') + 1)..], []).FindAll(type => type.IsAssignableTo(kind) && IsCalled(type, name));

    /// <summary>True when there were others.</summary>
    private bool AddOthers()
    {
        string engine = typeof(Component).Assembly.GetName().Name!;
        bool isNew = false;
        foreach (Assembly assembly in AppDomain.CurrentDomain.GetAssemblies())
        {
            if (Array.Exists(assembly.GetReferencedAssemblies(), name => name.Name == engine))
            {
                isNew |= Add(assembly);
            }
        }

        return isNew;
    }

    private bool Add(Assembly assembly)
    {
        if (!m_Known.Add(assembly))
        {
            return false;
        }

        Array.ForEach(assembly.GetTypes(), Add);
        return true;
    }

    private void Add(Type type)
    {
        if (type.IsAbstract || type.ContainsGenericParameters || type.IsAssignableTo(typeof(Transform))
            || !(type.IsSubclassOf(typeof(Component)) || type.IsSubclassOf(typeof(DataAsset))))
        {
            return;
        }

        if (!m_Types.TryGetValue(type.Name, out List<Type>? types))
        {
            m_Types.Add(type.Name, types = []);
        }

        types.Add(type);
    }
}
