/*
 * Runs the drip machine with given chances and a chosen result, and checks the balls, the moment
 * the product comes out, and the windows and rows that show results and chances. The constructor
 * loads the tables before it makes the machine, anew for each test. Play turns rates into the
 * infos the machine takes, and ResetAnimation comes between two plays of the same machine.
 */
using System.Linq;
using App.Timeline;
using App.UI;
using App.Work;
using Engine;
using Xunit;

namespace Tests;

/// <summary>The machine that turns drops into items. It has twelve balls.</summary>
public sealed class DripMachineTests : DialogTest
{
    /// <summary>
    /// Play pairs rates with these by position, so it can take three rates at most.
    /// </summary>
    private static readonly int[] s_Items = [330000009, 310000001, 311000001];

    private readonly DripTimelineController m_Machine;

    public DripMachineTests()
    {
        MasterTables.Load(Host);
        m_Machine = GameObject.Instantiate(Host.Content.Load<GameObject>("Prefabs/Timelines/Drip")!).GetComponent<DripTimelineController>()!;
    }

    [Theory]
    [InlineData(new[] { 0.1f, 0.3f, 0.6f }, new[] { 1, 4, 7 })]
    [InlineData(new[] { 0.01f, 0.01f, 0.98f }, new[] { 1, 1, 10 })]
    [InlineData(new[] { 1f }, new[] { 12 })]
    public void ProductsWhirlAsOftenAsTheyAreLikely(float[] rates, int[] balls)
    {
        Play(rates, 0);
        RawImage[] pictures = [.. GameObject.Find("Balls")!.GetComponentsInChildren<RawImage>(true)];
        // The balls are counted by the names of their textures, so all textures must have arrived.
        StepUntil(() => pictures.All(picture => picture.Texture is not null));
        // Of twelve balls, 0.1, 0.3 and 0.6 make 1.2, 3.6 and 7.2, which round to 1, 4 and 7. A
        // chance of 0.01 makes only 0.12 but still gets a ball, so 0.98 is left with 10.
        Assert.Equal(balls, s_Items[..rates.Length].Select(item => pictures.Count(picture => picture.Texture!.Name == ItemFactory.CreateItemWork(item)!.textureName)));
    }

    [Fact]
    public void AProductComesOutOnceHoweverItIsWaitedFor()
    {
        Play([0.5f, 0.5f], 1);
        Host.PlayFor(5);
        // Left alone, the product comes out between 5 and 6 seconds after the start.
        Assert.Empty(Told);
        Host.PlayFor(1);
        Assert.Equal(["out"], Told);

        // It stays where the window will show it, whatever is tapped.
        Transform product = GameObject.Find("Product")!.Transform;
        m_Machine.Skip();
        Host.PlayFor(1);
        Assert.Equal(("out", 1f), (string.Join(' ', Told), product.LocalScale.X));

        m_Machine.ResetAnimation();
        Play([0.5f, 0.5f], 0);
        Host.PlayFor(0.2f);
        // Skipped at 0.2 seconds, the product has to be out within the next 0.1.
        m_Machine.Skip();
        Host.PlayFor(0.1f);
        Assert.Equal(["out", "out"], Told);
        m_Machine.PlayFriendMonster();
        Host.PlayFor(1);
        Assert.Equal(0, product.LocalScale.X);
        Assert.Empty(Errors);
    }

    [Fact]
    public void TheRarerAProductTheGreaterItsArrival()
    {
        DripCombinationSetting setting = Host.Content.Load<DripCombinationSetting>("Data/Drips/Combinations")!;
        // Rank 7 lies past the highest setting and is given that of rank 4.
        Assert.Equal([0, 1, 2, 3, 4, 4], new[] { 0, 1, 2, 3, 4, 7 }.Select(rank => (int)setting.GetDripCombination(rank)!.dripRank));
        foreach ((int rank, int stars) in new[] { (0, 5), (3, 2), (4, 1) })
        {
            GameObject window = GameObject.Instantiate(Host.Content.Load<GameObject>("Prefabs/UI/DripResultWindow")!);
            window.GetComponent<DripResultWindow>()!.Setup(new DripResultWork(s_Items[0], 1, 0, false, false), rank, null, false, "", null, null);
            // Stars run against the rank, as 5 less the rank: rank 0 lights five, rank 3 two and
            // rank 4 one.
            Assert.Equal(stars, Enumerable.Range(1, 5).Count(star => window.Transform.Find($"Panel/Stars/Rank {star}/Star {star}")!.GameObject.ActiveSelf));
            window.Destroy();
        }
    }

    [Theory]
    [InlineData(1, "100")]
    [InlineData(0.5f, "50.00")]
    [InlineData(0.123456f, "12.35")]
    public void ChancesHaveTwoDecimalsUnlessTheyAreCertain(float rate, string expected)
    {
        DrippableIcon row = GameObject.Instantiate(Host.Content.Load<GameObject>("Prefabs/UI/Icons/DrippableIcon")!).GetComponent<DrippableIcon>()!;
        row.Setup(ItemFactory.CreateItemWork(s_Items[0])!, rate, 0);
        // The rate is shown times a hundred, so 0.123456 is 12.3456 and rounds to 12.35, while a
        // rate of 1 drops its decimals.
        Assert.Equal(expected + Texts.Get("SYSTEM_ICON_SIGN_PERCENT"), row.Transform.Find("Number")!.GetComponent<Text>()!.Content);
    }

    private void Play(float[] rates, int result)
    {
        DripTimelineController.DripInfo[] infos = [.. rates.Select((rate, i) => new DripTimelineController.DripInfo(i, s_Items[i], rate))];
        // The result is one of the infos just passed, so its index must be below the number of
        // rates.
        m_Machine.Play(infos, infos[result], Tell("out"));
    }
}
