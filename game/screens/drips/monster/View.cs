using App.Sequence.Drips;
using App.UI;
using App.Work;

namespace App.Sequence.MonsterDrip;

/// <summary>What beaten monsters have left, and the machine for it.</summary>
public sealed class View : DripView
{
    protected override HelpWindow.HelpType helpType => HelpWindow.HelpType.MonsterDrip;

    protected override string GetResultMessage(string name) => Texts.Get("MONSTER_DRIP_RESULT", name);

    protected override string GetShortageMessage(DripWork work) => Texts.Get("MONSTER_DRIP_SHORTAGE_ENERGY");
}
