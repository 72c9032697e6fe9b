using System.Collections.Generic;

namespace App.Work;

/// <summary>Compares the keys of tables by attribute.</summary>
public sealed class AttributeTypeEqualityComparer : IEqualityComparer<AttributeType>
{
    public bool Equals(AttributeType x, AttributeType y) => x == y;

    public int GetHashCode(AttributeType obj) => (int)obj;
}
