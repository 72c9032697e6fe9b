/*
 * Builds a material from an XML root: the shader comes first, because the properties are checked
 * against it, then the queue, then one property for each child element. A wrong property is
 * reported and the rest is still read.
 */
using System.Numerics;
using System.Xml.Linq;

namespace Engine;

/// <summary>Reads materials: a shader and its values by name, each a colour, a texture or up to four numbers.</summary>
internal sealed class MaterialReader(ValueReader values, FaultList faults)
{
    private readonly AttributeReader m_Attributes = new(values, faults);

    public Material? Read(string name, XElement root)
    {
        m_Attributes.Check(root, "shader", "queue");
        m_Attributes.ReadName(root, "shader");
        // Without a shader there is nothing to check properties against, so no material is made.
        if (m_Attributes.Read<Shader>(root, "shader") is not { } shader)
        {
            return null;
        }

        Material material = new(shader) { Name = name };
        // Set only when it is written, so that the material otherwise keeps the queue it began
        // with.
        if (root.Attribute("queue") is not null)
        {
            material.Queue = m_Attributes.Read<int>(root, "queue");
        }

        foreach (XElement element in root.Elements())
        {
            m_Attributes.Check(element, "name", "color", "texture", "value");
            string property = m_Attributes.ReadName(element, "name");
            // If an element has several kinds of value, a texture comes before a colour and a
            // colour before numbers.
            if (!material.HasProperty(property))
            {
                faults.Add(XmlText.PlaceOf(element), $"the shader {shader.Name} has no '{property}'");
            }
            else if (element.Attribute("texture") is not null)
            {
                material.SetTexture(property, m_Attributes.Read<Texture>(element, "texture"));
            }
            else if (element.Attribute("color") is not null)
            {
                material.SetColor(property, m_Attributes.Read<Color>(element, "color"));
            }
            else
            {
                material.SetVector(property, ReadVector(element));
            }
        }

        return material;
    }

    private Vector4 ReadVector(XElement element)
    {
        if (element.Attribute("value") is { } written && Numbers.Read(written.Value) is { Length: > 0 and <= 4 } numbers)
        {
            // A single number fills all four parts, so 0.5 gives (0.5, 0.5, 0.5, 0.5). Two or
            // three are filled up with zeros: 1 and 2 give (1, 2, 0, 0).
            return numbers.Length == 1 ? new Vector4(numbers[0]) : new Vector4([.. numbers, .. new float[4 - numbers.Length]]);
        }

        faults.Add(XmlText.PlaceOf(element), "it needs a color, a texture or a value of up to four numbers");
        return default;
    }
}
