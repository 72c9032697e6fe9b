using System;
using System.Collections;
using System.Numerics;
using App.Field;
using App.General;
using App.Sequence.Battle;
using App.UI;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Scene;
using Environment = App.Field.Environments.Environment;

namespace App.Sequence.Title;

/// <summary>Begins a fresh game state, turns the map beneath the title, and runs one of the title's actions at a time.</summary>
public sealed partial class Controller : Component
{
    /// <summary>From there the country fills the picture.</summary>
    private const int ZoomLevelOfCountry = 3;

    /// <summary>Seconds for what the player reads since the game began to load; then the picture is clear, or as soon as a window opens.</summary>
    private const float ReadingTime = 4;

    /// <summary>Degrees a frame by which the map circles under a player who knows it.</summary>
    [Authored] private float m_CameraRotationSpeed;

    /// <summary>The country as who doesn't know it yet sees it.</summary>
    [Authored] private GameObject m_CountryPrefab = null!;

    private Model m_Model = null!;
    private View m_View = null!;
    private GameObject? m_Country;
    private bool m_Lock;

    /// <summary>Gets true to go on, false to start the game anew.</summary>
    public Action<bool>? onFinish { private get; set; }

    public void Setup(Model model, View view)
    {
        m_Model = model;
        m_View = view;
        view.onClickClearDataCache = OnClearDataCache;
        view.onClickConfirmation = OnConfirmation;
        view.onClickInquiry = () => ShowPage(view.ShowMessageForInquiry);
        view.onClickPrivacyPolicy = () => ShowPage(view.ShowMessageForPrivacyPolicy);
        view.onClickStart = OnStartButton;
        view.onClickTakeoverAccount = OnTakeoverAccount;
        view.onClickTermsOfService = () => ShowPage(view.ShowMessageForTermsOfService);
        PushBackKey();
        GPSManager.AddListenerOfInitialized(OnInitializeGPSManager);
        SetupMap();
        BeginPermission();

        // Not before the view: loads come one after the other.
        EffectWork.Load(ResidentObject.effectFiles);
        Enabled = true;
        StartRoutine(ClearPicture());

        // The map loads by itself; the sign would stand in the middle of the game's name.
        SystemUI.SetVisibleConnectingIcon(false);
    }

    public void Teardown() => BackKey.instance?.Remove(GameObject);

    protected override void OnCreate()
    {
        Enabled = false;
        GameWork.instance!.FinalizeWork();
        GameWork.instance.InitializeWork();
        FieldMusic.Play(UserData.instance.fieldBGMSoundId);
        ResidentObject.instance?.InitializeObject();
        ListenToPermission();
    }

    /// <summary>Behind a window the picture stands still, and costs nothing.</summary>
    protected override void OnUpdate()
    {
        bool isCovered = m_Lock || m_Processing;
        m_Country?.GetComponent<Animator>()!.Enabled = !isCovered;
        if (m_Model.isValidPlayer && !isCovered && CameraController.instance is { } camera)
        {
            Vector2 angle = camera.GetPivotAngle();
            camera.SetPivotAngle(angle with { Y = angle.Y + m_CameraRotationSpeed });
        }

        UpdatePermission();
    }

    protected override void OnDestroy()
    {
        GPSManager.RemoveListenerOfInitialized(OnInitializeGPSManager);
        IgnorePermission();
        HideCountry();
        SystemUI.SetVisibleConnectingIcon(true);
    }

    /// <summary>A player sees the street again; everyone else the whole country, from which the way leads down.</summary>
    private void SetupMap()
    {
        ZoomLevelObserver observer = ZoomLevelObserver.instance;
        observer.SetVisualLevel(m_Model.isValidPlayer ? ZoomLevelObserver.VisualLevel.BlocksObject3d : ZoomLevelObserver.VisualLevel.Countries, true);
        observer.countryEdgeVisible = m_Model.isValidPlayer;
        if (!m_Model.isValidPlayer)
        {
            CameraController.instance?.SetZoomLevelIndex(ZoomLevelOfCountry);
            ShowCountry();
        }
    }

    /// <summary>It hides the map, which waits for the way down.</summary>
    private void ShowCountry()
    {
        m_Country = GameObject.Instantiate(m_CountryPrefab);
        Environment.instance?.ChangeSceneSetting(EnvironmentType.Daytime);
        MainCamera.instance?.SetMode(MainCamera.Mode.PlayerCreation, true);
    }

    private void HideCountry()
    {
        if (m_Country is not null)
        {
            MainCamera.instance?.SetMode(MainCamera.Mode.PlayerCreation, false);
            Environment.instance?.ResetSceneSetting();
            Utilities.SafeDestroy(ref m_Country);
        }
    }

    private static IEnumerator ClearPicture()
    {
        yield return Wait.Seconds(ReadingTime);
        GameInstruction.Hide();
    }

    private void PushBackKey() => BackKey.instance?.Push(GameObject, _ =>
    {
        if (TryLock(false))
        {
            m_View.ShowMessageForQuit(() => Answer(EngineHost.Current.Quit), () => Answer(PushBackKey));
        }
        else
        {
            PushBackKey();
        }
    });

    private void Answer(Action action)
    {
        Unlock();
        action();
    }

    private void OnInitializeGPSManager(GPSManager manager, bool success)
    {
        if (success || GPSManager.DebugSettings.invalid)
        {
            m_View.ActivateStartButton();
        }
    }

    /// <summary>False while another action runs.</summary>
    private bool TryLock(bool background)
    {
        if (m_Lock)
        {
            return false;
        }

        m_Lock = true;
        GameInstruction.Hide();
        SystemUI.SetVisibleConnectingIcon(true);
        m_View.OpenBlock(background);
        return true;
    }

    private void Unlock()
    {
        m_View.CloseBlock();
        SystemUI.SetVisibleConnectingIcon(false);
        m_Lock = false;
    }

    private void ShowPage(Action<Action> show)
    {
        if (TryLock(false))
        {
            show(Unlock);
        }
    }

    private void OnStartButton()
    {
        if (!TryLock(false))
        {
            return;
        }

        if (m_Model.isValidPlayer)
        {
            onFinish.Call(true);
            return;
        }

        Unlock();
        m_View.CloseStart();
        m_View.OpenConsent();
    }

    private void OnConfirmation()
    {
        if (TryLock(false))
        {
            m_View.CloseConsent();
            onFinish.Call(true);
        }
    }

    private void OnClearDataCache()
    {
        if (TryLock(true))
        {
            ClearingDataCache.Execute(EndAction);
        }
    }

    private void OnTakeoverAccount()
    {
        if (TryLock(true))
        {
            TakingOverAccount.Execute(() => EndAction(true), () => EndAction(false));
        }
    }

    private void EndAction(bool isRestartNeeded)
    {
        // The screen may have gone meanwhile.
        if (IsDestroyed)
        {
            return;
        }

        Unlock();
        if (isRestartNeeded)
        {
            onFinish.Call(false);
        }
    }
}
