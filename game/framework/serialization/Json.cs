using System;
using System.Numerics;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Fwk.Serialization;

/// <summary>The JSON text of a record: its public fields by their names, enumerations by the names of their members.</summary>
public sealed class Json<T> : SerializeBase<T, string>
{
    private JsonSerializerOptions m_ReaderSettings = JsonSettings.Shared;
    private JsonSerializerOptions m_WriterSettings = JsonSettings.Shared;

    /// <summary>In one line.</summary>
    public string Serialize(T obj) => JsonSerializer.Serialize(obj, m_WriterSettings);

    /// <summary>Members that the record lacks are skipped, and fields without a member keep their values.</summary>
    public T? Deserialize(string data) => JsonSerializer.Deserialize<T>(data, m_ReaderSettings);

    public void SetReaderConverter<C>()
        where C : JsonConverter, new() => m_ReaderSettings = JsonSettings.With(m_ReaderSettings, new C());

    public void SetWriterConverter<C>()
        where C : JsonConverter, new() => m_WriterSettings = JsonSettings.With(m_WriterSettings, new C());
}

/// <summary>One set of settings for all records, so that each is examined once only.</summary>
internal static class JsonSettings
{
    public static readonly JsonSerializerOptions Shared = new()
    {
        IncludeFields = true,
        Converters = { new JsonStringEnumConverter(), new WholeNumbers<sbyte>(), new WholeNumbers<short>(), new WholeNumbers<int>(), new WholeNumbers<long>() },
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { KeepDefaultsForNull } },
    };

    public static JsonSerializerOptions With(JsonSerializerOptions settings, JsonConverter converter)
    {
        JsonSerializerOptions extended = new(settings);
        extended.Converters.Insert(0, converter);
        return extended;
    }

    /// <summary>A null for what is always there counts as missing.</summary>
    private static void KeepDefaultsForNull(JsonTypeInfo type)
    {
        foreach (JsonPropertyInfo property in type.Properties)
        {
            if (!property.IsSetNullable && !property.PropertyType.IsValueType && property.Set is { } set)
            {
                property.Set = (record, value) =>
                {
                    if (value is not null)
                    {
                        set(record, value);
                    }
                };
            }
            else if ((property.PropertyType.IsPrimitive || property.PropertyType.IsEnum) && !property.IsRequired)
            {
                property.CustomConverter = (JsonConverter)Activator.CreateInstance(
                    typeof(NullAsDefault<>).MakeGenericType(property.PropertyType), type.Options.GetConverter(property.PropertyType))!;
            }
        }
    }
}

/// <summary>Whole numbers however they are written, such as 5.0 or 1e3.</summary>
internal sealed class WholeNumbers<T> : JsonConverter<T>
    where T : struct, IBinaryInteger<T>
{
    public override T Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        decimal number = reader.GetDecimal();
        try
        {
            return decimal.IsInteger(number) ? T.CreateChecked(number) : throw new JsonException($"{number} is no whole number.");
        }
        catch (OverflowException exception)
        {
            throw new JsonException(exception.Message, exception);
        }
    }

    public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) => writer.WriteNumberValue(long.CreateChecked(value));
}

/// <summary>Reads a plain value that may be null.</summary>
internal sealed class NullAsDefault<T>(JsonConverter<T> inner) : JsonConverter<T>
    where T : struct
{
    public override bool HandleNull => true;

    public override T Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
        reader.TokenType == JsonTokenType.Null ? default : inner.Read(ref reader, typeToConvert, options);

    public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) => inner.Write(writer, value, options);
}
