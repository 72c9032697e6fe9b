/*
 * Ties the widgets of the sound screen to Model. Setup has to run before the first update; it
 * fills the widgets and adds the listeners. Buttons that change the model go through Do, which
 * runs the action and then Refresh, and Refresh redraws from the model and m_SoundList. A change
 * of filter or order rebuilds m_SoundList first. The buttons for SE and BGM alone go straight to
 * SoundManager and leave the model's state as it is.
 */
using System;
using System.Linq;
using App.Development;
using App.Sound;
using Engine;
using Fwk.Graphics.UI;

namespace App.Sequence.Development.SoundTest;

/// <summary>The list of cues with what stops, pauses and turns them down.</summary>
public sealed class View : ScreenView
{
    [Authored] private GameObject m_Solo = null!;
    [Authored] private GameObject m_General = null!;
    [Authored] private GameObject m_PlayButton = null!;
    [Authored] private GameObject m_PauseButton = null!;
    [Authored] private Text m_CurrentSoundText = null!;

    /// <summary>Everything that was begun here and has not ended.</summary>
    [Authored] private Text m_PlayingText = null!;
    [Authored] private WrapContent m_WrapContent = null!;
    [Authored] private Toggle m_SwitchSolo = null!;
    [Authored] private Toggle m_SwitchOrder = null!;
    [Authored] private Dropdown m_SortDropDown = null!;
    [Authored] private Toggle m_ToggleNone = null!;
    [Authored] private Toggle m_ToggleSE = null!;
    [Authored] private Toggle m_ToggleBGM = null!;
    [Authored] private Toggle m_ToggleAll = null!;
    [Authored] private Slider m_SEVolume = null!;
    [Authored] private Slider m_BGMVolume = null!;

    private Model m_Model = null!;
    /// <summary>
    /// A copy of its own, so that sorting or emptying it leaves the model's list alone; Next and
    /// Prev therefore follow the table's order, not the one shown.
    /// </summary>
    private App.Data.Sound[] m_SoundList = [];
    private ShowType m_ShowType = ShowType.All;

    public void Setup(Model model)
    {
        m_Model = model;
        m_SoundList = [.. model.soundList];
        m_SortDropDown.AddOptions(["ID順"]);
        m_SortDropDown.OnValueChanged.AddListener(_ => Sort());
        m_SwitchOrder.SetWithoutEvent(true);
        m_SwitchOrder.OnValueChanged.AddListener(_ => Sort());
        m_SwitchSolo.SetWithoutEvent(model.isSolo);
        m_SwitchSolo.OnValueChanged.AddListener(value =>
        {
            m_Model.ChangeSolo(value);
            Refresh();
        });
        BindVolume(m_SEVolume, Category.SE);
        BindVolume(m_BGMVolume, Category.BGM);
        BindShowType(m_ToggleNone, ShowType.None);
        BindShowType(m_ToggleSE, ShowType.SE);
        BindShowType(m_ToggleBGM, ShowType.BGM);
        BindShowType(m_ToggleAll, ShowType.All);
        ShowFilter();
        // A cue that ends by itself passes through no button, so the redraw has to be asked for
        // here.
        model.onAutoStopped += Refresh;
        Refresh();
    }

    public void OnClickPlay() => Do(m_Model.Play);

    public void OnClickPause() => Do(m_Model.Pause);

    public void OnClickStop() => Do(m_Model.Stop);

    public void OnClickStopSE() => SoundManager.instance.StopSE();

    public void OnClickStopBGM() => SoundManager.instance.StopBGM();

    public void OnPauseSE(bool isOn) => SoundManager.instance.PauseSE(isOn);

    public void OnPauseBGM(bool isOn) => SoundManager.instance.PauseBGM(isOn);

    public void OnClickNext() => Do(m_Model.Next);

    public void OnClickPrev() => Do(m_Model.Prev);

    /// <summary>
    /// Polled, because cues outside solo end without an event to this view.
    /// </summary>
    protected override void OnUpdate() => m_PlayingText.Content = string.Join("  ", m_Model.playingAudioList.Select(static playing => playing.sound.cueName));

    private void BindVolume(Slider slider, Category category)
    {
        // Set before the listener is added, so that showing the present volume doesn't store it
        // through ChangeVolume.
        slider.Value = SoundManager.instance.GetVolume(category);
        slider.OnValueChanged.AddListener(value => m_Model.ChangeVolume(category, value));
    }

    private void BindShowType(Toggle toggle, ShowType type) => toggle.OnValueChanged.AddListener(isOn =>
    {
        bool isOne = type is ShowType.SE or ShowType.BGM;
        // SE and BGM add or remove their own bit: from All (3), SE off leaves 2, which is BGM, and
        // SE on again gives 3. None and All replace the whole value when switched on. Switched off
        // they change nothing, and ShowFilter puts their mark back.
        m_ShowType = isOn ? (isOne ? m_ShowType | type : type) : isOne ? m_ShowType & ~type : m_ShowType;
        ShowFilter();
        // Filled anew from the model, since None may have emptied it; the order is lost by this,
        // so Sort has to follow.
        m_SoundList = m_ShowType == ShowType.None ? [] : [.. m_Model.soundList];
        Sort();
    });

    /// <summary>The toggles follow what is shown, whichever was touched.</summary>
    private void ShowFilter()
    {
        // Setting these with events would call the listeners of BindShowType, which call this
        // method again.
        m_ToggleNone.SetWithoutEvent(m_ShowType == ShowType.None);
        m_ToggleSE.SetWithoutEvent(m_ShowType.HasFlag(ShowType.SE));
        m_ToggleBGM.SetWithoutEvent(m_ShowType.HasFlag(ShowType.BGM));
        m_ToggleAll.SetWithoutEvent(m_ShowType == ShowType.All);
    }

    private void Sort()
    {
        // Ids are compared as text by the rules of the current culture, so "10" comes before "9".
        m_SoundList = [.. m_SwitchOrder.IsOn
            ? m_SoundList.OrderBy(static sound => sound.id, StringComparer.CurrentCulture)
            : m_SoundList.OrderByDescending(static sound => sound.id, StringComparer.CurrentCulture)];
        Refresh();
    }

    private void Do(Action action)
    {
        action();
        Refresh();
    }

    private void Refresh()
    {
        m_Solo.SetActive(m_Model.isSolo);
        m_General.SetActive(!m_Model.isSolo);
        // One of the two buttons is shown at a time. PAUSE and STOP both show play, because
        // Model.Play itself decides between resuming and beginning.
        m_PlayButton.SetActive(m_Model.state != Model.State.PLAY);
        m_PauseButton.SetActive(m_Model.state == Model.State.PLAY);
        m_CurrentSoundText.Content = m_Model.currentSound?.cueName ?? "";
        m_WrapContent.Show<ListItem>(m_SoundList.Length, (item, index) =>
        {
            // A click plays the cue at once, and the redraw in Do then moves the mark to it.
            item.onClick = sound => Do(() => m_Model.SetCurrentSound(sound));
            item.Setup(m_SoundList[index], m_SoundList[index] == m_Model.currentSound);
        });
    }
}
