/*
 * Checks how a player's tools move between pockets and bag. The constructor loads the test tables
 * and builds a player from server data, and the tests then call SetPocket and read the counts on
 * the same ItemWork objects the player holds. Slots in the data count from 1, indices in
 * pocketWorkArray from 0, so slot 4 is index 3.
 */
using App.Network.Entity.Player;
using App.Work;
using Xunit;

namespace Tests;

public sealed class PocketTests : EngineTest
{
    private readonly PlayerWork m_Player = new("id", "ひかり");

    public PocketTests()
    {
        PlayerTables.Load(Host);
        m_Player.Build(new Player
        {
            pockets =
            [
                new Pocket { slot = 1, id = PlayerTables.Bomb, count = 4, inventoryCount = 2 },
                new Pocket { slot = 4, id = PlayerTables.Potion, count = 3, inventoryCount = 20 },
                new Pocket { slot = 6, id = PlayerTables.Potion, count = 3, inventoryCount = 20 },
            ],
        });
    }

    [Theory]
    [InlineData(false, 10, 13)]
    [InlineData(true, 3, 20)]
    public void AToolThatIsInAPocketChangesPlaces(bool keepCount, int pocketCount, int bagCount)
    {
        // Potion sits at index 3 with 3 in the pocket and 20 in the bag. Without keepCount the
        // pocket is filled to 10 from the total of 23, which leaves 13; with it both counts stay.
        ItemWork potion = m_Player.GetPocketWork(PlayerTables.Potion)!;

        Assert.True(m_Player.SetPocket(0, potion, keepCount));

        Assert.Equal((0, 3), (m_Player.GetPocketIndex(potion), Index(PlayerTables.Bomb)));
        Assert.Equal((pocketCount, bagCount), (potion.pocketCount, potion.bagCount));
    }

    [Fact]
    public void ANewToolSendsTheOldOneBackToTheBag()
    {
        ItemWork bomb = m_Player.GetPocketWork(PlayerTables.Bomb)!;
        ItemWork potion = m_Player.GetPocketWork(PlayerTables.Potion)!;
        Assert.True(m_Player.SetPocket(3, null, false));
        // Emptying index 3 gives 20 + 3 = 23 in the bag. The -1 also shows that the entry for slot
        // 6 took no pocket.
        Assert.Equal((23, 0, -1), (potion.bagCount, potion.pocketCount, Index(PlayerTables.Potion)));

        Assert.True(m_Player.SetPocket(0, potion, false));

        Assert.Equal((6, 0), (bomb.bagCount, bomb.pocketCount));
        Assert.Equal((13, 10), (potion.bagCount, potion.pocketCount));
    }

    [Fact]
    public void APocketThatTheBagCantTakeStaysAsItIs()
    {
        ItemWork bomb = m_Player.GetPocketWork(PlayerTables.Bomb)!;
        // Giving these 10 back would make 105 in the bag, so both emptying and replacing must be
        // refused with nothing changed.
        bomb.SetCount(95, 0, 10);

        Assert.False(m_Player.SetPocket(0, null, false));
        Assert.False(m_Player.SetPocket(0, ItemFactory.CreateItemToolWork(PlayerTables.Potion + 100, 1, 0, false), false));

        Assert.Same(bomb, m_Player.pocketWorkArray[0]);
        Assert.Equal((95, 10), (bomb.bagCount, bomb.pocketCount));
    }

    [Fact]
    public void ABattleWritesBackWhatIsLeft()
    {
        m_Player.SetPocket(0, PlayerTables.Bomb, 1);
        // Index 1 is empty, -1 is outside the array and index 3 holds another item, so these three
        // calls must change nothing.
        m_Player.SetPocket(1, PlayerTables.Bomb, 0);
        m_Player.SetPocket(-1, PlayerTables.Bomb, 0);
        m_Player.SetPocket(3, PlayerTables.Bomb, 0);

        Assert.Equal((5, 1), (m_Player.pocketWorkArray[0]!.bagCount, m_Player.pocketWorkArray[0]!.pocketCount));
        Assert.Equal(3, m_Player.pocketWorkArray[3]!.pocketCount);
    }

    private int Index(int itemId) => WorkUtilities.GetPocketIndex(m_Player.pocketWorkArray, itemId);
}
