using System;
using System.Numerics;

namespace Fwk.Math;

/// <summary>A way through the world that something can follow.</summary>
public interface ILine
{
    float length { get; }

    /// <summary>Into how many equal steps the line is cut to measure it.</summary>
    int nonuniformAccuracy { get; set; }

    /// <summary>Leads the line along these points.</summary>
    void RegisterNodes(ReadOnlySpan<Vector3> nodes);

    /// <param name="rate">From 0, the first point, to 1, the last one.</param>
    Vector3 Evaluate(float rate);

    /// <summary>Where something is that has flown at constant speed for some time.</summary>
    Vector3 EvaluateNonuniform(out bool isEnd, float speed, float elapsedTime);
}
