using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Xml;

namespace Engine;

/// <summary>Walks that a watch or a phone has recorded, as GPX files.</summary>
public static class Track
{
    /// <exception cref="InvalidDataException">There is no walk in it.</exception>
    public static IReadOnlyList<GeoPlace> Read(string path)
    {
        List<GeoPlace> places = [];
        try
        {
            // Given the path itself, the XML library takes some file names for addresses.
            using FileStream file = File.OpenRead(path);
            using XmlReader reader = XmlReader.Create(file, new XmlReaderSettings { DtdProcessing = DtdProcessing.Prohibit, XmlResolver = null });
            while (reader.Read())
            {
                if (reader.NodeType == XmlNodeType.Element && reader.LocalName is "trkpt" or "rtept"
                    && IsNumber(reader.GetAttribute("lat"), 85, out double latitude) && IsNumber(reader.GetAttribute("lon"), 180, out double longitude))
                {
                    places.Add(new GeoPlace(latitude, longitude));
                }
            }
        }
        catch (XmlException failure)
        {
            throw new InvalidDataException(failure.Message, failure);
        }

        return places.Count > 0 ? places : throw new InvalidDataException("There is no track in it.");
    }

    private static bool IsNumber(string? text, double limit, out double number) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number) && Math.Abs(number) <= limit;
}
