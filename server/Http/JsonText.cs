using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Server.Http;

/// <summary>Records as the game reads and writes them: public fields by their names. What is null is left out.</summary>
internal static class JsonText
{
    private static readonly JsonSerializerOptions s_Settings = new()
    {
        IncludeFields = true,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        Converters = { new JsonStringEnumConverter() },
    };

    private static readonly JsonSerializerOptions s_Reading = new(s_Settings) { RespectNullableAnnotations = true };

    public static string Write(object record) => JsonSerializer.Serialize(record, s_Settings);

    public static byte[] WriteBytes(object record) => JsonSerializer.SerializeToUtf8Bytes(record, s_Settings);

    /// <summary>Nothing when the text isn't what was expected.</summary>
    public static T? Read<T>(string text)
    {
        try
        {
            return HasGap(text) ? default : JsonSerializer.Deserialize<T>(text, s_Reading);
        }
        catch (JsonException)
        {
            return default;
        }
    }

    /// <summary>Whether there is a null in a list, which no setting refuses.</summary>
    private static bool HasGap(string text)
    {
        Utf8JsonReader reader = new(Encoding.UTF8.GetBytes(text));
        for (JsonTokenType before = JsonTokenType.None; reader.Read(); before = reader.TokenType)
        {
            if (reader.TokenType == JsonTokenType.Null && before != JsonTokenType.PropertyName)
            {
                return true;
            }
        }

        return false;
    }
}
