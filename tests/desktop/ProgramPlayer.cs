/*
 * Plays the game from inside its own process, so that a test outside can kill it at a chosen
 * moment. Begin walks through the start screens to the map, reports what the player owns there,
 * and then repeats the deed named by the aim without end. The lines it prints are the only link to
 * the outside: GameProgram waits for the "now" line before it counts down to the kill, and
 * KilledGameTests compares the "home" and "volume" lines with the saved files. All waiting goes
 * through Frame, which lets the game run on between two steps.
 */
using System;
using System.Linq;
using System.Numerics;
using System.Threading.Tasks;
using App.Field.Maps;
using App.General;
using App.Network.Entity.PresentBox;
using App.Network.Service.My;
using App.Work;
using Engine;
using Fwk.Graphics;
using Fwk.Scene;

namespace Tests;

/// <summary>Plays within the game's own program, a step a frame, and tells on its output how far it is.</summary>
/// <param name="host">What runs the game.</param>
/// <param name="aim">A screen of the start, or what to do on the map.</param>
internal sealed class ProgramPlayer(EngineHost host, string aim)
{
    private const int StonePack = 457000003;

    /// <summary>The month's purse has no more.</summary>
    private const int MostPacks = 8;

    private readonly Random m_Luck = new();

    private static string screen => SequenceManager.instance!.sequenceName;

    /// <summary>
    /// A missing Fade counts as fading too, so nobody takes a screen for ready before there is one.
    /// </summary>
    private static bool isFading => Fade.instance is not { isPlaying: false };

    /// <summary>
    /// Nobody can await this, as it is posted to the host as a plain action. It therefore catches
    /// everything itself and logs it, and the test fails on any logged line that isn't "Info: ".
    /// </summary>
    public async void Begin()
    {
        try
        {
            await GoToMap();
            // Fetches the walk stones first, so that the line below tells the number with those
            // that waited at the store.
            await Ask(static done => GameWorkUpdater.GetWalkStone(done));
            Say($"home {GameWork.instance!.playerWork!.name} {GameWork.instance.gold} {GameWork.instance.walkStone} {UserData.instance.bgmVolume:0.000}");
            await Do();
        }
        catch (Exception exception)
        {
            Log.Failure(null, nameof(ProgramPlayer), exception);
        }
    }

    private static void Say(string line) => Console.WriteLine(line);

    private async Task GoToMap()
    {
        string last = "";
        // The name changes before the fade is over, so both are asked; touches during a fade could
        // go astray.
        while (screen != "Home" || isFading)
        {
            if (screen != last)
            {
                last = screen;
                Say($"at {last}");
                // For an aim that is a screen of the start, the countdown to the kill begins here,
                // on the first frame that shows it.
                if (last == aim)
                {
                    Say(GameProgram.Now);
                }
            }

            if (screen is "PlayerCreation" or "Startup")
            {
                // The map has nothing to explain.
                UserData.instance.tutorialPhase = TutorialPhase.Finish;
            }

            // A fight may be open from an earlier life that was killed, and it has to be fought to
            // reach the map.
            if (screen == "Battle")
            {
                await Strike();
            }
            else if (StartPlayer.IsNameTyped)
            {
                host.Input.KeyDown(Key.Enter);
                host.Input.KeyUp(Key.Enter);
            }

            await TouchWanted();
        }
    }

    private async Task Do()
    {
        if (aim == "chests")
        {
            await Open("TreasureBox");
            // The button to take all may be on the other tab, so that tab is touched whenever it
            // can be, until the button is there.
            while (!StartPlayer.IsWanted("GetAllButton"))
            {
                if (StartPlayer.IsWanted("TabUnlocked"))
                {
                    await Touch("TabUnlocked");
                }

                await Frame();
            }

            await Touch("GetAllButton");
        }
        else if (aim == "fight")
        {
            await MeetSomebody();
        }

        // Stones say it later, in BuyStones, just before the purchase is confirmed, so that the
        // kill falls into the purchase and not into the way there.
        if (aim != "stones")
        {
            Say(GameProgram.Now);
        }

        // Only the kill ends this. An aim without a case, such as "map", or one that has used up
        // its number of purchases, goes on answering what is asked.
        for (int i = 0; ; i++)
        {
            switch (aim)
            {
                case "stones" when i < MostPacks:
                    await BuyStones();
                    break;
                case "sets" when i < 10:
                    await Ask(done => new MyBillingItemsShop().Post(new() { id = ProgramBooks.PotionSet }, _ => done(), _ => done()));
                    break;
                case "presents":
                    await ReceiveOne();
                    break;
                case "settings":
                    // A new value each round, in steps of a thousandth: round 250 gives 0.250, and
                    // round 1000 begins at 0 again.
                    UserData.instance.bgmVolume = i % 1000 / 1000f;
                    // Saved before it is said, so the file can be a step ahead of the last line
                    // read but not behind it. The test's tolerance counts on this order.
                    UserData.instance.Save();
                    Say($"volume {UserData.instance.bgmVolume:0.000}");
                    break;
                case "fight":
                    await Strike();
                    break;
                case "blocks":
                    // Anywhere across, but only from 0.25 to 0.55 of the height.
                    await Touch(host.Screen.Size * new Vector2(m_Luck.NextSingle(), 0.25f + (m_Luck.NextSingle() * 0.3f)));
                    break;
                case "touches":
                    await Touch(host.Screen.Size * new Vector2(m_Luck.NextSingle(), m_Luck.NextSingle()));
                    break;
            }

            await TouchWanted();
        }
    }

    private async Task BuyStones()
    {
        bool isOver = false;
        // Both callbacks end the wait, so a purchase that fails doesn't hold up the next round.
        PurchaseUtilities.PurchaseWalkStone("きんちゃく袋", 650, "walkstone_50", StonePack, 20, _ => isOver = true, (_, _) => isOver = true);
        while (!isOver)
        {
            if (StartPlayer.IsWanted("BuyButton"))
            {
                Say(GameProgram.Now);
                await Touch("BuyButton");
            }

            await Frame();
        }
    }

    private async Task ReceiveOne()
    {
        PresentBoxAndIsNew? present = null;
        await Ask(done => new MyPresentBoxes().GetPaging(
            MyPresentBoxes.Sort.Item,
            (page, _) =>
            {
                // Stays null when no keepsake is on the page, and then nothing is received this
                // round.
                present = page.FirstOrDefault(static present => present.item?.id == ProgramBooks.Keepsake);
                done();
            },
            99,
            0));
        if (present is not null)
        {
            await Ask(done => new MyPresentBoxes().ReceivePost([present.id], _ => done()));
        }
    }

    private async Task MeetSomebody()
    {
        GameWork game = GameWork.instance!;
        MonsterWork? monster;
        // Monsters without a city block can't be met, as the block's id is needed for the battle.
        // Until one has a block, the game goes on and questions are answered.
        while ((monster = game.monsterWorkDictionary.Values.FirstOrDefault(static monster => monster.cityBlockUniqId.Length > 0)) is null)
        {
            await TouchWanted();
        }

        game.SetBattleInformation(monster.cityBlockUniqId, monster.uniqId, CityBlockManager.instance!.GetLocation(monster.cityBlockUniqId), true, false);
        await Open("Battle");
    }

    private async Task Open(string name)
    {
        SequenceManager.instance!.RequestChange(name, true);
        while (screen != name || isFading)
        {
            await Frame();
        }
    }

    /// <summary>
    /// A straight swipe through the middle: the factor runs from -0.75 at i = 1 to 1 at i = 8, a
    /// frame apart, so the game sees a movement and not a jump. The ten frames after it leave time
    /// before the next one.
    /// </summary>
    private async Task Strike()
    {
        Vector2 middle = host.Screen.Size * new Vector2(0.5f, 0.55f);
        Vector2 way = host.Screen.Size * new Vector2(0.25f, 0.08f);
        host.Input.Press(0, middle - way);
        for (int i = 1; i <= 8; i++)
        {
            await Frame();
            host.Input.Move(0, middle + (way * ((i / 4f) - 1)));
        }

        host.Input.Release(0, middle + way);
        await Frame(10);
    }

    /// <summary>Answers whatever is asked.</summary>
    private async Task TouchWanted()
    {
        if (StartPlayer.FindWanted() is { } wanted)
        {
            await Touch(wanted);
        }

        await Frame();
    }

    private Task Touch(string name) => Touch(Touching.GetPlace(GameObject.Find(name)!));

    private async Task Touch(Vector2 place)
    {
        host.Input.Press(0, place);
        // Held for two frames, so that the game sees the finger down before it is lifted.
        await Frame(2);
        host.Input.Release(0, place);
        await Frame();
    }

    /// <summary>
    /// Turns a call with a callback into something to await. The callback has to come on failure as
    /// well, or this waits forever.
    /// </summary>
    private async Task Ask(Action<Action> ask)
    {
        bool isAnswered = false;
        ask(() => isAnswered = true);
        while (!isAnswered)
        {
            await Frame();
        }
    }

    private async Task Frame(int count = 1)
    {
        for (int i = 0; i < count; i++)
        {
            // The host completes it when it gets to the posted action, so the player goes on only
            // after the game has had its turn.
            TaskCompletionSource next = new();
            host.Post(next.SetResult);
            await next.Task;
        }
    }
}
