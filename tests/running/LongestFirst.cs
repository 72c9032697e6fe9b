using System;
using System.Collections.Generic;
using System.Linq;
using Xunit;
using Xunit.Abstractions;

namespace Tests;

/// <summary>Classes that draw take longest, then those that play against a server. They come first, so that all processes of a run end at about the same time.</summary>
public sealed class LongestFirst : ITestCollectionOrderer
{
    public IEnumerable<ITestCollection> OrderTestCollections(IEnumerable<ITestCollection> classes) => classes.OrderBy(static collection =>
    {
        Type? type = Type.GetType(SharedRunner.NameOf(collection));
        return typeof(WindowTest).IsAssignableFrom(type) ? 0 : typeof(ServedGameTest).IsAssignableFrom(type) ? 1 : 2;
    });
}
