/*
 * Adds a rarer errand to the evening, chosen by the number of the day, before the daily visits
 * begin. Errands on a screen of the menus go through Visit, which compares and returns to the map,
 * while LookFromAbove, OpenFromAfar and TakePhoto start from the map without it.
 */
using System.Linq;
using System.Numerics;
using Engine;

namespace Tests;

// What nobody does every day.
public abstract partial class ResidentTest
{
    private void DoOnceAWeek(int day)
    {
        // Day 1 looks from above, and day 8 does so again. Days 7, 14 and so on match no case and
        // have only the daily visits.
        switch (day % 7)
        {
            case 1:
                LookFromAbove();
                break;
            case 2:
                OpenFromAfar();
                break;
            case 3:
                Visit("PurchaseShop", "View/PurchaseShop", s_Main, BuyASet);
                break;
            case 4:
                Visit("PlayerStatus", "PlayerStatus", s_Player, ChangeLook);
                break;
            case 5:
                TakePhoto();
                break;
            case 6:
                Visit("MenuShop", "Shop", s_Main, Sell);
                break;
        }
    }

    /// <summary>The map tells how much of each land is open.</summary>
    private void LookFromAbove()
    {
        foreach (string way in (string[])["Zoom/Minus", "Zoom/Plus"])
        {
            for (int i = 0; i < 8 && Touching.CanTap(way); i++)
            {
                Host.Tap(way);
                Step(20);
            }

            Compare(way, static servers => servers.CompareLands());
        }
    }

    private void OpenFromAfar()
    {
        if (!TryChoose("RemoteMode", s_Main))
        {
            return;
        }

        Step(20);
        // Stops when vmp falls below 120, twice the Reserve, or after 20 touches. Each falls at
        // random between 10 and 90 percent of the screen's width and 30 and 70 percent of its
        // height.
        for (int i = 0; i < 20 && Touching.CanTap("RemoteModeEnd") && Work.vmp >= 2 * Reserve; i++)
        {
            TryTouch(Host.Screen.Size * new Vector2(0.1f + (0.8f * m_Luck.NextSingle()), 0.3f + (0.4f * m_Luck.NextSingle())));
            Step(10);
        }

        // A touch may have opened something, which has to be closed before RemoteModeEnd can be
        // tapped.
        ReturnToMap();
        Host.Tap("RemoteModeEnd");
        Step(20);
    }

    private void TakePhoto()
    {
        if (TryChoose("AugmentedRealityMode", []))
        {
            // The first time, he reads what the camera is for.
            StepUntil(static () => Touching.CanTap("Shutter") || Touching.CanTap("CloseButton"));
            if (Touching.CanTap("CloseButton"))
            {
                Host.Tap("CloseButton");
                StepUntil(static () => Touching.CanTap("Shutter"));
            }

            Host.Tap("Shutter");
            Step(30);
            ReturnToMap();
        }
    }

    private void BuyASet()
    {
        Do("ItemGold");
        if (Shown<App.Sequence.PurchaseShop.ListProduct>().FirstOrDefault()?.GameObject.GetComponentInChildren<Button>() is { } buy)
        {
            Touch(buy.GameObject);

            // What there is no room for can only be looked at.
            StepUntil(static () => Touching.CanTap("YesButton") || Touching.CanTap("CloseButton"));
            Step(5);
            // Do passes over a missing YesButton, so a dialog that has only CloseButton is left to
            // the ReturnToMap in Visit.
            Do("YesButton");
        }
    }

    private void ChangeLook()
    {
        Host.Tap("SkinButton/Button");
        StepUntil(() => Screen == "SkinSelection");
        Read();
        // Compared here, because Visit compares only after the action, when PlayerStatus is open
        // again.
        Compare(Screen, static servers => servers.CompareScreen());
        Host.Tap($"ListItem {m_Luck.Next(6):D2}");
        Step(10);
        Host.Tap("DecideButton");
        Step(10);
        Host.Tap("DecideButton");
        StepUntil(() => Screen == "PlayerStatus");
        Read();
    }

    private void Sell()
    {
        Host.Tap("SellButton");
        StepUntil(() => Screen == "ItemShop");
        Read();
        if (Touching.CanTap("00/Most"))
        {
            Host.Tap("00/Most");
            Host.Tap("DecideButton");
            StepUntil(static () => Touching.CanTap("YesButton"));
            Step(5);
            // Tapped without Do, whose Read would wait for a BackButton: a sale ends on Home.
            Host.Tap("YesButton");
            StepUntil(() => Screen == "Home");
        }
    }
}
