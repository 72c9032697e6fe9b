/*
 * Beats the guardian of a closed block with one last blow, and checks that the block is then open
 * and has no guardian any more.
 */
using App.Field.Maps;
using App.Sequence.Battle;
using App.Work;
using Xunit;

namespace Tests;

/// <summary>Whoever wants to open a block may have to beat its guardian first.</summary>
public sealed class GuardianTests() : FightTest("open a block,,experience,500,,\nopen a block,,guardian,,,100\nopen a block,,chest,,,100")
{
    [Fact]
    public void ItsFallOpensTheBlock()
    {
        BeginFight();
        string block = Model.monsterWork.cityBlockUniqId;
        // The block must still be closed here, or finding it open after the win would prove
        // nothing.
        Assert.Equal((MonsterSearchCategory.Guardian, false), (Model.monsterWork.searchCategory, CityBlockManager.instance!.IsFantasized(block)));
        Model.monsterUnit.SetDamage(Model.monsterUnit.currentHp - 1);
        FightUntil(static () => Stage.result == Result.Win);
        WaitForMap();
        Assert.True(CityBlockManager.instance.IsFantasized(block));
        Assert.False(CityBlockManager.instance.HaveMonsterGuardian(block));
        Assert.Empty(Errors);
    }
}
