using System.Collections.Generic;

namespace App.Work;

/// <summary>Compares the keys of parameter overrides: a combination of flags is a key of its own.</summary>
public sealed class ParameterFlagEqualityComparer : IEqualityComparer<ParameterFlag>
{
    public bool Equals(ParameterFlag x, ParameterFlag y) => x == y;

    public int GetHashCode(ParameterFlag obj) => (int)obj;
}
