/*
 * Tries out the map's developer tools: the read-outs over the map and walking by touch when
 * positioning is off. Both tests enter through StartWithoutPositioning, find their switches by
 * leafing through the debug menu, and then check the map's texts or the player's position. Leaving
 * the map and coming back is part of each, since some settings must end with the visit while
 * others last. Positioning settings are static, so each test restores them in its finally block.
 */
using System;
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
    public void TheMapTellsOfItself()
    {
        try
        {
            StartWithoutPositioning();
            OpenMenu();
            // Leafs on until the page with this switch is open, so the test doesn't depend on the
            // page's place. The loop sets no limit of its own: a renamed label would keep it
            // turning.
            while (GameObject.Find("街区ID表示") is null)
            {
                Host.Tap("NextButton");
            }

            Host.Tap("街区ID表示");
            Host.Tap("街区の状態表示");
            Host.Tap("ズームレベル表示");
            Host.Tap("カメラ操作デバグ");
            Host.Tap("速度制限表示");
            // The warning is on by default, so one tap turns it off; leaving the map has to turn
            // it on again, as checked below.
            Assert.False(DebugSetting.displaySpeedAlert);
            Host.Tap("街区に時刻の印");
            Host.Tap("MenuCloseButton");
            StepUntil(() => Menu.phase == Fwk.DebugSystem.DebugMenu.Manager.Phase.StandbyClose);
            Step(3);
            Assert.Contains("(17 15 13)", Host.FindShown("MapReadOut/TextMap").GetComponent<Text>()!.Content);
            Assert.Contains("Mark: 2", Host.FindShown("MapReadOut/TextBlock").GetComponent<Text>()!.Content);
            Assert.Contains("°", Host.FindShown("MapReadOut/TextMap2").GetComponent<Text>()!.Content);
            // Waits for a text whose first line is a whole number, because the labels on the
            // blocks may appear some frames after the switch.
            StepUntil(static () => GameObject.Find("MapReadOut")!.GetComponentsInChildren<Text>().Exists(static text => long.TryParse(text.Content.Split('\n')[0], out _)));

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

    [Fact]
    public void WithoutPositioningThePlayerGoesWhereTheMapIsTouched()
    {
        try
        {
            StartWithoutPositioning();
            Vector3 before = Player.position;
            // Before the key is hit, a touch on the map must raise no question.
            Touch(new Vector2(0.6f, 0.4f));
            Assert.Null(GameObject.Find("Location"));

            Host.Hit(Key.F);
            // A drag isn't a choice of place; only the touch that stays put, next, brings up the
            // question.
            Touch(new Vector2(0.6f, 0.4f), new Vector2(0.3f, 0.6f));
            Assert.Null(GameObject.Find("Location"));
            Touch(new Vector2(0.6f, 0.4f));
            Assert.StartsWith("座標(", Host.FindShown("Location/TextTitle").GetComponent<Text>()!.Content);
            Host.Tap("FreeRunYesButton");
            Step(60);
            Assert.NotEqual(before, Player.position);
            // The answer has used up the request: another touch doesn't ask again.
            Touch(new Vector2(0.4f, 0.4f));
            Assert.Null(GameObject.Find("Location"));

            // Without a question, and from then on at each visit. He stays where he went.
            OpenMenu();
            while (GameObject.Find("直接指定") is null)
            {
                Host.Tap("NextButton");
            }

            Host.Tap("直接指定");
            Host.Tap("MenuCloseButton");
            StepUntil(() => Menu.phase == Fwk.DebugSystem.DebugMenu.Manager.Phase.StandbyClose);
            // Puts the player at a spot that can be told apart, so that the check after the return
            // shows that the place was kept.
            Player.Move(new Vector3(300, 0, 0), 0);
            Step(3);
            Open("MonsterDictionary");
            Open("Home");
            WaitForMap();
            before = Player.position;
            Assert.Equal(300, before.X, 1);
            // Goes on touching whatever StartPlayer still finds to touch, and stops only when it
            // finds nothing and the switch can be reached.
            StepUntil(() => !StartPlayer.Touch(Host) && Touching.CanTap("MapReadOut/Walk/Toggle"));
            Host.Tap("MapReadOut/Walk/Toggle");
            Touch(new Vector2(0.6f, 0.4f));
            Step(60);
            Assert.NotEqual(before, Player.position);
            Assert.Empty(Errors);
        }
        finally
        {
            (GPSManager.DebugSettings.invalid, GPSManager.DebugSettings.location) = (false, default);
        }
    }

    /// <summary>
    /// Looked up at each use, so it also holds after the map has been left and entered again.
    /// </summary>
    private static CharacterObjectController Player => CharacterObjectManager.instance!.Get(GameWork.instance!.playerWork!.uniqId)!;

    private void StartWithoutPositioning()
    {
        StartTools();
        Host.Tap("ToggleGPS");
        Host.Tap("DecideButton");
        StepUntil(() => Screen == "Logo");
        StartPlayer.GoToFreeMap(Host, StepUntil);
        WaitForMap();
    }

    /// <param name="places">Shares of the screen over which the finger goes.</param>
    private void Touch(params Vector2[] places)
    {
        // Presses at the first place, moves through each place and lets go at the last, with two
        // frames after each step so that the game sees them apart. One place makes a tap, as the
        // move goes nowhere; several make a drag.
        Host.Input.Press(0, Host.Screen.Size * places[0]);
        Step(2);
        Array.ForEach(places, place =>
        {
            Host.Input.Move(0, Host.Screen.Size * place);
            Step(2);
        });
        Host.Input.Release(0, Host.Screen.Size * places[^1]);
        Step(2);
    }
}
