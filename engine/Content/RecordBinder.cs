/*
 * Sets the fields of a target by reflection from the values and inner records of a RecordNode.
 * Bind sends each field through Set, which picks a way by the field's type and by what is written,
 * and then reports keys and records that match no field. Records inside records come back to Bind
 * through BindInner, with a scope that may have moved to another object. A required field that is
 * still null with nothing written looks for an object by the field's ObjectName.
 */
using System;
using System.Collections.Generic;
using System.Linq;

namespace Engine;

/// <summary>Sets the authored fields of components, data assets and the records inside them.</summary>
internal sealed class RecordBinder(ValueReader values, EventReader events, FaultList faults)
{
    /// <param name="target">What has the fields.</param>
    /// <param name="record">What is written.</param>
    /// <param name="scope">The object from which names are looked up; data assets have none.</param>
    public void Bind(object target, RecordNode record, ObjectNode? scope) => Bind(target, record, scope, []);

    /// <summary>
    /// The set holds the objects that fields took without being told to. A record in a single field
    /// shares it with its owner, so the two can't both take one object that way, while each item of
    /// a list starts with an empty set.
    /// </summary>
    private void Bind(object target, RecordNode record, ObjectNode? scope, HashSet<ObjectNode> taken)
    {
        AuthoredField[] fields = AuthoredField.Of(target.GetType());
        foreach (AuthoredField field in fields)
        {
            Set(target, field, record, scope, taken);
        }

        foreach ((string key, Written value) in record.Values)
        {
            if (!Array.Exists(fields, field => IsFor(field, key)))
            {
                faults.Add(value.Place, $"<{record.Name}> has no '{key}'", key, fields.Select(field => field.Key));
            }
        }

        foreach (RecordNode inner in record.Records)
        {
            if (!Array.Exists(fields, field => IsElementOf(field, inner)))
            {
                faults.Add(inner.Place, $"<{record.Name}> has no <{inner.Name}>", inner.Name, fields.Select(field => field.Key));
            }
        }
    }

    private static bool IsFor(AuthoredField field, string key) => string.Equals(field.Key, key, StringComparison.OrdinalIgnoreCase);

    /// <summary>A record has its field's name; those of a list have it without the last s.</summary>
    private static bool IsElementOf(AuthoredField field, RecordNode record) =>
        IsFor(field, ValueReader.ElementOf(field.Info.FieldType) is null ? record.Name : record.Name + "s");

    /// <summary>
    /// Engine objects are left out even if they have authored fields: a field refers to one of
    /// them, and none is made in place as a record is.
    /// </summary>
    private static bool IsRecord(Type type) => !type.IsAssignableTo(typeof(EngineObject)) && AuthoredField.Of(type).Length > 0;

    private void Set(object target, AuthoredField field, RecordNode record, ObjectNode? scope, HashSet<ObjectNode> taken)
    {
        Type type = field.Info.FieldType;
        // A value whose Text is null counts as not written, so the field goes on to the branches
        // for records and required objects.
        Written? written = record.Values.GetValueOrDefault(field.Key);
        if (type.IsAssignableTo(typeof(IAuthoredEvent)))
        {
            SetEvent(target, field, written, scope);
        }
        else if (written is { Text: { } text })
        {
            if (values.TryRead(type, text, written.Place, scope, out object? value))
            {
                field.Info.SetValue(target, value);
            }
        }
        else if (IsRecord(type))
        {
            SetRecord(target, field, record, scope, taken);
        }
        else if (ValueReader.ElementOf(type) is { } element && IsRecord(element))
        {
            SetRecords(target, field, element, record, scope);
        }
        else if (field.Info.GetValue(target) is null && field.IsRequired)
        {
            TakeObject(target, field, record, scope, taken);
        }
    }

    private void SetEvent(object target, AuthoredField field, Written? written, ObjectNode? scope)
    {
        Type type = field.Info.FieldType;
        // The event is made even when nothing is written, so the field isn't null afterwards. Text
        // is read only with a scope.
        if (field.Info.GetValue(target) is not IAuthoredEvent raised)
        {
            raised = (IAuthoredEvent)Activator.CreateInstance(type)!;
            field.Info.SetValue(target, raised);
        }

        if (written is { Text: { } text } && scope is not null)
        {
            raised.Authored = events.Read(text, written.Place, scope, type.GetGenericArguments());
        }
    }

    private void SetRecord(object target, AuthoredField field, RecordNode record, ObjectNode? scope, HashSet<ObjectNode> taken)
    {
        List<RecordNode> written = record.Records.FindAll(inner => IsElementOf(field, inner));
        object? value = field.Info.GetValue(target);
        // An optional record that is null and unwritten stays null. One that exists or is required
        // is bound even with nothing written, so that its own required fields get their objects.
        if (written.Count == 0 && value is null && !field.IsRequired)
        {
            return;
        }

        value ??= Activator.CreateInstance(field.Info.FieldType, nonPublic: true)!;
        RecordNode all = new(field.Key, written.Count > 0 ? written[0].Place : record.Place);
        // The same record can come from a word, a style and the element, in that order, and later
        // values go over earlier ones: size 4 and a colour, then size 2, give size 2 with that
        // colour.
        written.ForEach(all.Take);
        BindInner(value, all, scope, taken);
        // Set back even if the value was there before, because for a struct GetValue gives a boxed
        // copy and the binding changed only that.
        field.Info.SetValue(target, value);
    }

    private void SetRecords(object target, AuthoredField field, Type element, RecordNode record, ObjectNode? scope)
    {
        List<object?> items = [];
        foreach (RecordNode inner in record.Records.Where(inner => IsElementOf(field, inner)))
        {
            object item = Activator.CreateInstance(element, nonPublic: true)!;
            BindInner(item, inner, scope, []);
            items.Add(item);
        }

        // Written items replace the list that the field began with. With none written that list
        // stays, and only a null one becomes an empty list.
        if (items.Count > 0 || field.Info.GetValue(target) is null)
        {
            field.Info.SetValue(target, ValueReader.MakeList(field.Info.FieldType, element, items));
        }
    }

    /// <summary>A record can say from which object its own names are looked up.</summary>
    private void BindInner(object target, RecordNode record, ObjectNode? scope, HashSet<ObjectNode> taken)
    {
        // Removing 'in' keeps Bind from reporting it as a key without a field. It must lead to
        // exactly one object, or the record's fields are left as they are.
        if (scope is not null && record.Values.Remove("in", out Written? from) && from.Text is { } name)
        {
            if (values.FindObjects(name, from.Place, scope) is not [{ } found])
            {
                return;
            }

            scope = found;
        }

        Bind(target, record, scope, taken);
    }

    /// <summary>What must be set and isn't written takes the object that is called like its field.</summary>
    private void TakeObject(object target, AuthoredField field, RecordNode record, ObjectNode? scope, HashSet<ObjectNode> taken)
    {
        Type type = field.Info.FieldType;
        Type one = ValueReader.ElementOf(type) ?? type;
        bool isReference = one.IsInterface || one == typeof(GameObject) || one.IsAssignableTo(typeof(Component));
        if (scope is null || !isReference || NodeSearch.Find(scope, field.ObjectName) is not { Count: > 0 } found)
        {
            faults.Add(record.Place, isReference
                ? $"<{record.Name}> needs '{field.Key}', and there is no object '{field.ObjectName}' for it"
                : $"<{record.Name}> needs '{field.Key}'");
        }
        else if (!taken.Add(found[0]))
        {
            // Objects are compared and not names, so two fields with the same ObjectName get along
            // when 'in' gives them different scopes and each finds its own.
            faults.Add(record.Place, $"<{record.Name}> needs '{field.Key}': another field has taken the object '{field.ObjectName}' already");
        }
        else if (values.TryRead(type, field.ObjectName, record.Place, scope, out object? value))
        {
            // Reads the object's name as if it had been written in the field, so conversion to a
            // component or a list goes the usual way.
            field.Info.SetValue(target, value);
        }
    }
}
