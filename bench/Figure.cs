namespace Bench;

/// <summary>One measured value and the limit it must not exceed.</summary>
internal sealed record Figure(string Name, double Value, double Limit)
{
    public bool IsOver => !(Value <= Limit);
}
