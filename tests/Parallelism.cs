using Xunit;

// One engine host lives at a time in a process.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
