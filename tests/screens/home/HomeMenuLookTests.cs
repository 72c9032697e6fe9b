using System.Threading;
using App.General;
using App.Network;
using App.Work;
using Engine;
using Fwk.Graphics;
using Fwk.Scene;
using Server;
using Xunit;
using View = App.Sequence.Home.View;

namespace Tests;

/// <summary>Draws the map screen with each of its menus, by day and by night; the pictures under artifacts/ are for people to look at.</summary>
public sealed class HomeMenuLookTests : WindowTest
{
    [Theory]
    [InlineData("Japanese", false)]
    [InlineData("English", true)]
    public void EveryMenuOfTheMap(string language, bool isNight)
    {
        using LocalServer server = LocalServer.Start(new LocalServerOptions());
        NetworkConfig.Server = server.Address;
        try
        {
            PlayUnseen(() =>
            {
                GameStart.Run(Host, language);
                StartPlayer.GoToFreeMap(Host, StepUntil);
                UserData.instance.nightMode = isNight;
                GameFunction.instance!.InitializePlayerLevel(9);
                GameFunction.instance.InitializePlayerRank(9);
                SequenceManager.instance!.RequestChange("Home", false);
                StepUntil(() => GameObject.Find("MenuClosed") is { IsActive: true } && Fade.instance is { isPlaying: false });
            });
            Show("field");
            Tap("MenuClosed");
            Show("menu");
            Tap("Toggle");
            Step(30);
            Tap("Player/Ground");
            Show("menu-player");
            Tap("Drip/Ground");
            Show("menu-drip");
            Tap("RemoteMode");
            Show("remote");
            Tap("PayVmp/WalkStone");
            Show("remote-caution");
            Tap("YesButton");
            Show("remote-stones");
            App.UI.RemoteRequireWalkStoneDialog.Show(3, 12, 40, 20, App.UI.RemoteRequireWalkStoneDialog.Mode.Remote, false, null, null);
            Show("remote-shortage");
            Tap("CloseButton");
            Step(30);
            Tap("RemoteModeEnd");
            Show("field-again");

            View view = UIRoot.instance!.FindRoot(UIRoot.Main)!.GetComponentInChildren<View>()!;
            MonsterDataCategory[] categories = [MonsterDataCategory.None, MonsterDataCategory.Place, MonsterDataCategory.Boss, MonsterDataCategory.Unique];
            for (int i = 0; i < categories.Length; i++)
            {
                view.OpenBattleMenu("コーンぼうず", i, categories[i], true, null);
                Show($"battle-{i}");
            }

            view.OpenBattleMenu("コーンぼうず", 0, MonsterDataCategory.None, false, null);
            Show("battle-none");
            view.CloseBattleMenuIfActive(false, true);
            Step(30);
            view.ShowGameFunctionOpen(GameFunction.Type.AugmentedRealityMode, null);
            Show("function");
            Assert.Empty(Errors);
        }
        finally
        {
            NetworkConfig.Server = "";
        }

        // Dialogs load beside the frames.
        void Tap(string name)
        {
            StepUntil(() => GameObject.Find(name.Split('/')[0]) is { IsActive: true });
            Host.Tap(name);
        }

        void Show(string name)
        {
            PlayUnseen(() =>
            {
                for (int i = 0; i < 20; i++)
                {
                    Host.Step(0.05f);
                    Thread.Sleep(2);
                }
            });

            Host.Sprites.Finish();
            Step(2);
            Draw($"home-{name}-{language}");
        }
    }

}
