using System.Collections.Generic;
using System.Reflection;
using Xunit;
using Xunit.Abstractions;
using Xunit.Sdk;

// One engine host lives at a time in a process. What runs side by side are processes.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
[assembly: TestFramework("Tests.SharedRun", "Tests")]
[assembly: TestCollectionOrderer("Tests.LongestFirst", "Tests")]

namespace Tests;

/// <summary>Lets several processes share one run of the tests, as <c>./test</c> starts them: each takes the next class that nobody has.</summary>
public sealed class SharedRun(IMessageSink messages) : XunitTestFramework(messages)
{
    protected override ITestFrameworkExecutor CreateExecutor(AssemblyName name) => new Executor(name, SourceInformationProvider, DiagnosticMessageSink);

    private sealed class Executor(AssemblyName name, ISourceInformationProvider sources, IMessageSink messages) : XunitTestFrameworkExecutor(name, sources, messages)
    {
        protected override async void RunTestCases(IEnumerable<IXunitTestCase> cases, IMessageSink results, ITestFrameworkExecutionOptions options)
        {
            using SharedRunner runner = new(TestAssembly, cases, DiagnosticMessageSink, results, options);
            await runner.RunAsync();
        }
    }
}
