using System.Numerics;

namespace App.Field;

/// <summary>Something on the map that people turn their heads to.</summary>
public interface ILookPoint
{
    string Name { get; }

    /// <summary>A point of the world.</summary>
    Vector3 lookPosition { get; }
}
