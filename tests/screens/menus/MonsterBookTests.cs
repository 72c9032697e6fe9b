/*
 * Runs the monster book against a server that makes up as many entries as asked for and counts the
 * pages fetched. One test jumps to the end of a long list and checks how little is loaded for it;
 * the other opens details in quick succession and checks that one model remains, that it reacts to
 * touch and that it can be turned.
 */
using System.Linq;
using App.Sequence.MonsterDictionary;
using Engine;
using Fwk.Scene;
using Xunit;

namespace Tests;

/// <summary>Leafs through a long monster book.</summary>
public sealed class MonsterBookTests : MenuScreenTest
{
    private static readonly string[] s_Way = ["MenuClosed", "Toggle", "MonsterDictionary"];

    private static MonsterIcon[] Icons => [.. GameObject.Find("List")!.GetComponentsInChildren<MonsterIcon>()];

    [Fact]
    public void ItFillsInAsItGoes()
    {
        using MonsterBookServer book = new(500);
        Enter("MonsterDictionary", s_Way);
        Assert.Equal("500", Host.FindShown("TextTotalMonsterCount").GetComponent<Text>()!.Content);
        Assert.Equal(1, book.Pages);

        // At once to the end: only what is around it is fetched.
        ScrollRect list = Host.FindShown("List").GetComponent<ScrollRect>()!;
        // Zero is the lower end of the list, one its top.
        list.VerticalNormalizedPosition = 0;
        Step(2);
        // An icon counts as filled in once its CanvasGroup is fully opaque.
        StepUntil(() => Icons.All(icon => icon.GetComponent<CanvasGroup>()!.Alpha == 1));
        // The first page is in this count, so the jump itself may cost one or two more. Leafing
        // through all 500 entries would cost far more.
        Assert.InRange(book.Pages, 2, 3);
        LeaveByButtonAndKey("Home", "MonsterDictionary");
    }

    [Fact]
    public void AFriendMovesAndIdlesHoweverFastOneLeafs()
    {
        using MonsterBookServer book = new(30);
        Enter("MonsterDictionary", s_Way);

        // The first model comes too late, and neither shows nor stays.
        GameObject root = Open("00/ListItem 00");
        Host.Tap("DetailWindow/CloseButton");
        Step();
        Assert.Same(root, Open("00/ListItem 01"));
        StepUntil(() => root.Transform.ChildCount > 0);
        // Sixty further steps give a late first model time to turn up beside the second, which the
        // count below would reveal.
        Step(60);
        Assert.Equal(1, root.Transform.ChildCount);
        GameObject model = root.Transform.GetChild(0).GameObject;
        string idle = Pose(model);
        Host.Tap("DetailWindow/ModelArea");
        Host.PlayFor(0.7f);
        Assert.NotEqual(idle, Pose(model));

        float yaw = model.Transform.LocalEulerAngles.Y;
        Host.Press("DetailWindow/ModelArea");
        Host.Drag(300, 0);
        Host.Release();
        Assert.NotEqual(yaw, model.Transform.LocalEulerAngles.Y);

        // One that hasn't joined stays in the book.
        Host.Hit(Key.Escape);
        Step(5);
        // Index 2 gets a joinCount of 0 from the server, since 2 % 3 is 2.
        Host.Tap("00/ListItem 02");
        Step(5);
        Assert.Null(GameObject.Find("DetailWindow"));
        Assert.Equal("MonsterDictionary", SequenceManager.instance!.sequenceName);
        Assert.Empty(Errors);
    }

    private static string Pose(GameObject model) =>
        string.Join(' ', model.GetComponentsInChildren<Transform>().Select(node => $"{node.LocalPosition} {node.LocalRotation}"));

    /// <returns>What the model hangs on.</returns>
    private GameObject Open(string icon)
    {
        Host.Tap(icon);
        return GameObject.Find("ModelRoot")!;
    }
}
