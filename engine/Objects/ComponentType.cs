/*
 * Finds out by reflection, once for each component type, what would be too slow to ask for each
 * component. The constructor of Component fetches the shared entry through Of; the field copier is
 * added when it is first asked for.
 */
using System;
using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>What the engine knows of a component type: which callbacks it overrides, and its execution order.</summary>
internal sealed class ComponentType
{
    private static readonly ConcurrentDictionary<Type, ComponentType> s_Types = new();

    /// <summary>
    /// Indexed by Callback. Just the steps from FixedUpdate to Quit are filled in, so those must
    /// stay the first values of the enum.
    /// </summary>
    private readonly bool[] m_Overrides = new bool[FrameSlots.Length];
    private readonly Type m_Type;
    private FieldCopy? m_CopyFields;

    private ComponentType(Type type)
    {
        m_Type = type;
        // The attribute is inherited: a type without its own takes that of its nearest base, and 0
        // if there is none.
        Order = type.GetCustomAttribute<ExecutionOrderAttribute>(true)?.Order ?? 0;
        m_Overrides[(int)Callback.FixedUpdate] = IsOverridden(type, "OnFixedUpdate");
        m_Overrides[(int)Callback.Update] = IsOverridden(type, "OnUpdate");
        m_Overrides[(int)Callback.Animate] = IsOverridden(type, nameof(Component.OnAnimate));
        m_Overrides[(int)Callback.LateUpdate] = IsOverridden(type, "OnLateUpdate");
        m_Overrides[(int)Callback.Pause] = IsOverridden(type, "OnPause");
        m_Overrides[(int)Callback.Quit] = IsOverridden(type, "OnQuit");
        HasRendered = IsOverridden(type, "OnRendered");
        HasStart = IsOverridden(type, "OnStart");
    }

    public int Order { get; }

    public bool HasStart { get; }

    public bool HasRendered { get; }

    public FieldCopy CopyFields => m_CopyFields ??= FieldCopier.Of(m_Type);

    public static ComponentType Of(Type type) => s_Types.GetOrAdd(type, static key => new ComponentType(key));

    /// <summary>A new component that hangs on nothing yet.</summary>
    public Component Create() => (Component)Activator.CreateInstance(m_Type, nonPublic: true)!;

    public bool Overrides(Callback step) => m_Overrides[(int)step];

    /// <summary>
    /// The names must match the methods of Component exactly: a misspelt one finds no method and
    /// throws when the type is first used.
    /// </summary>
    private static bool IsOverridden(Type type, string name)
    {
        const BindingFlags Flags = BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public;
        Type[] parameters = name == "OnPause" ? [typeof(bool)] : [];
        // The lookup gives the most derived version, so an override in a base between Component
        // and this type counts too.
        return type.GetMethod(name, Flags, parameters)!.DeclaringType != typeof(Component);
    }
}
