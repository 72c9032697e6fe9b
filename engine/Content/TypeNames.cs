using System;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;

namespace Engine;

/// <summary>Finds component, data and track classes by name, as much of it as tells them apart. No other class can be named in content.</summary>
internal sealed class TypeNames
{
    private readonly Dictionary<string, List<(Module Module, int Token)>> m_Types = new(StringComparer.Ordinal);
    private readonly HashSet<Assembly> m_Known = [];
    private readonly Assembly? m_Game;

    /// <param name="game">The game's own classes; those of other assemblies are looked for when a name isn't found.</param>
    public TypeNames(Assembly? game)
    {
        m_Game = game;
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
                faults.Add(place, $"there is no class '{name}'", name, m_Types.Keys.Where(other => Candidates(other).Any(type => IsNameable(type, kind))));
                return null;
            default:
                // The engine's own goes by its short name: every screen has a Model of its own. Next comes the class of the screen whose file it is,
                // then the game's among those of other programs.
                string[] folders = place.File.Split('/');
                if ((found.Find(static type => type.Assembly == typeof(Component).Assembly)
                    ?? FindOnly(found, type => folders.Contains(type.Namespace?.Split('.')[^1]))
                    ?? FindOnly(found, type => type.Assembly == m_Game)) is { } nearest)
                {
                    return nearest;
                }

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

    private static Type? FindOnly(List<Type> types, Predicate<Type> condition) => types.FindAll(condition) is [var only] ? only : null;

    private List<Type> Find(string name, Type kind) =>
        [.. Candidates(name[(name.LastIndexOf('.') + 1)..]).Where(type => IsNameable(type, kind) && IsCalled(type, name))];

    private IEnumerable<Type> Candidates(string simpleName) =>
        m_Types.GetValueOrDefault(simpleName, []).Select(static entry => entry.Module.ResolveType(entry.Token));

    private static bool IsNameable(Type type, Type kind) =>
        type.IsAssignableTo(kind) && !type.IsAbstract && !type.ContainsGenericParameters && !type.IsAssignableTo(typeof(Transform))
        && (type.IsSubclassOf(typeof(Component)) || type.IsSubclassOf(typeof(DataAsset)) || type.IsSubclassOf(typeof(TimelineTrack)));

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

    /// <summary>Reads the names alone: loading all the types would hold up the start.</summary>
    private unsafe bool Add(Assembly assembly)
    {
        if (!m_Known.Add(assembly) || !assembly.TryGetRawMetadata(out byte* start, out int length))
        {
            return false;
        }

        MetadataReader reader = new(start, length);
        foreach (TypeDefinitionHandle handle in reader.TypeDefinitions)
        {
            string name = reader.GetString(reader.GetTypeDefinition(handle).Name);
            if (name[0] == '<')
            {
                // The compiler's own.
                continue;
            }

            if (!m_Types.TryGetValue(name, out List<(Module Module, int Token)>? types))
            {
                m_Types.Add(name, types = []);
            }

            types.Add((assembly.ManifestModule, MetadataTokens.GetToken(handle)));
        }

        return true;
    }
}
