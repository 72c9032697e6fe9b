using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Reflection;

namespace Engine;

/// <summary>A field that templates set and copies take over, under the names that templates use for it.</summary>
internal sealed class AuthoredField
{
    private static readonly ConcurrentDictionary<Type, AuthoredField[]> s_Fields = new();

    private readonly Lazy<bool> m_IsRequired;

    private AuthoredField(FieldInfo info)
    {
        Info = info;
        string name = info.Name.StartsWith("m_", StringComparison.Ordinal) ? info.Name[2..] : info.Name;
        Key = char.ToLowerInvariant(name[0]) + name[1..];
        ObjectName = char.ToUpperInvariant(name[0]) + name[1..];
        m_IsRequired = new Lazy<bool>(() => !info.FieldType.IsValueType && new NullabilityInfoContext().Create(info).ReadState == NullabilityState.NotNull);
    }

    public FieldInfo Info { get; }

    /// <summary>The attribute that sets it: m_TextTitle is textTitle.</summary>
    public string Key { get; }

    /// <summary>The object that it takes when nothing is written: m_TextTitle takes TextTitle.</summary>
    public string ObjectName { get; }

    /// <summary>The code counts on it not being null.</summary>
    public bool IsRequired => m_IsRequired.Value;

    /// <summary>All of a type, those of its bases first.</summary>
    public static AuthoredField[] Of(Type type) => s_Fields.GetOrAdd(type, static key => [.. Collect(key)]);

    public static AuthoredField? Find(Type type, string key) =>
        Array.FindLast(Of(type), field => string.Equals(field.Key, key, StringComparison.OrdinalIgnoreCase));

    private static IEnumerable<AuthoredField> Collect(Type type)
    {
        if (type.BaseType is { } below)
        {
            foreach (AuthoredField field in Of(below))
            {
                yield return field;
            }
        }

        foreach (FieldInfo field in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
        {
            if (field.IsDefined(typeof(AuthoredAttribute)))
            {
                yield return new AuthoredField(field);
            }
        }
    }
}
