using System.Text.Json;

namespace Fwk.Serialization;

/// <summary>The bytes of any value, for use within the same version of the game.</summary>
public static class BinaryData
{
    public static void Serialize<T>(out byte[] data, T value) => data = JsonSerializer.SerializeToUtf8Bytes(value, JsonSettings.Shared);

    public static void Deserialize<T>(out T? value, byte[] data) => value = JsonSerializer.Deserialize<T>(data, JsonSettings.Shared);
}
