/*
 * Reads each script below a folder, adds what it takes over from its base, and writes the result
 * as a binary file under the same relative name. Read joins the actions along the chain of bases;
 * the Write methods then lay them out, action by action and, within one, grouped by kind of event.
 * Fields stands between the XML and the writer, giving defaults for what is absent and noting
 * unknown attributes and bad numbers. Such faults go into the caller's list and don't stop the
 * writing, so files are produced even for faulty scripts.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Numerics;
using System.Xml;
using System.Xml.Linq;

namespace Tables;

/// <summary>Turns scripts of actions (XML, one element an event) into the files that the game reads.</summary>
/// <param name="folder">The folder of all scripts.</param>
/// <param name="faults">Gets what is wrong in them.</param>
internal sealed class ActionFiles(string folder, List<string> faults)
{
    /// <summary>The kinds of events in the order of the file.</summary>
    private static readonly string[] s_Kinds = ["animation", "collision", "sound", "effect", "float", "hit", "int", "particle", "string"];

    /// <summary>
    /// An event of any kind may have these two besides its own attributes.
    /// </summary>
    private static readonly string[] s_Times = ["at", "until"];

    /// <summary>What stands in it happens in every action that says so: the places at which blows meet a body.</summary>
    private const string Body = "body";

    /// <summary>
    /// Names met while following the bases of one script; meeting a name twice means that the chain
    /// has closed on itself.
    /// </summary>
    private readonly HashSet<string> m_Read = [];

    /// <summary>Writes the files below another folder, under the same names.</summary>
    public void Write(string output)
    {
        foreach (string file in Directory.EnumerateFiles(folder, "*.xml", SearchOption.AllDirectories))
        {
            // A script "mob/slime.xml" is known as "mob/slime". A base is named in the same way,
            // from the top folder and not from the script that names it.
            string name = Path.ChangeExtension(Path.GetRelativePath(folder, file), null);
            string target = Path.Combine(output, name + ".bytes");
            Directory.CreateDirectory(Path.GetDirectoryName(target)!);
            // Scripts may share a base, so names met for the file before must not count for this
            // one.
            m_Read.Clear();
            File.WriteAllBytes(target, Write([.. Read(name)]));
        }
    }

    /// <summary>All actions of a script: those of the one that it begins with, unless it has its own of that name.</summary>
    private IEnumerable<XElement> Read(string name)
    {
        string file = Path.Combine(folder, name + ".xml");
        // Add comes first, so a name is noted even if its file is absent. If a begins with b and b
        // with a, the third call finds a again, notes the fault and adds nothing, which ends the
        // recursion.
        if (!m_Read.Add(name) || !File.Exists(file))
        {
            faults.Add($"{file}: there is no such script, or it begins with itself");
            return [];
        }

        try
        {
            // PlaceOf needs both options: the base URI for the file and the line info for the
            // line.
            XElement root = XDocument.Load(file, LoadOptions.SetLineInfo | LoadOptions.SetBaseUri).Root!;
            XElement[] own = [.. root.Elements()];
            // An element without a name counts under null, and that includes a body. So a script
            // with its own body drops its base's body, and two nameless elements count as a
            // repeated name.
            HashSet<string?> names = [.. own.Select(static action => action.Attribute("name")?.Value)];
            if (names.Count < own.Length)
            {
                faults.Add($"{file}: two actions have the same name");
            }

            // Inherited actions come first and the script's own follow. An own action replaces the
            // inherited one whole; their events aren't merged.
            return root.Attribute("base") is { } begin ? Read(begin.Value).Where(action => !names.Contains(action.Attribute("name")?.Value)).Concat(own) : own;
        }
        catch (XmlException exception)
        {
            // Only broken XML is turned into a fault here. The script then adds no actions, and
            // other exceptions go on to the caller.
            faults.Add($"{file}: {exception.Message}");
            return [];
        }
    }

    private byte[] Write(XElement[] elements)
    {
        // The events inside body elements are taken out here, so a body is neither counted nor
        // written as an action.
        XElement[] body = [.. elements.Where(static one => one.Name == Body).Elements()];
        XElement[] actions = [.. elements.Where(static one => one.Name != Body)];
        using MemoryStream stream = new();
        using BinaryWriter writer = new(stream);
        writer.Write(actions.Length);
        foreach (XElement action in actions)
        {
            Fields fields = new(action, faults, ["name", "length", Body]);
            writer.Write(fields.Text("name"));
            float length = fields.Number("length");
            writer.Write(length);
            // Shared events come after the action's own. They are written anew for each action
            // that asks for them, with that action's length as their default end.
            XElement[] events = [.. action.Elements(), .. fields.Flag(Body) ? body : []];
            // Unknown events are only reported; no group below picks them up, so they don't reach
            // the file.
            foreach (XElement unknown in events.Where(static one => !s_Kinds.Contains(one.Name.LocalName)))
            {
                faults.Add($"{Fields.PlaceOf(unknown)}: there is no event <{unknown.Name.LocalName}>");
            }

            foreach (string kind in s_Kinds)
            {
                XElement[] those = [.. events.Where(one => one.Name.LocalName == kind)];
                // A kind without events still writes its 0, because the groups carry no names and
                // are told apart only by their order.
                writer.Write(those.Length);
                Array.ForEach(those, one => Write(writer, kind, one, length));
            }
        }

        return stream.ToArray();
    }

    private void Write(BinaryWriter writer, string kind, XElement element, float length)
    {
        // These names only decide what is reported as unknown. An attribute added to the writing
        // below must be added here too, or its use becomes a fault.
        string[] known = kind switch
        {
            "collision" => ["name", "type", "node", "center", "size", "pos", "rot"],
            "sound" => ["id"],
            "effect" => ["name", "node", "pos", "rot", "scale", "follows", "turns", "upright"],
            "hit" => ["effect", "sound", "node", "pos", "rot", "scale", "follows", "turns", "upright"],
            "particle" => ["name", "argument", "node", "pos", "rot", "scale", "follows", "turns", "upright", "flight", "to", "height", "offset"],
            "float" or "int" => ["name", "value"],
            _ => ["name"],
        };
        Fields fields = new(element, faults, [.. s_Times, .. known]);
        writer.Write(fields.Number("at"));
        // Without an end of its own the event lasts for the length of the action.
        writer.Write(fields.Number("until", length));
        // Four bytes that no attribute sets; they keep their place before the fields of the kind.
        writer.Write(0);
        // The order of the writes is the layout of the file. It differs between kinds that look
        // alike: a hit has its flags before its place, an effect has them after its node.
        switch (kind)
        {
            case "collision":
                writer.Write(fields.Text("name"));
                writer.Write(fields.Text("type"));
                Write(writer, fields.Vector("center"));
                // A box without a size gets 1 on each axis, while the other vectors here fall back
                // to 0.
                Write(writer, fields.Vector("size", 1));
                Write(writer, fields.Vector("pos"));
                Write(writer, fields.Rotation("rot"));
                writer.Write(fields.Text("node"));
                break;
            case "sound":
                writer.Write(fields.Text("id"));
                break;
            case "float":
                writer.Write(fields.Text("name"));
                writer.Write(fields.Number("value"));
                break;
            case "hit":
                writer.Write(fields.Text("node"));
                writer.Write(fields.Text("effect"));
                WriteFlags(writer, fields);
                WritePlace(writer, fields);
                writer.Write(fields.Text("sound"));
                break;
            case "int":
                writer.Write(fields.Text("name"));
                // The number is read as a float and cut towards zero, so 2.9 becomes 2.
                writer.Write((int)fields.Number("value"));
                break;
            case "effect" or "particle":
                writer.Write(fields.Text("name"));
                if (kind == "particle")
                {
                    writer.Write(fields.Text("argument"));
                }

                WritePlace(writer, fields);
                writer.Write(fields.Text("node"));
                WriteFlags(writer, fields);
                if (kind == "particle")
                {
                    WriteFlight(writer, fields);
                }

                break;
            default:
                writer.Write(fields.Text("name"));
                break;
        }
    }

    private static void WriteFlight(BinaryWriter writer, Fields fields)
    {
        // No attribute sets the empty text, the false, the 1 and the 0.5. The type of each literal
        // picks how many bytes are written, so 1 must stay an int and 0.5f a float.
        writer.Write(fields.Number("flight"));
        writer.Write("");
        writer.Write(fields.Text("to"));
        writer.Write(false);
        writer.Write(1);
        writer.Write(0.5f);
        // The height goes into y alone: 2 is written as (0, 2, 0).
        Write(writer, new Vector3(0, fields.Number("height"), 0));
        Write(writer, fields.Vector("offset"));
    }

    private static void WriteFlags(BinaryWriter writer, Fields fields)
    {
        writer.Write(fields.Flag("follows"));
        writer.Write(fields.Flag("turns"));
        writer.Write(fields.Flag("upright"));
    }

    private static void WritePlace(BinaryWriter writer, Fields fields)
    {
        Write(writer, fields.Vector("pos"));
        Write(writer, fields.Rotation("rot"));
        // Without a scale the thing keeps its size, hence 1 and not 0.
        Write(writer, fields.Vector("scale", 1));
    }

    private static void Write(BinaryWriter writer, Vector3 value)
    {
        writer.Write(value.X);
        writer.Write(value.Y);
        writer.Write(value.Z);
    }

    private static void Write(BinaryWriter writer, Quaternion value)
    {
        Write(writer, new Vector3(value.X, value.Y, value.Z));
        writer.Write(value.W);
    }

    /// <summary>The attributes of an element; each that isn't known is a fault.</summary>
    private sealed class Fields
    {
        private readonly XElement m_Element;
        private readonly List<string> m_Faults;

        /// <summary>
        /// Checking happens on creation, so an element's unknown attributes are reported once for
        /// each Fields made from it.
        /// </summary>
        public Fields(XElement element, List<string> faults, string[] known)
        {
            (m_Element, m_Faults) = (element, faults);
            foreach (XAttribute unknown in element.Attributes().Where(attribute => !known.Contains(attribute.Name.LocalName)))
            {
                Fail($"<{element.Name.LocalName}> has no '{unknown.Name.LocalName}'");
            }
        }

        public static string PlaceOf(XElement element) => $"{new Uri(element.BaseUri).LocalPath}({((IXmlLineInfo)element).LineNumber})";

        /// <summary>
        /// An absent attribute and an empty one are the same to the methods here, and neither is a
        /// fault.
        /// </summary>
        public string Text(string name) => m_Element.Attribute(name)?.Value ?? "";

        /// <summary>
        /// Only the exact word "true" counts; anything else is false and isn't reported.
        /// </summary>
        public bool Flag(string name) => Text(name) == "true";

        /// <summary>
        /// Takes the first number and leaves out any others. The default is for an attribute
        /// without numbers; a word that is no number gives 0 and a fault.
        /// </summary>
        public float Number(string name, float otherwise = 0) => Numbers(name) is [float number, ..] ? number : otherwise;

        /// <summary>One number stands for all three.</summary>
        public Vector3 Vector(string name, float otherwise = 0) => Numbers(name) switch
        {
            [float x, float y, float z] => new Vector3(x, y, z),
            [float all] => new Vector3(all),
            _ => new Vector3(otherwise),
        };

        /// <summary>Written in degrees about x, y and z.</summary>
        public Quaternion Rotation(string name)
        {
            // Yaw is the turn about y, pitch about x and roll about z, so y is passed first. "0 90
            // 0" becomes a yaw of half pi.
            Vector3 radians = Vector(name) * (MathF.PI / 180);
            return Quaternion.CreateFromYawPitchRoll(radians.Y, radians.X, radians.Z);
        }

        private float[] Numbers(string name)
        {
            string[] parts = Text(name).Split(' ', StringSplitOptions.RemoveEmptyEntries);
            float[] numbers = new float[parts.Length];
            for (int i = 0; i < parts.Length; i++)
            {
                // A failed part stays in the array as 0, so the rest keep their places: "1 x 3"
                // gives 1, 0, 3 and one fault. The invariant culture makes the point the decimal
                // sign on any machine.
                if (!float.TryParse(parts[i], CultureInfo.InvariantCulture, out numbers[i]))
                {
                    Fail($"'{parts[i]}' is no number");
                }
            }

            return numbers;
        }

        private void Fail(string text) => m_Faults.Add($"{PlaceOf(m_Element)}: {text}");
    }
}
