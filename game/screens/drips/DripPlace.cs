using App.General;
using App.Work;

namespace App.Sequence.Drips;

/// <summary>The place of a drip in its list.</summary>
public sealed class DripPlace : IListPlace<DripWork>
{
    public DripWork? work { get; private set; }

    public void Setup(DripWork work) => this.work = work;
}
