using System;
using System.Collections.Generic;
using System.Linq;
using App.Sequence.TreasureBox;
using App.Sound;
using App.UI;
using App.Work;
using Engine;
using Fwk.Audio;
using Fwk.Core;
using Fwk.Graphics;
using Fwk.Scene;

namespace App.Sequence.TreasureBoxOpening;

/// <summary>A stage on which a chest opens, and below it what was in the chest. Only the last chest has a way out.</summary>
public sealed partial class View : ScreenView
{
    /// <summary>Around all that the player may use once a chest is empty.</summary>
    [Authored] private CanvasGroup m_CanvasGroup = null!;
    [Authored] private Transform m_Content = null!;
    [Authored] private GameObject m_TemplateIcon = null!;
    [Authored] private ScrollRect m_ScrollRect = null!;
    [Authored] private Button m_BackButton = null!;
    [Authored] private Button m_NextButton = null!;
    [Authored] private GameObject m_ObjectExitButton = null!;
    [Authored] private GameObject m_ObjectNextButton = null!;
    [Authored] private float m_ShowItemInterval = 0.1f;
    [Authored] private float m_DelayToShowItems = 0.5f;
    [Authored] private TreasureBoxSetting[] m_TreasureBoxSettings = [];
    [Authored] private GameObject m_TreasureBoxViewPrefab = null!;
    [Authored] private GameObject m_CommonItemDetailWindowPrefab = null!;

    /// <summary>The white edge of a chest.</summary>
    [Authored] private Material m_Rim = null!;

    private readonly List<GameObject> m_TreasureBoxIcons = [];
    private Model m_Model = null!;
    private TreasureBoxView m_TreasureBoxView = null!;

    /// <summary>What lies behind all screens lies behind the stage while that is there.</summary>
    private Canvas? m_Background;
    private Camera? m_OriginalBackgroundCamera;
    private GameObject? m_TreasureBoxModel;
    private CommonItemDetailWindow? m_CommonItemDetailWindow;
    private IKitAudioHandle? m_OpenSoundHandle;
    private IDisposable? m_BackKey;
    private Action? m_OnClickNext;

    /// <summary>What comes before the way out.</summary>
    private Action? m_OnClickExit;

    public Action<OpenResult.Item>? onLongTapIcon { private get; set; }

    public Action<CommonItemIconKind, int>? onLongTapCommonItemIcon { private get; set; }

    /// <summary>Switched off, neither buttons nor icons answer.</summary>
    public bool blockRaycasts { get => m_CanvasGroup.BlocksRaycasts; set => m_CanvasGroup.BlocksRaycasts = value; }

    public static void ShowLogs(OpenResult result)
    {
        foreach (OpenResult.Item item in result.itemList.Where(static item => item.sendToPresent))
        {
            InformationLogManager.instance?.AddPresentBox(LogText.GetName(item.itemData.nameTextId), item.count);
        }

        if (result.itemList.Any(static item => item.destroyedCount > 0))
        {
            InformationLogManager.instance?.AddDestroyedItem();
        }
    }

    public void Setup(Model model) => m_Model = model;

    /// <param name="result">One chest of several.</param>
    /// <param name="onClickNext">The player wants to see the next one.</param>
    /// <param name="onOpened">All that was in it shows.</param>
    public void ShowResult(OpenResult result, Action onClickNext, Action onOpened)
    {
        Clear();
        blockRaycasts = false;
        m_OnClickNext = !m_Model.HasGorumItem(result) ? onClickNext : () => StartRoutine(StartGorumoEffect(result, () => m_OnClickNext = () =>
        {
            SoundSetting.PlaySound(SoundSetting.Type.Close);
            onClickNext();
        }));
        StartRoutine(OpenTreasureBox(result, () =>
        {
            blockRaycasts = true;
            m_ObjectNextButton.SetActive(true);
            onOpened();
        }));
    }

    /// <param name="result">The last chest, or the only one.</param>
    /// <param name="onFinish">All that was in it shows, and the way out is free.</param>
    public void ShowEndResult(OpenResult result, Action onFinish)
    {
        Clear();
        StartRoutine(OpenTreasureBox(result, () =>
        {
            m_ObjectExitButton.SetActive(true);
            if (m_Model.HasGorumItem(result))
            {
                m_OnClickExit = () => StartRoutine(StartGorumoEffect(result, Finish));
            }
            else
            {
                Finish();
            }
        }));

        void Finish()
        {
            HoldBackKey(false);
            onFinish();
        }
    }

    public override void OnClickBack()
    {
        if (blockRaycasts)
        {
            Answer(ref m_OnClickExit, base.OnClickBack);
        }
    }

    /// <summary>For another control that stands for the way out, as long as that shows.</summary>
    public void OnClickProxyBackButton() => ClickShown(m_ObjectExitButton, m_BackButton);

    /// <summary>The same for the way to the next chest.</summary>
    public void OnClickProxyNextButton() => ClickShown(m_ObjectNextButton, m_NextButton);

    public void ShowItemDetailWindow(ItemWork itemWork, Action? onClose) =>
        ShowItemDetailWindow(itemWork, ItemDetail.DEFAULT_PARAMTER with { visibleIllustEffect = false }, onClose);

    /// <summary>Celebrates it. Its large picture is on the stage already.</summary>
    public void ShowNewItemDetailWindow(ItemWork itemWork, Action? onClose) =>
        ShowItemDetailWindow(itemWork, ItemDetail.FANFARE_PARAMETER with { visibleIllust = false, block = false }, onClose);

    public void ShowCommonItemDetailWindow(CommonItemIconKind kind, int value, Action? onClose)
    {
        m_CommonItemDetailWindow ??= Utilities.Instantiate<CommonItemDetailWindow>(m_CommonItemDetailWindowPrefab, Transform);
        m_CommonItemDetailWindow!.Show(kind, value, onClose);
    }

    protected override void OnCreate()
    {
        m_TemplateIcon.SetActive(false);
        m_BackButton.OnClick.AddListener(OnClickBack);
        m_NextButton.OnClick.AddListener(OnClickNext);
        m_ObjectExitButton.SetActive(false);
        m_ObjectNextButton.SetActive(false);
        m_TreasureBoxView = Utilities.Instantiate<TreasureBoxView>(m_TreasureBoxViewPrefab)!;
        m_Background = UIRoot.instance?.FindRoot(UIRoot.Background)?.GetComponent<Canvas>();
        m_OriginalBackgroundCamera = m_Background?.Camera;
        m_Background?.Camera = m_TreasureBoxView.backGroundCamera;
        Utilities.AddPointerClickListener(GameObject, _ => m_IsHurried = true);
        HoldBackKey(true);
    }

    protected override void OnDestroy()
    {
        StopOpenSound();
        if (!m_Background.IsNull())
        {
            m_Background.Camera = m_OriginalBackgroundCamera;
        }

        Utilities.SafeDestroy(ref m_TreasureBoxView!);
        Utilities.SafeDestroy(ref m_GorumoProduction);
    }

    /// <summary>The stage is empty again.</summary>
    private void Clear()
    {
        StopOpenSound();
        m_ObjectExitButton.SetActive(false);
        m_ObjectNextButton.SetActive(false);
        Utilities.SafeDestroy(ref m_TreasureBoxModel);
        m_TreasureBoxIcons.ForEach(static icon => icon.Destroy());
        m_TreasureBoxIcons.Clear();
        m_TreasureBoxView.HideItem();
    }

    private void OnClickNext()
    {
        if (blockRaycasts)
        {
            Answer(ref m_OnClickNext, null);
        }
    }

    private static void ClickShown(GameObject shown, Button button)
    {
        if (shown.IsActive)
        {
            button.OnClick.Invoke();
        }
    }

    /// <summary>Does what a button is for now, once.</summary>
    private static void Answer(ref Action? action, Action? otherwise)
    {
        Action? answer = action ?? otherwise;
        action = null;
        answer.Call();
    }

    private void ShowItemDetailWindow(ItemWork itemWork, ItemDetail.Parameter parameter, Action? onClose) =>
        ShowWindow(onClickOK => ItemDetail.Show(itemWork, onClickOK, parameter), onClose);

    /// <summary>The back key closes the window, and leaves the screen alone.</summary>
    private void ShowWindow(Action<Action> show, Action? onClose)
    {
        bool isBackKeyHeld = m_BackKey is not null;
        blockRaycasts = false;
        show(() =>
        {
            blockRaycasts = true;
            HoldBackKey(isBackKeyHeld);
            onClose.Call();
        });
        HoldBackKey(false);
    }

    /// <summary>A chest that isn't empty yet can't be left.</summary>
    private void HoldBackKey(bool isHeld)
    {
        m_BackKey?.Dispose();
        m_BackKey = isHeld ? Owns(BackKey.Hold()) : null;
    }

    private void PlayOpenSound(string id)
    {
        StopOpenSound();
        if (id.Length > 0)
        {
            m_OpenSoundHandle = SoundManager.instance.Play(id);
        }
    }

    private void StopOpenSound()
    {
        m_OpenSoundHandle?.Stop();
        m_OpenSoundHandle = null;
    }

    /// <summary>How a kind of chest opens.</summary>
    public sealed class TreasureBoxSetting
    {
        [Authored] private int m_Id;
        [Authored] private string m_SoundId = "";
        [Authored] private GameObject? m_EffectPrefab;

        /// <summary>The number of the chest's look.</summary>
        public int id => m_Id;

        public string soundId => m_SoundId;

        /// <summary>Flies out of it.</summary>
        public GameObject? effectPrefab => m_EffectPrefab;
    }
}
