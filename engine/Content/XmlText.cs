using System;
using System.IO;
using System.Text;
using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// <summary>Reads the XML files of the content folder, as plain data: without DTDs and without reaching for other files.</summary>
internal static class XmlText
{
    private static readonly XmlReaderSettings s_Settings = new() { DtdProcessing = DtdProcessing.Prohibit, XmlResolver = null, IgnoreWhitespace = true };
    private static readonly UTF8Encoding s_Encoding = new(encoderShouldEmitUTF8Identifier: false, throwOnInvalidBytes: true);

    /// <param name="fullPath">Where the file is.</param>
    /// <param name="file">Its path from the content folder, as faults name it.</param>
    public static XElement? Load(string fullPath, string file, FaultList faults)
    {
        XElement? root = Read(() => File.OpenRead(fullPath), file, faults);
        foreach (XNode node in root?.Document!.DescendantNodes() ?? [])
        {
            if (node is XText words)
            {
                faults.Add(PlaceOf(words), $"'{words.Value.Trim()}' stands between tags, where nothing is read");
            }
        }

        return root;
    }

    /// <summary>Reads a text in which words may stand between tags.</summary>
    public static XElement? Read(Func<Stream> open, string file, FaultList faults)
    {
        try
        {
            // Given a path or bytes, the XML library takes twice as long for its first file, and the start waits for that.
            using StreamReader text = new(open(), s_Encoding);
            using XmlReader reader = XmlReader.Create(text, s_Settings);
            XDocument document = XDocument.Load(reader, LoadOptions.SetLineInfo);
            document.AddAnnotation(file);
            return document.Root;
        }
        catch (XmlException exception)
        {
            faults.Add(new FilePlace(file, Math.Max(exception.LineNumber, 1), Math.Max(exception.LinePosition, 1)), exception.Message);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or DecoderFallbackException)
        {
            faults.Add(new FilePlace(file, 0, 0), exception.Message);
        }

        return null;
    }

    public static FilePlace PlaceOf(XObject item)
    {
        IXmlLineInfo info = item;
        return new FilePlace(item.Document!.Annotation<string>()!, info.LineNumber, info.LinePosition);
    }

    /// <summary>An element of a class begins with a capital, one of an object or a record with a small letter.</summary>
    public static bool IsClass(XElement element) => char.IsUpper(element.Name.LocalName[element.Name.LocalName.LastIndexOf('.') + 1]);
}
