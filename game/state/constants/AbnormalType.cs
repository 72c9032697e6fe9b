using System;

namespace App.Work;

/// <summary>The abnormal states that an actor can suffer; <see cref="Dot"/> is damage over time.</summary>
public enum AbnormalType
{
    Dot,
    Sleep,
    Silence,
    Hallucination,
}

/// <summary>A set of <see cref="AbnormalType"/>s: 1 shifted left by the type.</summary>
[Flags]
public enum AbnormalFlag
{
    None = 0,
    Dot = 1 << AbnormalType.Dot,
    Sleep = 1 << AbnormalType.Sleep,
    Silence = 1 << AbnormalType.Silence,
    Hallucination = 1 << AbnormalType.Hallucination,
    All = Dot | Sleep | Silence | Hallucination,
}
