using System;

namespace App.Work;

/// <summary>What an actor's strength consists of.</summary>
public enum ParameterType
{
    Attack,
    Defence,
    Agility,
    Magic,
    MaxHp,
    MaxMp,
}

/// <summary>A set of <see cref="ParameterType"/>s: 1 shifted left by the type.</summary>
[Flags]
public enum ParameterFlag
{
    Attack = 1 << ParameterType.Attack,
    Defence = 1 << ParameterType.Defence,
    Agility = 1 << ParameterType.Agility,
    Magic = 1 << ParameterType.Magic,
    MaxHp = 1 << ParameterType.MaxHp,
    MaxMp = 1 << ParameterType.MaxMp,
}
