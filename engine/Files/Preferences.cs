/*
 * Keeps settings in memory and brings them to a JSON file and back. The constructor loads the file
 * once; after that getters and setters work on m_Values alone, and a change reaches the disk only
 * through Save. m_IsChanged links the two: Set and DeleteKey raise it, and a successful write
 * lowers it.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Text.Json;

namespace Engine;

/// <summary>Small settings by key, kept in one readable file. A value of another type than asked for counts as missing.</summary>
public sealed class Preferences
{
    private static readonly JsonSerializerOptions s_Format = new() { WriteIndented = true };

    private readonly string m_Path;
    /// <summary>
    /// Holds only int, float and string; another type would need its own getter and setter and a
    /// case in Read.
    /// </summary>
    private readonly SortedDictionary<string, object> m_Values = new(StringComparer.Ordinal);
    private bool m_IsChanged;

    internal Preferences(string path)
    {
        m_Path = path;
        Load();
    }

    public bool HasKey(string key) => m_Values.ContainsKey(key);

    /// <summary>
    /// The type must match exactly: after SetFloat with 2, GetInt for that key gives the default,
    /// not 2.
    /// </summary>
    public int GetInt(string key, int defaultValue = 0) => m_Values.TryGetValue(key, out object? value) && value is int number ? number : defaultValue;

    public float GetFloat(string key, float defaultValue = 0) => m_Values.TryGetValue(key, out object? value) && value is float number ? number : defaultValue;

    public string GetString(string key, string defaultValue = "") => m_Values.TryGetValue(key, out object? value) && value is string text ? text : defaultValue;

    public void SetInt(string key, int value) => Set(key, value);

    public void SetFloat(string key, float value) => Set(key, value);

    /// <summary>None removes it.</summary>
    public void SetString(string key, string? value)
    {
        if (value is null)
        {
            DeleteKey(key);
        }
        else
        {
            Set(key, value);
        }
    }

    /// <summary>
    /// The |= keeps an earlier unsaved change when the key is missing, and runs Remove even if the
    /// flag is already set.
    /// </summary>
    public void DeleteKey(string key) => m_IsChanged |= m_Values.Remove(key);

    /// <summary>Writes what has changed; a failure is logged and the next call tries again.</summary>
    /// <returns>Whether the file has everything.</returns>
    public bool Save()
    {
        if (!m_IsChanged)
        {
            return true;
        }

        // Floats keep a mark of their type: "1" could be either.
        Dictionary<string, object> plain = [];
        foreach ((string key, object value) in m_Values)
        {
            // 0.5f becomes an object whose Float is the text "0.5", which Read parses back. "R"
            // gives text that leads to the same float, and the invariant culture keeps the decimal
            // point in every language. Text can also hold NaN and infinity, which JSON numbers
            // can't.
            plain[key] = value is float number ? new FloatValue(number.ToString("R", CultureInfo.InvariantCulture)) : value;
        }

        try
        {
            AtomicFile.Write(m_Path, JsonSerializer.SerializeToUtf8Bytes(plain, s_Format));
            // Reached only when the write went through; otherwise the flag stays set and Save
            // returns false.
            m_IsChanged = false;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The settings could not be saved: {exception.Message}");
        }

        return !m_IsChanged;
    }

    private void Set(string key, object value)
    {
        // Equals compares the boxed type too: int 1 over float 1 is a change, int 1 over int 1 is
        // none and causes no write.
        if (!m_Values.TryGetValue(key, out object? old) || !old.Equals(value))
        {
            m_Values[key] = value;
            m_IsChanged = true;
        }
    }

    private void Load()
    {
        if (!File.Exists(m_Path))
        {
            return;
        }

        try
        {
            using JsonDocument document = JsonDocument.Parse(File.ReadAllBytes(m_Path));
            // Parse has checked the whole syntax by now, so a file that breaks off gives no values
            // at all. A root that isn't an object throws InvalidOperationException here.
            foreach (JsonProperty property in document.RootElement.EnumerateObject())
            {
                // Other values, such as true, 1.5 or 3000000000, are left out, and the next Save
                // that writes drops them from the file.
                if (Read(property.Value) is { } value)
                {
                    // If a name occurs twice, the last one wins. The flag stays down, as the file
                    // has these values already.
                    m_Values[property.Name] = value;
                }
            }
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or JsonException or InvalidOperationException)
        {
            Log.Warning($"The settings could not be read and start anew; the old file is kept beside them: {exception.Message}");
            KeepDamaged();
        }
    }

    private void KeepDamaged()
    {
        try
        {
            // Has to happen before the next Save, which replaces the file at m_Path. An earlier
            // damaged copy is overwritten.
            File.Copy(m_Path, m_Path + ".damaged", overwrite: true);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The damaged settings could not be kept: {exception.Message}");
        }
    }

    private static object? Read(JsonElement value) => value.ValueKind switch
    {
        JsonValueKind.String => value.GetString(),
        JsonValueKind.Number when value.TryGetInt32(out int number) => number,
        JsonValueKind.Object when value.TryGetProperty(nameof(FloatValue.Float), out JsonElement text)
            && text.ValueKind == JsonValueKind.String
            && float.TryParse(text.GetString(), NumberStyles.Float, CultureInfo.InvariantCulture, out float number) => number,
        _ => null,
    };

    /// <summary>
    /// The property's name is part of the file format: after renaming it, floats in existing files
    /// would count as missing.
    /// </summary>
    private sealed record FloatValue(string Float);
}
