using System.Numerics;
using System.Xml.Linq;

namespace Engine;

/// <summary>Reads materials: a shader and its values by name, each a color, a texture or up to four numbers.</summary>
internal sealed class MaterialReader(ValueReader values, FaultList faults)
{
    public Material? Read(string name, XElement root)
    {
        FilePlace place = XmlText.PlaceOf(root);
        if (Read<Shader>(root, "shader") is not { } shader)
        {
            faults.Add(place, "a material needs a shader");
            return null;
        }

        Material material = new(shader) { Name = name };
        foreach (XElement element in root.Elements())
        {
            string property = (string?)element.Attribute("name") ?? "";
            if (!material.HasProperty(property))
            {
                faults.Add(XmlText.PlaceOf(element), $"the shader {shader.Name} has no '{property}'");
            }
            else if (element.Attribute("texture") is not null)
            {
                material.SetTexture(property, Read<Texture>(element, "texture"));
            }
            else if (element.Attribute("color") is not null)
            {
                material.SetColor(property, Read<Color>(element, "color"));
            }
            else
            {
                material.SetVector(property, ReadVector(element));
            }
        }

        return material;
    }

    private T? Read<T>(XElement element, string attribute) =>
        element.Attribute(attribute) is { } written && values.TryRead(typeof(T), written.Value, XmlText.PlaceOf(written), null, out object? value) ? (T)value! : default;

    private Vector4 ReadVector(XElement element)
    {
        if (element.Attribute("value") is { } written && Numbers.Read(written.Value) is { Length: > 0 and <= 4 } numbers)
        {
            return numbers.Length == 1 ? new Vector4(numbers[0]) : new Vector4([.. numbers, .. new float[4 - numbers.Length]]);
        }

        faults.Add(XmlText.PlaceOf(element), "a value is written as value=\"up to four numbers\", color=\"...\" or texture=\"...\"");
        return default;
    }
}
