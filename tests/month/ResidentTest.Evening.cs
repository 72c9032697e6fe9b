/*
 * Puts the day's gains to use, screen by screen. SpendEvening hands each screen to Visit, which
 * finds its button through TryChoose, clears what lies over the screen with Read, lets the given
 * action work, compares with the servers and goes back to the map, where the next search begins.
 * The actions find icons with Shown and handle them with Touch, Drag and Do, and they look anew
 * after each step, because the last one may have changed the list.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using App.Sequence.Drips;
using App.UI;
using App.Work;
using Engine;
using Fwk.Graphics;
using Fwk.Scene;
using Chests = App.Sequence.TreasureBox.Model;
using Shop = App.Sequence.ItemShop.Model;

namespace Tests;

// What somebody does who comes home: all that the day has brought is put to use.
public abstract partial class ResidentTest
{
    /// <summary>What leads on from whatever a screen tells.</summary>
    private static readonly string[] s_Read = ["TakeButton", "TimelineSkipper", "OkButton", "CloseButton", "NextButton", "NoButton"];

    /// <summary>Gold that stays in the purse.</summary>
    private const int Reserve = 60;

    /// <summary>
    /// Buttons to try while the wanted one can't be tapped. TryChoose takes the first that can be,
    /// so the order counts: MenuClosed stands last and is only used while nothing nearer to the
    /// goal shows.
    /// </summary>
    private static readonly string[] s_Main = ["MenuClosed"];
    private static readonly string[] s_Top = ["Toggle", "MenuClosed"];
    private static readonly string[] s_Player = ["Player/Ground", "MenuClosed"];
    private static readonly string[] s_Drip = ["Drip/Ground", "MenuClosed"];

    private readonly HashSet<string> m_Visited = [];

    /// <summary>Screens that were open to the player.</summary>
    protected IReadOnlyCollection<string> Visited => m_Visited;

    /// <param name="day">Some things are done once a week.</param>
    protected void SpendEvening(int day)
    {
        DoOnceAWeek(day);
        if (Touching.CanTap("ReceiveBlockBonus"))
        {
            Host.Tap("ReceiveBlockBonus");
            Step(30);
            ReturnToMap();
        }

        Visit("PresentBox", "Fold/PresentBox", s_Top, () => Do("ButtonAllReceive"));
        Visit("TreasureBox", "TreasureBox", s_Main, OpenChests);
        Visit("ItemBox", "ItemBox", s_Main, UseThings);
        Visit("MonsterDrip", "DripRow/MonsterDrip", s_Drip, Drip);
        Visit("ItemDrip", "DripRow/ItemDrip", s_Drip, Drip);
        Visit("MenuShop", "Shop", s_Main, GoShopping);
        Visit("EquipmentCustomization", "EquipmentCustomization", s_Player, Dress);
        Visit("PocketRegistration", "PocketRegistration", s_Player, FillPockets);
        Visit("MagicCustomization", "MagicCustomization", s_Player, () => Step(10));
        Visit("Quest", "Fold/Quest", s_Top, () =>
        {
            Do("GetAllButton");
            Do("ChallengeTab");
            Do("GetAllButton");
        });
        Visit("MonsterDictionary", "Fold/MonsterDictionary", s_Top, () => Step(10));
        Visit("PlayerStatus", "PlayerStatus", s_Player, () => Step(10));
    }

    private static T Model<T>()
        where T : Component => SequenceManager.instance!.GameObject.GetComponentInChildren<T>()!;

    private static IEnumerable<T> Shown<T>()
        where T : Component => UIRoot.instance!.FindRoot(UIRoot.Main)!.GetComponentsInChildren<T>().Where(static part => CanTouch(part.GameObject));

    /// <summary>
    /// The hit may be a child of the part or one of its parents, since either can be what takes the
    /// touch. Something unrelated on top, such as a dialog, makes the part untouchable.
    /// </summary>
    private static bool CanTouch(GameObject part) => HitTest.Find(Touching.GetPlace(part))?.GameObject is { } hit
        && (hit.Transform.IsChildOf(part.Transform) || part.Transform.IsChildOf(hit.Transform));

    /// <summary>Through the menus of the map, and back to it. What isn't open to the player yet is left out.</summary>
    private void Visit(string screen, string button, string[] way, Action act)
    {
        if (!TryChoose(button, way))
        {
            return;
        }

        // Noted once the button is tapped, so a screen that then hangs still counts as visited and
        // turns up among the disagreements.
        m_Visited.Add(screen);
        try
        {
            StepUntil(() => Waiting.IsOpen(screen));
            Read();
            act();
            Compare(screen, static servers => servers.CompareScreen());
        }
        catch (TimeoutException hang)
        {
            // A wait that runs out becomes a disagreement, and the evening goes on with the next
            // screen. Other exceptions aren't caught here.
            Agree(screen, [hang.ToString()]);
        }

        ReturnToMap();
        Compare($"after {screen}", static servers => servers.ComparePlayer());
    }

    /// <summary>Opens menus until the button shows, and touches it.</summary>
    private bool TryChoose(string button, string[] way)
    {
        // Ten rounds of ten frames. For Fold/Quest one round may tap MenuClosed, a later one
        // Toggle, and the last the button itself. That one returns without a step, as Visit does
        // the waiting.
        for (int i = 0; i < 10; i++)
        {
            if (Array.Find([button, .. way], Touching.CanTap) is { } next)
            {
                Host.Tap(next);
                if (next == button)
                {
                    return true;
                }
            }

            Step(10);
        }

        ReturnToMap();
        return false;
    }

    /// <summary>Touches something, and reads whatever comes of it.</summary>
    private void Do(string button)
    {
        // Passes silently over a button that can't be tapped. After a tap Read waits for a
        // BackButton, so this only fits buttons that leave the player on a screen that has one.
        if (Touching.CanTap(button))
        {
            Host.Tap(button);
            Read();
        }
    }

    /// <summary>Until nothing lies over the screen's way out any more.</summary>
    private void Read()
    {
        // The variable calm counts rounds in a row in which BackButton can be tapped, and one
        // without it sets it back to 0. Five rounds of three frames give a late dialog time to
        // show up. After 1000 rounds it gives up.
        for (int calm = 0, i = 0; calm < 5; calm = Touching.CanTap("BackButton") ? calm + 1 : 0, i++)
        {
            if (i == Longest)
            {
                throw new TimeoutException(Describe());
            }

            Step(3);
            // Where several can be tapped, the order of s_Read decides. YesButton isn't among
            // them, so a question gets NoButton unless the caller answers it first.
            if (Array.Find(s_Read, Touching.CanTap) is { } button)
            {
                Host.Tap(button);
            }
        }
    }

    private void Touch(GameObject part)
    {
        Host.Input.Press(0, Touching.GetPlace(part));
        Step(2);
        Host.Release();
        Step(5);
    }

    /// <summary>
    /// In a single press the finger first moves by the pull and then to the named target. It ends
    /// with Read, so the screen needs a BackButton.
    /// </summary>
    private void Drag(GameObject part, string target, Vector2 pull)
    {
        Host.Input.Press(0, Touching.GetPlace(part));
        Step();
        Host.Drag(pull.X, pull.Y);
        Host.DragTo(target);
        Host.Release();
        Read();
    }

    /// <summary>All whose time is over, one more for each key, and what lay on ice thaws.</summary>
    private void OpenChests()
    {
        Do("TabUnlocked");
        for (int i = 0; i < 100 && Shown<TreasureBoxIcon>().FirstOrDefault(static icon => icon.content?.treasureBoxSlotWork?.boxWork is { } box && (box.enableOpen || Work.treasureBoxKey > 0)) is { } chest; i++)
        {
            bool isReady = chest.content!.treasureBoxSlotWork!.boxWork!.enableOpen;
            Touch(chest.GameObject);
            if (!isReady)
            {
                StepUntil(static () => Touching.CanTap("CloseButton"));
                Step(5);
                Touch(DialogTest.OpenDialogs.Last().GetComponentInChildren<TreasureBoxChoice>()!.GameObject);
            }

            // The servers' clock may be a little behind: then the list comes anew, and the chest is touched once more.
            int calm = 0;
            // Ends when the opening starts, or after 101 checks in a row with no connection under
            // way. A running connection or a missing model sets calm back to 0. The condition
            // itself does the counting, so it must run once for each step.
            StepUntil(() => Screen == "TreasureBoxOpening" || (calm = Model<Chests>() is { connecting: false } ? calm + 1 : 0) > 100);
            if (Screen == "TreasureBox")
            {
                continue;
            }

            Read();
            Host.Tap("BackButton");
            StepUntil(() => Screen == "TreasureBox");
            Read();
        }

        Do("TabLocked");
        while (Model<Chests>().canMoveTreasureBox && Shown<TreasureBoxIcon>().FirstOrDefault(static icon => icon.content?.treasureBoxSlotWork?.boxWork is not null) is { } frozen)
        {
            Drag(frozen.GameObject, "ThawingPlace", new Vector2(0, -200));
            Step(10);
        }
    }

    /// <summary>Books are read, and what makes stronger is taken.</summary>
    private void UseThings()
    {
        // The condition is built anew for each icon, so that it judges the player as the last item
        // has left him. At most five things are used in an evening.
        for (int i = 0; i < 5 && Shown<App.Sequence.ItemBox.BagIcon>().FirstOrDefault(static icon => icon.itemIconContent?.itemWork is { isMapEnable: true, isBattleEnable: false, bagCount: > 0 } item
            && new PlayerCondition(Work, Work.playerWork, true).CanUseItem(item) == PlayerCondition.Effect.All) is { } icon; i++)
        {
            Touch(icon.GameObject);
            StepUntil(static () => Touching.CanTap("UseItemButton"));
            Step(5);
            Do("UseItemButton");
        }
    }

    private void Drip()
    {
        // CanDrip is asked again after each drag, since one drip may use up what the next would
        // need.
        for (int i = 0; i < 10 && Shown<DripIcon>().FirstOrDefault(static icon => icon.work is { } work && Model<DripModel>().CanDrip(work)) is { } icon; i++)
        {
            Drag(icon.GameObject, "DragTargetForDrip", new Vector2(0, 200));
        }
    }

    /// <summary>What is better than what the player wears, and a few potions.</summary>
    private void GoShopping()
    {
        // At most one purchase in each shop. With 500 gold a price of up to 440 will do, because
        // the Reserve stays. Tools all have the power 0, and as the sort is stable, the first
        // wanted one in the list is taken.
        foreach (string shop in (string[])["WeaponShop", "ShieldShop", "ArmorShop", "ToolShop"])
        {
            if (!Touching.CanTap(shop))
            {
                continue;
            }

            Host.Tap(shop);
            StepUntil(() => Screen == "ItemShop");
            Read();
            (int index, App.Sequence.ItemShop.ShopWork row) = Model<Shop>().shopWorks.Index()
                .Where(static row => row.Item.price <= Work.gold - Reserve && IsWanted(row.Item.itemWork) && Touching.CanTap($"{row.Index:D2}/More"))
                .OrderByDescending(static row => GetPower(row.Item.itemWork)).FirstOrDefault();
            // When nothing suits, FirstOrDefault gives index 0 with a null row, so only the row
            // can tell. The index names the button: 3 becomes 03/More.
            if (row is not null)
            {
                Host.Tap($"{index:D2}/More");
                Host.Tap("DecideButton");
                StepUntil(static () => Touching.CanTap("YesButton"));
                Step(5);
                Do("YesButton");
            }

            Host.Tap("BackButton");
            StepUntil(() => Screen == "MenuShop");
            Read();
        }
    }

    private static bool IsWanted(ItemWork item) => item switch
    {
        ItemToolWork => item is { isBattleEnable: true, count: < 5 },
        _ => item.count == 0 && IsBetter(item),
    };

    /// <summary>
    /// Null and whatever has no case count 0, so an empty place loses to gear with a positive
    /// value.
    /// </summary>
    private static int GetPower(ItemWork? item) => item switch
    {
        ItemWeaponWork weapon => weapon.attackValueUI,
        ItemShieldWork shield => shield.defenceValue,
        ItemProtectorWork protector => protector.defenceValue,
        _ => 0,
    };

    /// <summary>The best of each kind, and orbs and charms wherever there is room.</summary>
    private void Dress()
    {
        foreach (string group in (string[])["Weapon", "Shield", "Protector"])
        {
            Do($"Layout {group} 0");
            // MaxBy gives null for an empty list. The best may be what is worn already: IsBetter
            // asks for strictly more, so a tie moves nothing.
            if (Shown<ItemIcon>().Where(static icon => icon.itemWork is { bagCount: > 0 }).MaxBy(static icon => GetPower(icon.itemWork)) is { } best && IsBetter(best.itemWork!))
            {
                Drag(best.GameObject, "Choice 0", new Vector2(0, 80));
            }

            if (Touching.CanTap("ChangeButton"))
            {
                Do("ChangeButton");
                for (int slot = 1; slot <= 3; slot++)
                {
                    if (Touching.CanTap($"Choice {slot}") && GameObject.Find($"Choice {slot}")!.GetComponentInChildren<IItemIcon>()?.itemWork is null
                        && Shown<ItemIcon>().FirstOrDefault(static icon => icon.itemWork is { bagCount: > 0 }) is { } piece)
                    {
                        Drag(piece.GameObject, $"Choice {slot}", new Vector2(0, 80));
                    }
                }
            }

            Do("BackButton");
        }
    }

    private static bool IsBetter(ItemWork item) => GetPower(item) > GetPower(item switch
    {
        ItemWeaponWork => Work.playerWork!.weaponWork,
        ItemShieldWork => Work.playerWork!.shieldWork,
        _ => Work.playerWork!.protectorWork,
    });

    private void FillPockets()
    {
        // A pocketCount of 0 leaves out what has a pocket already, so the same item isn't put into
        // two. A filled pocket keeps what it has, and the loop ends early when no such item shows.
        for (int pocket = 0; pocket < 5 && Shown<ItemIcon>().FirstOrDefault(static icon => icon.itemWork is { bagCount: > 0, pocketCount: 0 }) is { } icon; pocket++)
        {
            if (Work.playerWork!.pocketWorkArray[pocket] is null)
            {
                Drag(icon.GameObject, $"Layout {pocket}", new Vector2(0, 80));
            }
        }

        if (Touching.CanTap("FullButton"))
        {
            Do("FullButton");
        }
    }
}
