using System.Collections.Generic;

namespace App.Work;

/// <summary>Compares the keys of tables by abnormal state.</summary>
public sealed class AbnormalFlagEqualityComparer : IEqualityComparer<AbnormalFlag>
{
    public bool Equals(AbnormalFlag x, AbnormalFlag y) => x == y;

    public int GetHashCode(AbnormalFlag obj) => (int)obj;
}
