/*
 * Boots the game as one chain of coroutines, started from OnStart once Setup has supplied model
 * and view. Boot goes through account, versions, download, user, login, settings and purchases,
 * then calls onFinish. Requests report through callbacks or done flags, and WaitInGame polls
 * those. It also holds the chain for good while the game is disabled, so nothing here has to
 * cancel the steps.
 */
using System;
using System.Collections;
using App.General;
using App.Network.Service.Meta;
using App.Network.Service.Users;
using App.Purchase;
using App.Work;
using App.ZanuAccount;
using Engine;
using Fwk.Core;
using Fwk.Info;

namespace App.Sequence.Loading;

/// <summary>Takes the steps to a game that can be played, one after the other. Each waits for as long as it takes: failures have dialogs of their own.</summary>
public sealed class Controller : Component
{
    private Model m_Model = null!;
    private View m_View = null!;

    public Action? onFinish { private get; set; }

    public void Setup(Model model, View view)
    {
        m_Model = model;
        m_View = view;
        Enabled = true;
    }

    /// <summary>After a reset no step begins any more: the screen is about to go.</summary>
    internal static Wait WaitInGame(Func<bool> condition) => Wait.Until(() => AppManager.instance is { enableGame: true } && condition());

    protected override void OnCreate() => Enabled = false;

    protected override void OnStart() => StartRoutine(Boot());

    private static IEnumerator ZanuAccountLogin()
    {
        // A session that exists is kept; only without one is an account created.
        if (string.IsNullOrEmpty(ZanuAccountManager.GetUserSession()))
        {
            ZanuAccountManager.CreateAccount();
            // Any status other than Success just keeps the wait going.
            yield return WaitInGame(static () => ZanuAccountManager.CreateAccountStatus() == ZanuAccountManager.Status.Success);
        }
    }

    private static IEnumerator GetVersions()
    {
        Meta meta = new();
        // The callback stores the versions, while done only ends the wait.
        meta.Get(static versions =>
        {
            UserData.instance.masterDataVersion = versions.masterDataVersion;
            UserData.instance.assetBundleVersion = versions.assetBundleVersion;
            UserData.instance.soundVersion = versions.soundVersion;
        });
        yield return WaitInGame(() => meta.done);
    }

    private static IEnumerator GetUser()
    {
        Users users = new();
        // No callback is needed, as nothing here reads the answer.
        users.Get(null);
        yield return WaitInGame(() => users.done);
    }

    private static IEnumerator InitializePurchases()
    {
        PurchaseManager.instance!.Initialize(LibraryInfo.purchasePublicKey);
        yield return WaitInGame(static () => PurchaseManager.instance!.isInitialized);
    }

    private IEnumerator Boot()
    {
        m_View.ActivateLoading();
        m_View.SetLoadingAnimation(true);
        m_View.ShowMessage("SYSTEM_USER_LOGIN");
        m_View.ShowGameInstruction();
        yield return ZanuAccountLogin();
        yield return GetVersions();
        yield return Download(Downloader.instance!);

        // The map behind the title is read meanwhile: the white cover on the way there needn't wait for it.
        EngineHost.Current.Content.LoadAsync<GameObject[]>("Scenes/Map");
        yield return GetUser();
        yield return ShowLogin();
        m_Model.ApplyUserDataToApplication();
        yield return InitializePurchases();
        yield return RestorePurchases();
        onFinish.Call();
    }

    private IEnumerator Download(Downloader downloader)
    {
        yield return downloader.WaitCache();
        downloader.LoadFirst();
        yield return WaitInGame(downloader.IsLoadFirstEnd);
        // From here on there are counts to show, so the slider takes over from the animation.
        m_View.SetLoadingAnimation(false);
        m_View.ShowMessage("SYSTEM_DOWNLOAD");
        downloader.LoadDataStart();
        // The condition also drives the display: each check hands the current counts to the view,
        // and the last one does so before the wait ends.
        yield return WaitInGame(() =>
        {
            m_View.SetLoading(downloader.loadedCount, downloader.totalCount);
            return downloader.IsLoadDataEnd();
        });
        // Must precede the wait below. Outside full download mode it sets fullDownloadDecide, and
        // without that the wait would never end; in full download mode the player ends it by
        // closing the window.
        m_View.SetCompleteFullDownload();
        yield return WaitInGame(() => m_View.fullDownloadDecide);
    }

    private IEnumerator ShowLogin()
    {
        m_View.ShowMessage("SYSTEM_GAME_START");
        // The callback captures this local and sets it when the login has been answered.
        bool isLoggedIn = false;
        m_Model.Login(() => isLoggedIn = true);
        yield return WaitInGame(() => isLoggedIn);
    }

    private IEnumerator RestorePurchases()
    {
        bool isRestored = false;
        // The reported result is ignored: the boot goes on whatever the restore brought, as long
        // as it calls back.
        PurchaseUtilities.RestoreTransactions(this, _ => isRestored = true);
        yield return WaitInGame(() => isRestored);
    }
}
