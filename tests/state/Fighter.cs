using App.Work;

namespace Tests;

/// <summary>An actor without a master record.</summary>
internal sealed class Fighter : ActorWork
{
    public override string name => "fighter";
}
