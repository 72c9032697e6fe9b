/*
 * Runs test collections as xUnit does, but when SHARED_RUN names a folder, only those this process
 * can claim there. RunTestCollectionAsync takes the class from the ClassQueue, runs it and files
 * its result; the name from NameOf is the key throughout.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using Xunit.Abstractions;
using Xunit.Sdk;

namespace Tests;

/// <summary>Runs the classes that no other process of the same run has taken.</summary>
internal sealed class SharedRunner : XunitTestAssemblyRunner
{
    /// <summary>
    /// Null outside a shared run; every collection is then run here.
    /// </summary>
    private readonly ClassQueue? m_Queue;

    public SharedRunner(ITestAssembly assembly, IEnumerable<IXunitTestCase> cases, IMessageSink messages, IMessageSink results, ITestFrameworkExecutionOptions options)
        : base(assembly, cases, messages, results, options)
    {
        if (Environment.GetEnvironmentVariable("SHARED_RUN") is { Length: > 0 } folder)
        {
            // Many cases share a collection, so its name is handed over once.
            m_Queue = new ClassQueue(folder, TestCases.Select(static test => NameOf(test.TestMethod.TestClass.TestCollection)).Distinct());
        }
    }

    protected override async Task<RunSummary> RunTestCollectionAsync(IMessageBus bus, ITestCollection collection, IEnumerable<IXunitTestCase> cases, CancellationTokenSource cancellation)
    {
        if (m_Queue is null)
        {
            return await base.RunTestCollectionAsync(bus, collection, cases, cancellation);
        }

        string name = NameOf(collection);
        if (!m_Queue.Take(name))
        {
            // An empty summary adds nothing to this process's totals; the process that took the
            // class reports it.
            return new RunSummary();
        }

        RunSummary summary = await base.RunTestCollectionAsync(bus, collection, cases, cancellation);
        // Passed, failed, seconds, class: 14 tests with 1 failed and 1 skipped begin with "12 1".
        m_Queue.Finish(name, string.Create(CultureInfo.InvariantCulture, $"{summary.Total - summary.Failed - summary.Skipped} {summary.Failed} {summary.Time} {name}"));
        return summary;
    }

    /// <summary>Each class is a collection of its own, named "Test collection for" and the class.</summary>
    public static string NameOf(ITestCollection collection) => collection.DisplayName.Split(' ')[^1];
}
