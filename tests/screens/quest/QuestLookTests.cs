/*
 * Draws the quest screen from the daily list to the enlarging of the bag. The second callback
 * prepares an account with quests fulfilled and a nearly full bag; the first then touches its way
 * through details, rewards, the new level and the tabs. The order matters, since each reward taken
 * changes what the next picture shows.
 */
using System.Linq;
using App.Network.Service.My;
using Engine;
using Xunit;
using Life = Tests.Servers.Life;

namespace Tests;

/// <summary>Draws the quest screen with each tab and window; the pictures under artifacts/ are for people to look at.</summary>
public sealed class QuestLookTests : ScreenLookTest
{
    private const int CheapDrip = 410000011;
    private const int CheapMaterial = 313000007;

    /// <summary>What using it three times is rewarded with.</summary>
    private const int Reward = 313000001;

    [Theory]
    [InlineData("Japanese")]
    [InlineData("English")]
    public void EveryTabAndEveryReward(string language) => Open(
        "Quest",
        language,
        false,
        () =>
        {
            Show("quest");
            // Held down for 0.6 seconds and not tapped: the long press is what opens the details.
            Host.Press("00/Face");
            Host.PlayFor(0.6f);
            Host.Release();
            Show("quest-detail", "DetailWindow");
            Tap("DetailWindow/OkButton");
            Tap("05/BtnGet");
            Show("quest-reward", "RewardWindow");
            Tap("RewardWindow/CloseButton");
            Tap("GetAllButton");
            Show("quest-rewards", "RewardsWindow");
            Tap("RewardsWindow/CloseButton");
            // The new level is told some time after the rewards window has closed.
            StepUntil(() => StartPlayer.IsWanted("CloseButton") && GameObject.Find("LvupProduction") is not null);
            Show("quest-level", "Result");
            Tap("CloseButton");
            Tap("EventTab");
            Show("quest-event");
            Tap("ChallengeTab");
            Show("quest-challenge");
            Tap("02/BtnGet");
            Show("quest-full-bag", "RewardWindow");
            Tap("RewardWindow/YesButton");
            Show("quest-expansion", "Expansion");
        },
        () =>
        {
            // The first block of each neighborhood is left out, and of the rest the first twenty
            // are opened.
            OpenedBlocks.Open(OpenedBlocks.Neighborhoods.SelectMany(static lots => lots.Skip(1)).Take(20));
            Give(CheapMaterial, 60);
            // Waits for each answer before the next drip is posted; the third one completes the
            // quest.
            for (int i = 0; i < 3; i++)
            {
                bool isDone = false;
                new MyItemDrips().DripPost(CheapDrip, _ => isDone = true, null);
                StepUntil(() => isDone);
            }

            // Up to 45 different items, one of each, fill the bag. The reward is left out, so that
            // it isn't among the kinds handed over here.
            foreach (int item in Life.Rules.Tables.Items.Keys.Where(item => item is not Reward and < 390000000).Take(45))
            {
                Give(item, 1);
            }
        });

    private void Tap(string name)
    {
        // Looks for the last part of the path: for "DetailWindow/OkButton" that is "OkButton". The
        // second of play that follows lets a window come to rest before it is touched.
        StepUntil(() => GameObject.Find(name.Split('/')[^1]) is { IsActive: true });
        Host.PlayFor(1);
        Host.Tap(name);
    }
}
