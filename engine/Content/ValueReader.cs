/*
 * Turns attribute text into a boxed value for a field. TryRead chooses by type, in this order:
 * lists, references, colors and curves, enums, then plain values; a list sends its items back
 * through TryRead or TryReadReference. Names of objects are searched from the scope node, while
 * assets and templates go through loadReference. Failure is told by the returned bool, not by a
 * null value, since "none" is read successfully as null.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Numerics;
using System.Text.RegularExpressions;

namespace Engine;

/// <summary>Turns what is written into a value of a field's type.</summary>
internal sealed partial class ValueReader(Kit kit, Func<Type, string, FilePlace, object?> loadReference, FaultList faults)
{
    /// <summary>False, with the fault noted, when it can't be meant.</summary>
    /// <param name="type">What the field takes.</param>
    /// <param name="text">What is written.</param>
    /// <param name="place">Where it is written.</param>
    /// <param name="scope">The object from which names are looked up; data assets have none.</param>
    /// <param name="value">What it stands for.</param>
    public bool TryRead(Type type, string text, FilePlace place, ObjectNode? scope, out object? value)
    {
        // A boxed nullable is the same as its boxed underlying value, so only the underlying type
        // has to be told apart below.
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (ElementOf(type) is { } element)
        {
            return TryReadList(type, element, text, place, scope, out value);
        }

        if (IsReference(type))
        {
            // The search may find several objects, of which a single field takes the first. For
            // "none" the list stays empty and the result is true with a null value.
            List<object> found = [];
            bool isRead = TryReadReference(type, text, place, scope, found);
            value = found.FirstOrDefault();
            return isRead;
        }

        value = type == typeof(Color) ? kit.ReadColor(text, place) : type == typeof(Curve) ? kit.ReadCurve(text, place) : null;
        // The type is asked again because null is ambiguous here: for a color or curve it means
        // failure and must end here, for other types that nothing has been tried yet.
        if (type == typeof(Color) || type == typeof(Curve))
        {
            return value is not null;
        }

        if (type.IsEnum)
        {
            return TryReadEnum(type, text, place, out value);
        }

        value = ReadPlain(type, text);
        if (value is null)
        {
            faults.Add(place, $"'{text}' can't be read as {Describe(type)}");
        }

        return value is not null;
    }

    /// <summary>What a list or an array holds; none for all else.</summary>
    public static Type? ElementOf(Type type) => type.IsArray ? type.GetElementType()
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0]
        : null;

    /// <summary>A new array or list of that type.</summary>
    public static object MakeList(Type type, Type element, List<object?> items)
    {
        // The array must have the exact element type, since it is either the result itself or what
        // the List constructor copies from. No items give an empty array or list, not null.
        Array array = Array.CreateInstance(element, items.Count);
        for (int i = 0; i < items.Count; i++)
        {
            array.SetValue(items[i], i);
        }

        return type.IsArray ? array : Activator.CreateInstance(type, array)!;
    }

    /// <summary>
    /// TryRead asks this only after ElementOf, so arrays and lists never arrive from there.
    /// Interfaces count as references, which lets a field take whichever component implements one.
    /// </summary>
    private static bool IsReference(Type type) => type.IsInterface || type == typeof(GameObject) || type.IsAssignableTo(typeof(EngineObject)) || AssetKind.Of(type) is not null;

    private static string Describe(Type type) => type == typeof(float) || type == typeof(int) ? "a number"
        : type == typeof(bool) ? "true or false"
        : type == typeof(Vector2) || type == typeof(Vector3) || type == typeof(Vector4) ? "numbers with spaces between"
        : type.Name;

    /// <summary>
    /// Null means the text can't be read, and TryRead then adds the fault. An empty text is a valid
    /// string.
    /// </summary>
    private static object? ReadPlain(Type type, string text)
    {
        if (type == typeof(string))
        {
            return text;
        }

        if (type == typeof(bool))
        {
            return bool.TryParse(text, out bool flag) ? flag : null;
        }

        if (type == typeof(LayerMask))
        {
            // "none" gives no names, which passes the check and makes a mask of no layers. One
            // unknown name makes the whole mask unreadable.
            string[] names = text == "none" ? [] : text.Split(',', StringSplitOptions.TrimEntries);
            return Array.TrueForAll(names, static name => Layers.Find(name) >= 0) ? new LayerMask(Layers.MaskOf(names)) : null;
        }

        if (type.IsPrimitive)
        {
            return ReadNumber(type, text);
        }

        // The count of numbers must suit the type. A single one fills a whole vector, so "2" for a
        // Vector3 gives (2, 2, 2), and for a Quaternion it is the third angle alone. "1 2" for a
        // Vector3 fits no case and gives null.
        return Numbers.Read(text) switch
        {
            { Length: 1 } one when type == typeof(Vector2) => new Vector2(one[0]),
            { Length: 1 } one when type == typeof(Vector3) => new Vector3(one[0]),
            { Length: 1 } one when type == typeof(Vector4) => new Vector4(one[0]),
            { Length: 1 } one when type == typeof(Quaternion) => Rotations.Euler(0, 0, one[0]),
            { Length: 2 } two when type == typeof(Vector2) => new Vector2(two),
            { Length: 3 } three when type == typeof(Vector3) => new Vector3(three),
            { Length: 3 } three when type == typeof(Quaternion) => Rotations.Euler(new Vector3(three)),
            { Length: 4 } four when type == typeof(Vector4) => new Vector4(four),
            _ => null,
        };
    }

    private static object? ReadNumber(Type type, string text)
    {
        if (type == typeof(float) || type == typeof(double))
        {
            // .NET would read "0,3" as 3.
            return Numbers.TryRead(text, out float number) ? Convert.ChangeType(number, type, CultureInfo.InvariantCulture) : null;
        }

        // "2.5" for an int is a format error and "300" for a byte an overflow; both become null,
        // so that TryRead notes a fault with its place.
        try
        {
            return Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
        }
        catch (Exception exception) when (exception is FormatException or OverflowException)
        {
            return null;
        }
    }

    private bool TryReadEnum(Type type, string text, FilePlace place, out object? value)
    {
        // Enum.TryParse would combine "A, B" for any enum, so a comma is let through only where
        // the enum is marked as flags.
        bool isOne = !text.Contains(',', StringComparison.Ordinal) || type.IsDefined(typeof(FlagsAttribute), false);
        // Enum.TryParse also takes "7" when no member has that value, hence the look at the first
        // character after any spaces. Empty text stands in as '0' and is refused with it.
        if (isOne && !char.IsAsciiDigit(text.AsSpan().TrimStart() is [var first, ..] ? first : '0') && Enum.TryParse(type, text, ignoreCase: true, out value))
        {
            return true;
        }

        value = null;
        faults.Add(place, $"{type.Name} has no '{text}'", text, Enum.GetNames(type));
        return false;
    }

    private bool TryReadList(Type type, Type element, string text, FilePlace place, ObjectNode? scope, out object? value)
    {
        // Without this, "0,5" in a list of floats would silently become 0 and 5. Lists of int are
        // exempt, so "1,2" is two items there.
        if (element.IsValueType && element != typeof(int) && DecimalComma().IsMatch(text))
        {
            faults.Add(place, $"'{text}' has a comma inside a number: decimals have a point, and in a list a space follows the comma");
            value = null;
            return false;
        }

        List<object?> items = [];
        bool isRead = true;
        // Empty items are dropped: "a,,b" has two items, and an empty text gives an empty list.
        foreach (string item in text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            if (item != "none" && IsReference(element))
            {
                // One item may add several entries, as a path ending in '*' can name many objects.
                List<object> found = [];
                // The operator doesn't stop at the first failure, so the faults of later items are
                // noted in the same run.
                isRead &= TryReadReference(element, item, place, scope, found);
                items.AddRange(found);
            }
            else if (item == "none" && !element.IsValueType)
            {
                // In a list "none" keeps its position as a null entry, unlike in a single
                // reference, where nothing is added.
                items.Add(null);
            }
            else
            {
                isRead &= TryRead(element, item, place, scope, out object? one);
                items.Add(one);
            }
        }

        value = isRead ? MakeList(type, element, items) : null;
        return isRead;
    }

    /// <summary>Adds all that are meant: a single field takes the first of them.</summary>
    private bool TryReadReference(Type type, string text, FilePlace place, ObjectNode? scope, List<object> found)
    {
        if (text == "none")
        {
            return true;
        }

        // A text beginning with "/" or "./" is loaded whatever the type, and needs no scope, so
        // data assets can use it too.
        bool isTemplate = text.StartsWith('/') || text.StartsWith("./", StringComparison.Ordinal);
        if (isTemplate || AssetKind.Of(type) is not null)
        {
            if (loadReference(type, text, place) is { } asset)
            {
                found.Add(asset);
            }

            // Success is judged by what the list holds, so callers must pass an empty one.
            return found.Count > 0;
        }

        if (scope is null)
        {
            faults.Add(place, $"'{text}': a data file can't name an object");
            return false;
        }

        // "Door:Lock" looks for the object "Door" and on it a component that "Lock" names. Without
        // a colon the field's type alone decides.
        int colon = text.IndexOf(':', StringComparison.Ordinal);
        string path = colon < 0 ? text : text[..colon];
        // When FindObjects gives nothing it has already noted why, so the loop is skipped and
        // false returned without a second fault. The nodes found must have their Object by now.
        foreach (ObjectNode node in FindObjects(path, place, scope))
        {
            found.AddRange(Fitting(node.Object!, type, colon < 0 ? null : text[(colon + 1)..]));
            if (found.Count == 0)
            {
                faults.Add(place, $"the object '{node.Name}' has no {(colon < 0 ? type.Name : text[(colon + 1)..])}");
            }
        }

        return found.Count > 0;
    }

    /// <summary>The objects of a name as it is seen from another; none or several that are equally near are a fault.</summary>
    public List<ObjectNode> FindObjects(string path, FilePlace place, ObjectNode scope)
    {
        if (path == ".")
        {
            return [scope];
        }

        List<ObjectNode> found = NodeSearch.Find(scope, path);
        if (found.Count == 0)
        {
            faults.Add(place, $"there is no object '{path}'", path, NodeSearch.NamesAround(scope));
        }
        else if (found.Count > 1 && !path.EndsWith('*'))
        {
            faults.Add(place, $"there are {found.Count} objects '{path}' equally near: write more of the path");
            // Nothing is returned rather than one picked by chance. Only a path ending in '*' may
            // give several.
            return [];
        }

        return found;
    }

    /// <summary>
    /// For a GameObject the name after the colon plays no part. A component must both suit the
    /// field's type and, if a name is given, have it or derive from a class that does.
    /// </summary>
    private static IEnumerable<object> Fitting(GameObject target, Type type, string? name) => type == typeof(GameObject)
        ? [target]
        : target.Components.Where(component => type.IsInstanceOfType(component) && (name is null || TypeNames.Fits(component.GetType(), name)));

    /// <summary>
    /// A digit on both sides with no space: "1,2" matches, "1, 2" doesn't.
    /// </summary>
    [GeneratedRegex(@"\d,\d")]
    private static partial Regex DecimalComma();
}
