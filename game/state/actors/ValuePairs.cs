namespace App.Work;

/// <summary>The sum of an actor's buffer values and their coefficient for one attribute.</summary>
public readonly struct ParameterWork(int value, float coefficient)
{
    public readonly int value = value;
    public readonly float coefficient = coefficient;
}

/// <summary>The define id of an attribute and its power; id 0 is an empty slot.</summary>
public readonly struct AttributePair(int id, int value)
{
    public readonly int id = id;
    public readonly int value = value;
}

/// <summary>A monster race and a weapon's attack multiplier against it.</summary>
public readonly struct RaceAttackPair(int id, float value)
{
    public readonly int id = id;
    public readonly float value = value;
}

/// <summary>A shield's guard: by how much it lessens damage, and for how long.</summary>
public readonly struct ShieldPair(float rate, float duration)
{
    public readonly float rate = rate;
    public readonly float duration = duration;
}
