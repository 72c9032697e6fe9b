/*
 * Opens the listed dialogs one after another in a running game, draws each to a picture and
 * collects what is hard to read. EveryDialog starts the game in one language, and for each entry
 * shows the dialog, lets it settle, draws it, checks it and destroys it. The Show helpers bring up
 * windows that need more than one call, such as a later step of an account dialog. An entry must
 * leave exactly one dialog open, as the loop takes that one for the check.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using App.General;
using App.UI;
using Engine;
using Fwk.Core;
using Fwk.Graphics;
using Fwk.Scene;
using Xunit;

namespace Tests;

/// <summary>Draws every dialog as the player sees it; the pictures under artifacts/ are for people to look at.</summary>
public sealed class DialogLookTests : WindowTest
{
    /// <summary>
    /// The key becomes part of the picture's name, so it has to be fit for a file name. The texts
    /// are looked up inside the actions, because the manager they come from is there only once the
    /// game has started.
    /// </summary>
    private static readonly Dictionary<string, Action> s_Dialogs = new()
    {
        ["message-yes-no"] = () => MessageBox.ShowYesNo(GetText("SYSTEM_BACK_TO_TITLE"), GetText("SYSTEM_DIALOG_INFORMATION"), null, null),
        ["message-close"] = () => MessageBox.Show(GetText("SYSTEM_ABOUT_CACHE_CLEAR"), GetText("SYSTEM_DIALOG_ABOUT_CACHE_CLEAR")),
        ["message-permission"] = () => MessageBox.ShowYesNo(GetText("PERMISSIOIN_CAPTION_GPS"), GetText("SYSTEM_DIALOG_ATTENTION"), null, null, parameter: MessageBox.PERMISSION_PARAMTER),
        ["message-long"] = () => MessageBox.Show(string.Join(" ", Enumerable.Repeat(GetText("SYSTEM_BACK_TO_TITLE"), 12)), GetText("SYSTEM_DIALOG_INFORMATION")),
        ["icon"] = () => IconMessageBox.Show(GetText("BATTLE_ESCAPE"), GetText("SYSTEM_DIALOG_ATTENTION"), null, null),
        ["auto-close"] = () => AutoCloseMessageBox.Show(GetText("SYSTEM_CACHE_CLEAR_SUCCESS"), 60),
        ["auto-close-small"] = () => AutoCloseMessageBox.ShowSmall(GetText("SYSTEM_DOWNLOAD"), 60, null, null),
        ["input"] = () => InputMessageBox.Show("あおい", GetText("PLAYER_MAKE_SELECT_NAME"), null, null),
        ["error"] = () => ErrorWindow.Show("No such table: Skin", "Error", "Loader.cs:120", null),
        ["error-yes-no"] = () => ErrorWindow.Show("No such table: Skin", "Error", "Loader.cs:120", null, null),
        ["network-error"] = () => NetworkErrorWindow.Show("2031", NetworkErrorWindow.WindowType.Retry, null),
        ["network-error-without-code"] = () => NetworkErrorWindow.ShowWithoutCode(null, NetworkErrorWindow.WindowType.ReturnTitle, null),
        ["maintenance"] = () => MaintenanceWindow.Show(GetText("SYSTEM_DIALOG_DEFAULT_ERROR"), null),
        ["ban"] = () => BanWindow.Show(GetText("SYSTEM_DIALOG_DEFAULT_ERROR"), BanWindow.WindowType.Ban, null),
        ["notice"] = () => NoticeWindow.Show("SYSTEM_DIALOG_PRIVACY_POLICY", "", null, null),
        ["help"] = () => HelpWindow.Show(HelpWindow.HelpType.Battle, null, null),
        ["download-about"] = () => ShowDownload(FullDownloadWindowBox.State.ShowAbout),
        ["download-progress"] = () => ShowDownload(FullDownloadWindowBox.State.DLProgress),
        ["download-interruption"] = () => ShowDownload(FullDownloadWindowBox.State.Interruption),
        ["download-complete"] = () => ShowDownload(FullDownloadWindowBox.State.CompleteFullDownload),
        ["download-fail"] = () => ShowDownload(FullDownloadWindowBox.State.FailDownload),
        ["take-over"] = () => TakingOverAccount.Execute(null, null),
        ["take-over-login"] = () => ShowStep<TakingOverAccount>("ProcessingWindow"),
        ["take-over-confirmation"] = () => ShowStep<TakingOverAccount>("ConfirmationWindow"),
        ["take-over-error"] = () => ShowStep<TakingOverAccount>("ErrorWindow"),
        ["take-over-failure"] = () => ShowStep<TakingOverAccount>("FailureWindow"),
        ["back-up"] = () => BackingUpData.Execute(null, null),
        ["back-up-address"] = () => ShowStep<BackingUpData>("EnterEmailWindow"),
        ["back-up-pin"] = () => ShowStep<BackingUpData>("EnterPinWindow"),
        ["back-up-confirmation"] = () => ShowStep<BackingUpData>("ConfirmationWindow"),
        ["refused-account"] = () => RefusedAccount.Ask(() => { }, () => { }),
        ["instruction"] = GameInstruction.Show,
        ["speed-alert"] = () => SpeedAlertWindow.Show(null),
        ["sort-3"] = () => ShowSortFilter("SortFilter3", "GET", "ITEM_ID", "ATK"),
        ["sort-12"] = () => ShowSortFilter("SortFilter12", "ATK_UP", "DEF_UP", "MGC_UP", "HP_UP", "MP_UP", "ATTR_ATK_UP", "ATTR_DEF_UP", "RESIST_UP", "ABNO_PHANTOM", "ATTR_EXPLOSION", "ATTR_THUNDER"),
    };

    [Theory]
    [InlineData("Japanese")]
    [InlineData("English")]
    public void EveryDialog(string language)
    {
        GameStart.Run(Host, language);
        Step(2);
        // Leaves the opening scene and gives the change five seconds, so that the dialogs are
        // drawn over a scene that has settled.
        SequenceManager.instance!.RequestChange("BGMSelection", false);
        Wait(5);
        List<string> faults = [];
        foreach ((string name, Action show) in s_Dialogs)
        {
            show();
            Wait(0.8f);
            // Gives the download window numbers to show, 212 of 342, whatever its state; where
            // there is no such window this is passed over.
            if (FullDownloadWindowBox.instance is { } download)
            {
                download.SetDownloadProgress(212, 342);
            }

            Host.Sprites.Finish();
            Step(2);
            Draw($"dialog-{name}-{language}");
            // Fails when an entry opened nothing, or when one before it left its dialog behind.
            GameObject dialog = Assert.Single(DialogTest.OpenDialogs);
            // Faults are gathered rather than asserted here, so that one run draws the whole list
            // and names the faults of all dialogs together.
            faults.AddRange(Legibility.FindFaults(Host, [dialog]));
            // Destroyed instead of closed, which needs no button and no closing animation; the
            // steps let it disappear before the next entry.
            dialog.Destroy();
            Step(2);
        }

        Assert.True(faults.Count == 0, string.Join("\n", faults));
        Assert.Empty(Errors);
    }

    /// <summary>In as few frames as the engine allows, since each is drawn.</summary>
    private void Wait(float seconds)
    {
        // A wait of 0.8 seconds takes about eight steps this way, where steps of a thirtieth would
        // take 24.
        for (float time = 0; time < seconds; time += 0.1f)
        {
            Host.Step(0.1f);
        }
    }

    /// <summary>
    /// Works only after the game has started, since the manager's instance is taken for granted.
    /// </summary>
    private static string GetText(string id) => LocalizeManager.instance!.GetClientText(id);

    /// <summary>The later states take over the window that an earlier one has opened.</summary>
    private static void ShowDownload(FullDownloadWindowBox.State state)
    {
        // Opens the window at its first state for each entry, even when a later one is wanted. The
        // two steps give it time to come to life before its state is set.
        FullDownloadWindowBox.Show(null, null, null, null, null, null, FullDownloadWindowBox.State.ShowAbout);
        EngineHost.Current.Step();
        EngineHost.Current.Step();
        FullDownloadWindowBox.instance!.SetState(state);
    }

    /// <summary>
    /// Shows a single window of an account dialog without going through the steps before it. The
    /// prefab is found by the name of the type, so TakingOverAccount loads
    /// Prefabs/UI/TakingOverAccount, and renaming the class would break this.
    /// </summary>
    private static void ShowStep<T>(string windowName)
        where T : AccountDialog
    {
        GameObject dialog = Utilities.InstantiateUI(EngineHost.Current.Content.Load<GameObject>($"Prefabs/UI/{typeof(T).Name}"), UIRoot.System)!;
        foreach (string name in (string[])["Background", windowName])
        {
            // The search includes inactive children, as the windows may be hidden until their
            // turn. Each is made active before it is opened, and an unknown name throws.
            TweenWindow window = dialog.GetComponentsInChildren<TweenWindow>(true).First(window => window.Name == name);
            window.GameObject.SetActive(true);
            window.Open();
        }
    }

    /// <summary>
    /// Fills a sort filter as a screen of the game would, with one button for each choice. There
    /// may be no more choices than the prefab has toggles, and at least two, because the second one
    /// is selected at the end.
    /// </summary>
    private static void ShowSortFilter(string name, params string[] choices)
    {
        SortFilter filter = Utilities.InstantiateUI<SortFilter>(EngineHost.Current.Content.Load<GameObject>($"Prefabs/UI/{name}"), UIRoot.Foreground)!;
        for (int i = 0; i < filter.numToggles; i++)
        {
            // All buttons are switched off first, so that those beyond the given choices do not
            // appear in the picture.
            filter.DeactivateButton(i);
        }

        filter.Open();
        for (int i = 0; i < choices.Length; i++)
        {
            // The choice completes the text's id: GET stands for SYSTEM_SORT_GET.
            filter.ActivateButton(i, "SYSTEM_SORT_" + choices[i]);
        }

        // Indices count from 0, so this selects the second button, and the picture shows both a
        // chosen button and others that are not.
        filter.SetOn(1);
    }
}
