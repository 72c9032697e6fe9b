using System;

namespace Fwk.Graphics.UI.Animation.Tweening;

/// <summary>Turns the share of time that has passed into the share of the way.</summary>
public interface IEasingCalculater
{
    float Calculate(float ratio);
}

public sealed class Linear : IEasingCalculater
{
    public float Calculate(float ratio) => ratio;
}

public sealed class Sinusoidal_In : IEasingCalculater
{
    public float Calculate(float ratio) => 1 - MathF.Cos(ratio * MathF.PI / 2);
}

public sealed class Sinusoidal_Out : IEasingCalculater
{
    public float Calculate(float ratio) => MathF.Sin(ratio * MathF.PI / 2);
}
