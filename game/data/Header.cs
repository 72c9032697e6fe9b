using System.IO;

namespace App.Data;

/// <summary>The head of a local binary table.</summary>
public sealed class Header
{
    public int count;

    public void ReadBinary(BinaryReader reader) => count = reader.ReadInt32();
}
