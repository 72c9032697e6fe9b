/*
 * Compiles a small IL method for each type that assigns its authored fields one by one, passing
 * each value through a copier where sharing it would be wrong. FindCopier picks that copier from
 * the field's declared type. References are redirected through EngineObject.Twin, so the twins
 * must be set before a copier runs.
 */
using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Reflection;
using System.Reflection.Emit;

namespace Engine;

/// <summary>Copies the authored fields of one object into another of the same type.</summary>
internal delegate void FieldCopy(object from, object to);

/// <summary>
/// Makes a <see cref="FieldCopy"/> for each type. Arrays, lists and records get a copy of their own; objects that are being copied
/// are replaced by their twins, also in what templates have bound to events; assets are shared.
/// </summary>
internal static class FieldCopier
{
    private static readonly ConcurrentDictionary<Type, FieldCopy> s_Copies = new();

    /// <summary>
    /// Compiling a type doesn't compile the records in its fields; CopyRecord asks for those when
    /// it runs, so a record type may have a field of its own type.
    /// </summary>
    public static FieldCopy Of(Type type) => s_Copies.GetOrAdd(type, Compile);

    private static FieldCopy Compile(Type type)
    {
        if (AuthoredField.Of(type).Length == 0)
        {
            return static (_, _) => { };
        }

        // Skipping visibility lets the emitted code reach private fields and the private copiers
        // of this class.
        DynamicMethod method = new("CopyFields", null, [typeof(object), typeof(object)], typeof(FieldCopier).Module, skipVisibility: true);
        ILGenerator code = method.GetILGenerator();
        foreach (AuthoredField field in AuthoredField.Of(type))
        {
            // Stfld wants the target on the stack below the value, so the copy is loaded before
            // the original.
            Load(code, OpCodes.Ldarg_1, field.Info.DeclaringType!);
            Load(code, OpCodes.Ldarg_0, field.Info.DeclaringType!);
            code.Emit(OpCodes.Ldfld, field.Info);
            if (FindCopier(field.Info.FieldType) is { } copier)
            {
                code.Emit(OpCodes.Call, copier);
            }

            code.Emit(OpCodes.Stfld, field.Info);
        }

        code.Emit(OpCodes.Ret);
        return method.CreateDelegate<FieldCopy>();
    }

    /// <summary>
    /// Unbox leaves a pointer into the boxed struct, so a store changes the box itself and not a
    /// temporary value.
    /// </summary>
    private static void Load(ILGenerator code, OpCode argument, Type type)
    {
        code.Emit(argument);
        code.Emit(type.IsValueType ? OpCodes.Unbox : OpCodes.Castclass, type);
    }

    private static MethodInfo Generic(string name, Type type) =>
        typeof(FieldCopier).GetMethod(name, BindingFlags.Static | BindingFlags.NonPublic)!.MakeGenericMethod(type);

    /// <summary>What makes a copy's value of an original's; none where both can have the same.</summary>
    private static MethodInfo? FindCopier(Type type)
    {
        if (type.IsArray)
        {
            return Generic(nameof(CopyArray), type.GetElementType()!);
        }

        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>))
        {
            return Generic(nameof(CopyList), type.GetGenericArguments()[0]);
        }

        if (type.IsAssignableTo(typeof(IAuthoredEvent)))
        {
            return Generic(nameof(CopyEvent), type);
        }

        // An interface may hold a component or something else, which only the value can tell;
        // FindTwin checks it at run time.
        if (type.IsInterface || type == typeof(GameObject) || type == typeof(EngineObject) || type.IsAssignableTo(typeof(Component)))
        {
            return Generic(nameof(FindTwin), type);
        }

        // Other engine objects, such as textures, are shared even if they have authored fields.
        // Strings, numbers and types without authored fields are simply assigned.
        return !type.IsAssignableTo(typeof(EngineObject)) && AuthoredField.Of(type).Length > 0 ? Generic(nameof(CopyRecord), type) : null;
    }

    /// <summary>
    /// Null, and objects outside what is being copied, have no twin and come back unchanged.
    /// </summary>
    private static T FindTwin<T>(T value)
        where T : class => value is EngineObject { Twin: T twin } ? twin : value;

    /// <summary>
    /// An empty array can be shared because nothing in it can change. An empty list can grow, so
    /// CopyList makes a new one.
    /// </summary>
    private static T[] CopyArray<T>(T[] values)
    {
        if (values is null or [])
        {
            return values!;
        }

        return Element<T>.Copy is { } copy ? Array.ConvertAll(values, copy) : (T[])values.Clone();
    }

    private static List<T> CopyList<T>(List<T> values) =>
        values is null ? null! : Element<T>.Copy is { } copy ? values.ConvertAll(copy) : [.. values];

    private static T CopyRecord<T>(T record)
    {
        if (record is null)
        {
            return record;
        }

        // Made from the value's own type, so a derived record stays derived. It needs a
        // constructor without parameters, and fields that aren't authored keep what that sets. A
        // struct stays boxed until it is filled.
        object copy = Activator.CreateInstance(record.GetType(), nonPublic: true)!;
        Of(record.GetType())(record, copy);
        return (T)copy;
    }

    private static T CopyEvent<T>(T original)
        where T : class, IAuthoredEvent, new()
    {
        // Only the authored calls go over, each aimed at its target's twin if there is one.
        return original is null ? original! : new T { Authored = Array.ConvertAll(original.Authored, static call => call.On(FindTwin(call.Target))) };
    }

    /// <summary>How the parts of arrays and lists are copied.</summary>
    private static class Element<T>
    {
        /// <summary>
        /// Looked up once for each element type; null means that the elements can be taken as they
        /// are.
        /// </summary>
        public static readonly Converter<T, T>? Copy = FindCopier(typeof(T))?.CreateDelegate<Converter<T, T>>();
    }
}
