using System.Numerics;
using App.Field;
using App.Field.Objects;
using App.Work;
using Engine;
using Fwk.Core;
using Xunit;

namespace Tests;

public sealed class FeaturePageTests : ToolsTest
{
    [Fact]
    public void TheMapTellsOfItselfAndATouchSendsThePlayerThere()
    {
        try
        {
            StartTools();
            Host.Tap("ToggleGPS");
            Host.Tap("DecideButton");
            StepUntil(() => Screen == "Logo");
            StartPlayer.GoToFreeMap(Host, StepUntil);
            WaitForMap();
            OpenMenu();
            while (GameObject.Find("街区ID表示") is null)
            {
                Host.Tap("NextButton");
            }

            Host.Tap("街区ID表示");
            Host.Tap("街区の状態表示");
            Host.Tap("ズームレベル表示");
            Host.Tap("カメラ操作デバグ");
            Host.Tap("速度制限表示");
            Assert.False(DebugSetting.displaySpeedAlert);
            Host.Tap("街区に時刻の印");
            Host.Tap("NextButton");
            Host.Tap("タップで歩く");
            Host.Tap("直接指定");
            Host.Tap("MenuCloseButton");
            StepUntil(() => Menu.phase == Fwk.DebugSystem.DebugMenu.Manager.Phase.StandbyClose);
            Step(3);
            Assert.Contains("(17 15 13)", Host.FindShown("MapReadOut/TextMap").GetComponent<Text>()!.Content);
            Assert.Contains("Mark: 2", Host.FindShown("MapReadOut/TextBlock").GetComponent<Text>()!.Content);
            Assert.Contains("°", Host.FindShown("MapReadOut/TextMap2").GetComponent<Text>()!.Content);
            StepUntil(static () => GameObject.Find("MapReadOut")!.GetComponentsInChildren<Text>().Exists(static text => long.TryParse(text.Content.Split('\n')[0], out _)));

            CharacterObjectController player = CharacterObjectManager.instance!.Get(GameWork.instance!.playerWork!.uniqId)!;
            Vector3 before = player.position;
            Host.Input.Press(0, Host.Screen.Size * new Vector2(0.6f, 0.4f));
            Step(2);
            Host.Input.Release(0, Host.Screen.Size * new Vector2(0.6f, 0.4f));
            Step(60);
            Assert.NotEqual(before, player.position);

            Open("MonsterDictionary");
            Assert.Null(GameObject.Find("MapReadOut"));
            Assert.True(DebugSetting.pitchingDirection && DebugSetting.displaySpeedAlert);
            Assert.Empty(Errors);
        }
        finally
        {
            (GPSManager.DebugSettings.invalid, GPSManager.DebugSettings.location) = (false, default);
        }
    }
}
