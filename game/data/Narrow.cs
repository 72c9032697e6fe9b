using System.IO;

namespace App.Data;

/// <summary>Takes the server's 32-bit columns into smaller fields; a value that doesn't fit spoils its table.</summary>
internal static class Narrow
{
    public static sbyte ToSByte(int value, string field) =>
        value is >= sbyte.MinValue and <= sbyte.MaxValue ? (sbyte)value : throw TooLarge(value, field, 8);

    public static short ToInt16(int value, string field) =>
        value is >= short.MinValue and <= short.MaxValue ? (short)value : throw TooLarge(value, field, 16);

    private static InvalidDataException TooLarge(int value, string field, int bits) => new($"{field} = {value} doesn't fit into {bits} bits");
}
