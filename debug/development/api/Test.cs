using System;
using System.Collections;

namespace App.Sequence.Development.ApiTest;

/// <summary>Requests that are sent one after the other.</summary>
public sealed class Test(string name, Func<IEnumerator> run)
{
    public string name { get; } = name;

    public Func<IEnumerator> run { get; } = run;

    public int running { get; set; }

    public int finished { get; set; }

    /// <summary>Somebody has to show it anew.</summary>
    public bool isChanged { get; set; }
}
