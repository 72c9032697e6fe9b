using System;
using System.Xml.Linq;

namespace Engine;

/// <summary>Reads the values of sound files. Whatever can't be read is a fault with its file, line and column.</summary>
internal static class Attributes
{
    public static float Number(this XElement element, string name, float missing) => element.Numbers(name, missing)[0];

    public static string Text(this XElement element, string name, string missing = "") => (string?)element.Attribute(name) ?? missing;

    /// <summary>"800 2000 0.3": numbers with spaces between them; those that are not written have the values given here.</summary>
    public static float[] Numbers(this XElement element, string name, params float[] missing)
    {
        string[] words = Words(element.Text(name));
        float[] numbers = new float[Math.Max(words.Length, missing.Length)];
        missing.CopyTo(numbers, 0);
        for (int i = 0; i < words.Length; i++)
        {
            if (!Engine.Numbers.TryRead(words[i], out numbers[i]))
            {
                throw element.Fault($"{name}: '{words[i]}' is no number");
            }
        }

        return numbers;
    }

    public static string[] Words(string text) => text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);

    /// <summary>Says where it was that something couldn't be read.</summary>
    public static T Place<T>(this XElement element, Func<T> read)
    {
        try
        {
            return read();
        }
        catch (FormatException fault) when (fault is not ScoreException)
        {
            throw element.Fault(fault.Message);
        }
    }

    public static ScoreException Fault(this XElement element, string what) => new(XmlText.PlaceOf(element), what);
}
