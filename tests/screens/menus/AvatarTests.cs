/*
 * Changes the player's name and look through the PlayerStatus and SkinSelection screens, with
 * refusals and slow answers thrown in. Each test compares what is shown, the input field or the
 * body on the stage, with what GameWork holds, since the two must fall back or move on together.
 * Two of them restart the game at the end, to see that the change was kept beyond the running
 * game. SlowNames delays the requests that carry the name.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Threading;
using App.Field;
using App.Field.Maps;
using App.Sequence;
using App.UI;
using App.Work;
using Engine;
using Server.Rules;
using Xunit;

namespace Tests;

/// <summary>The player gets another name and another look. What the server refuses leaves him where he can choose again.</summary>
public sealed class AvatarTests : MenuScreenTest
{
    private static readonly string[] s_Way = ["MenuClosed", "Player/Ground", "PlayerStatus"];

    private static PlayerWork Player => GameWork.instance!.playerWork!;

    /// <summary>
    /// The second transform under the character's view bears a name that differs from look to look,
    /// which is enough to tell them apart.
    /// </summary>
    private static string ShownBody => PlayerStage.character!.GetViewTransform()!.GameObject.GetComponentsInChildren<Transform>()[1].Name;

    /// <summary>Around the player, as large as he sees it.</summary>
    private static bool IsTownThere
    {
        // Blocks alone are not enough: the zoom must be back at a scale of exactly 1 too.
        get
        {
            List<string> blocks = [];
            CityBlockManager.instance!.GetLoadedBlockIds(blocks);
            return blocks.Count > 0 && MapManager.instance!.zoomBaseScale_Total == 1;
        }
    }

    private string Name => Host.FindShown("InputFieldName").GetComponent<InputField>()!.Value;

    [Fact]
    public void ANameThatIsRefusedCanBeTypedAnew()
    {
        // The map is as before, also from high above.
        while (ZoomLevelObserver.instance!.visualLevel < ZoomLevelObserver.VisualLevel.Municipalities)
        {
            Touch("Minus");
            Step(30);
        }

        // The screen brings the map down to the single blocks, and leaving it must bring this
        // level back.
        ZoomLevelObserver.VisualLevel level = ZoomLevelObserver.instance.visualLevel;
        string before = Player.name;
        Enter("PlayerStatus", s_Way);
        Assert.Equal(ZoomLevelObserver.VisualLevel.BlocksObject3d, ZoomLevelObserver.instance.visualLevel);
        StepUntil(static () => IsTownThere);
        LeaveByButtonAndKey("Home", "PlayerStatus");
        Step(60);
        Assert.Equal(level, ZoomLevelObserver.instance.visualLevel);

        // Even one that the player has already: the screen opens all the same.
        Server.Trouble.Refuse("/my/player", Code.InvalidName);
        Enter("PlayerStatus", "PlayerStatus");
        // The first refusal was used up by the request that opening the screen sends. This one
        // meets the name typed next.
        Server.Trouble.Refuse("/my/player", Code.InvalidName);
        Type("だめ");
        StepUntil(() => GameObject.Find("MessageBox") is not null);
        Assert.Equal(Texts.Get("ERROR_1021"), Host.FindShown("MessageBox/TextMessage").GetComponent<Text>()!.Content);
        Touch("MessageBox/CloseButton");
        Assert.Equal((before, before), (Name, Player.name));
        Type("はな");
        StepUntil(() => Player.name == "はな");

        // Nothing typed, nothing changed.
        Type("");
        // The field was emptied and confirmed, and shows the last accepted name again.
        Assert.Equal("はな", Name);
        Restart();
        StartGame();
        StepToMap();
        Assert.Equal("はな", Player.name);
        Assert.Empty(Errors);
    }

    /// <summary>Each visit to the screen tells the servers the name that the player has.</summary>
    [Fact]
    public void ANewNameIsntLostToTheOldOneOnASlowLine()
    {
        using SlowNames line = new();
        Enter("PlayerStatus", s_Way);
        // Typed while the request sent on entering is still held back, so the answer with the old
        // name comes after the new one was typed.
        Type("Hana");
        Touch("BgmButton/Button");
        StepUntil(static () => Waiting.IsOpen("BGMSelection"));
        Touch("BackButton");
        WaitForScreen("PlayerStatus");
        // Coming back sends the name once more. Had the late answer put the old name back, this
        // last request would carry it.
        Assert.Contains("Hana", line.Requests.Last(SlowNames.IsMeant).Body);
        Assert.Equal(("Hana", "Hana"), (Name, Player.name));
        Assert.Empty(Errors);
    }

    [Fact]
    public void ALookIsWornFromTheAnswerOn()
    {
        int before = Player.skinWork!.skinId;

        // Whoever is on his way stops where he is looked at.
        Host.Devices.Walker.GoTo(Host.Devices.Walker.Place.Moved(new Vector2(60, 0)));
        Enter("PlayerStatus", s_Way);
        PlayerStage stage = Host.Scenes.Active.Roots.SelectMany(static root => root.GetComponentsInChildren<PlayerStage>()).Single();
        // He stands on the stage, though he was just sent 60 away from his place.
        Assert.Equal(stage.Transform.Position, PlayerStage.character!.position);

        // The preview is left on the way, and is no step back.
        Host.Tap("PreviewButton/Button");
        Host.Tap("SkinButton/Button");
        StepUntil(() => Waiting.IsOpen("SkinSelection"));
        string body = ShownBody;
        LeaveByButtonAndKey("PlayerStatus", "SkinButton/Button");
        Enter("SkinSelection", "SkinButton/Button");

        // Tried, refused, and back in the old one.
        Host.Tap("ListItem 01");
        Step(30);
        Assert.NotEqual(body, ShownBody);
        Host.Tap("DecideButton");
        Step(10);
        // Set between the two taps on DecideButton, to meet the request that follows the second.
        Server.Trouble.Refuse("/my/player", Code.InvalidName);
        Host.Tap("DecideButton");
        StepUntil(() => GameObject.Find("MessageBox") is not null);
        Touch("MessageBox/CloseButton");
        StepUntil(() => GameObject.Find("MessageBox") is null);
        // Both the look that is stored and the body that is shown are the old ones again.
        Assert.Equal((before, body), (Player.skinWork.skinId, ShownBody));

        // Tried and left.
        Host.Hit(Key.Escape);
        // This first key does not leave the selection, as the next look is still picked there; the
        // second key does.
        Step(10);
        Host.Tap("ListItem 02");
        Step(20);
        Host.Hit(Key.Escape);
        StepUntil(() => Waiting.IsOpen("PlayerStatus"));
        Step(10);
        Assert.Equal(body, ShownBody);

        // Tried, sent and kept.
        Enter("SkinSelection", "SkinButton/Button");
        Host.Tap("ListItem 01");
        Step(10);
        Host.Tap("DecideButton");
        Step(10);
        Host.Tap("DecideButton");
        StepUntil(() => Waiting.IsOpen("PlayerStatus"));
        int after = Player.skinWork.skinId;
        Assert.NotEqual(before, after);
        Assert.NotEqual(body, ShownBody);
        // The look brings its own music for the map, which has to outlast the restart along with
        // it.
        string music = UserData.instance.fieldBGMSoundId;
        Assert.Equal(Player.skinWork.fieldBgmId, music);
        Touch("Back/BackButton");
        StepUntil(() => Waiting.IsOpen("Home"));
        Restart();
        StartGame();
        StepToMap();
        Assert.Equal((after, music), (Player.skinWork!.skinId, UserData.instance.fieldBGMSoundId));
        Assert.Empty(Errors);
    }

    private sealed class SlowNames : Relay
    {
        /// <summary>
        /// Only what changes the player is meant; reading him is not slowed. The test also uses
        /// this to find the last such request.
        /// </summary>
        public static bool IsMeant(Asked asked) => asked.Method == "PUT" && asked.Url.Contains("/my/player", StringComparison.Ordinal);

        protected override Answer? Know(Asked asked)
        {
            // Two seconds are time enough to type a new name. Null gives no answer of its own, so
            // the request is only delayed.
            if (IsMeant(asked))
            {
                Thread.Sleep(2000);
            }

            return null;
        }
    }

    private void Type(string name)
    {
        Touch("InputFieldName");
        InputField field = Host.FindShown("InputFieldName").GetComponent<InputField>()!;
        // Emptied first, or the new name would be added to the old. With an empty name nothing is
        // typed, and Enter confirms the empty field.
        field.Value = "";
        if (name.Length > 0)
        {
            Host.Input.Type(name);
            Step();
        }

        Host.Hit(Key.Enter);
        Step(3);
    }
}
