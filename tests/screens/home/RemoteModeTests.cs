using App.Sequence.Home;
using Engine;
using Fwk.Graphics;
using Fwk.Scene;
using Xunit;
using Model = App.Sequence.Home.Model;

namespace Tests;

/// <summary>Walk stones pay only for what the player opens from afar, and only after he has agreed.</summary>
public sealed class RemoteModeTests : MapTest
{
    /// <summary>A rank boss ends remote mode whenever he comes, also while it asks something.</summary>
    [Fact]
    public void AnAnswerThatComesTooLateCountsNoMore()
    {
        View view = UIRoot.instance!.FindRoot(UIRoot.Main)!.GetComponentInChildren<View>()!;
        Model model = SequenceManager.instance!.GameObject.GetComponentInChildren<Model>()!;
        view.OpenMainMenu();
        Step(30);
        view.OnClickRemoteModeBegin();
        Step(30);
        Assert.True(model.backupRemoteMode);
        view.OnClickRemoteVmp();
        StepUntil(() => GameObject.Find("YesButton") is not null);
        view.OnClickRemoteModeEnd();
        Step(30);
        Assert.False(model.backupRemoteMode);
        Host.Tap("YesButton");
        Step(30);
        Assert.False(model.backupRemoteModeUseWalkStone);
        Assert.Empty(Errors);
    }
}
