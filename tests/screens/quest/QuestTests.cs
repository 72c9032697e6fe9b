using System.Linq;
using App.General;
using App.Network.Entity.Item;
using App.Network.Service.My;
using App.UI;
using App.Work;
using Engine;
using Server;
using Xunit;

namespace Tests;

/// <summary>Quests as the local server has them, played by touch from the map's menu on.</summary>
public sealed class QuestTests() : MenuScreenTest(new LocalServerOptions { IsForDevelopers = true, OwnNumbers = "new player,,bag,6,," })
{
    private const int CheapDrip = 410000011;
    private const int CheapMaterial = 313000007;
    private const int BagPatch = 390000002;
    private const int WakingBell = 390000001;

    /// <summary>What three drips are rewarded with.</summary>
    private const int Essence = 313000001;

    private static GameWork Work => GameWork.instance!;

    /// <summary>Whatever the player touches and whatever breaks off. The level that it brings is told afterwards.</summary>
    [Fact]
    public void ARewardIsPaidOnceAndTheMapKnowsOfIt()
    {
        OpenedBlocks.Open(OpenedBlocks.Neighborhoods.First()[1..4]);
        bool isKnown = false;
        GameWorkUpdater.GetPlayer(() => isKnown = true, null);
        StepUntil(() => isKnown);
        Enter("Quest", "MenuClosed", "Toggle", "Fold/Quest");
        int experience = Work.playerWork!.lvExp;
        Assert.Equal("2", Read("DailyTab/Badge/Count"));

        // The answer is lost, and the player impatient.
        Server.Trouble.Break("/receiveRewards", Breakdown.LostAnswer);
        Host.Tap("02/BtnGet");
        Host.Hit(Key.Escape);
        Touch("NetworkErrorWindow/CloseButton");
        Touch("RewardWindow/CloseButton");
        Assert.Null(GameObject.Find("LvupProduction"));
        Assert.Equal(("×500", 500), (Read("RewardWindow/CountPlate/Text"), Work.playerWork.lvExp - experience));
        StepUntil(() => GameObject.Find("LvupProduction") is not null);
        Host.Hit(Key.Escape);
        Touch("LvupProduction/CloseButton");

        // All others at once, then none is left. The next battle knows of a bell, wherever it came from.
        Gift.Give(WakingBell, 1, StepUntil);
        long stones = Work.walkStone;
        Touch("GetAllButton");
        Touch("RewardsWindow/CloseButton");
        Touch("GetAllButton");
        Touch("MessageBox/CloseButton");
        Assert.Equal((1, 500), (Work.walkStone - stones, Work.playerWork.lvExp - experience));
        Assert.Equal(1, Work.revivalItemWork?.count);

        // What was seen isn't new any more.
        Assert.True(IsAnyNew());
        LeaveByButtonAndKey("Home", "Fold/Quest");
        Assert.Equal(0, Work.badgeQuestCount);
        Enter("Quest", "Fold/Quest");
        Assert.False(IsAnyNew());
    }

    /// <summary>What makes it larger has come since the screen was opened, as an earlier reward may.</summary>
    [Fact]
    public void AFullBagRefusesAnItemUntilItIsLarger()
    {
        Enter("Quest", "MenuClosed", "Toggle", "Fold/Quest");
        Gift.Give(BagPatch, 1, StepUntil);
        Gift.Give(CheapMaterial, 60, StepUntil);
        for (int i = 0; i < 3; i++)
        {
            bool isDone = false;
            new MyItemDrips().DripPost(CheapDrip, _ => isDone = true, null);
            StepUntil(() => isDone);
        }

        // Whatever came out: the bag is full now.
        Gift.Give(313000008, 1, StepUntil);
        Gift.Give(313000009, 1, StepUntil);
        Touch("ChallengeTab");
        Touch("GetAllButton");
        Touch("MessageBox/CloseButton");
        Touch("02/BtnGet");
        Touch("RewardWindow/YesButton");
        Assert.Equal(Texts.Get("ERROR_QUEST_REWARD_BOX_OVER"), Read("RewardWindow/TextDescription"));
        Touch("ItemQuestion/YesButton");
        Touch("MessageBox/CloseButton");
        Touch("02/BtnGet");
        Touch("RewardWindow/CloseButton");
        Item[]? items = null;
        new MyInventory().GetPaging(MyInventory.Filter.Material, (page, _) => items = page, 100, 0);
        StepUntil(() => items is not null);
        Assert.Equal(10, items!.Single(item => item.id == Essence).bagCount);
        Assert.Empty(Errors);
    }

    private bool IsAnyNew() => Host.FindShown("QuestRows").GetComponentsInChildren<Transform>().Exists(static mark => mark.Name == "ImageNew");

    private string Read(string text) => Host.FindShown(text).GetComponent<Text>()!.Content;
}
