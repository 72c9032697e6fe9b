using System;
using Engine;
using Fwk.Core;
using Fwk.Graphics;
using Fwk.Scene;

namespace App.UI;

/// <summary>A list of choices by which a screen sorts or filters what it shows.</summary>
public sealed class SortFilter : Dialog
{
    [Authored] private GameObject m_CloseButton = null!;
    private Localize?[] m_LocalizeArray = [];
    private Toggle[] m_ToggleArray = [];
    private bool m_SettingToggle;

    public int numToggles => m_ToggleArray.Length;

    /// <summary>Gets the chosen entry's index when the list closes.</summary>
    public Action<int>? onClickClose { private get; set; }

    /// <summary>Told of every entry that goes on or off, also by <see cref="SetOn"/>.</summary>
    public Action<int, bool>? onValueChanged { private get; set; }

    /// <summary>Opens the smallest of these windows that has room for so many choices.</summary>
    /// <param name="templates">From the smallest on.</param>
    /// <param name="count">How many choices there will be.</param>
    public static SortFilter Open(GameObject[] templates, int count)
    {
        GameObject template = Array.Find(templates, template => template.GetComponentsInChildren<Toggle>(true).Count >= count) ?? templates[^1];
        SortFilter window = Dialogs.Make<SortFilter>(template, UIRoot.Foreground)!;
        window.Open();
        return window;
    }

    public new void Open()
    {
        BackKey.instance?.Push(GameObject, true, null, _ => OnClickClose());
        base.Open();
    }

    /// <summary>Shows these choices in place of any others. Nobody is told which one is on at the beginning.</summary>
    /// <param name="textIds">Their client texts.</param>
    /// <param name="index">The one that is on.</param>
    /// <param name="onClickClose">See <see cref="onClickClose"/>.</param>
    /// <param name="onValueChanged">See <see cref="onValueChanged"/>.</param>
    public void Setup(string[] textIds, int index, Action<int>? onClickClose, Action<int, bool>? onValueChanged = null)
    {
        (this.onClickClose, this.onValueChanged) = (null, null);
        for (int i = 0; i < numToggles; i++)
        {
            if (i < textIds.Length)
            {
                ActivateButton(i, textIds[i]);
            }
            else
            {
                DeactivateButton(i);
            }
        }

        SetOn(index);
        (this.onClickClose, this.onValueChanged) = (onClickClose, onValueChanged);
    }

    /// <summary>Shows an entry under a client text.</summary>
    public void ActivateButton(int index, string textId)
    {
        if (IsInRange(index))
        {
            if (m_LocalizeArray[index] is { } label)
            {
                label.id = textId;
            }

            ActivateButton(index);
        }
    }

    public void ActivateButton(int index) => ShowButton(index, true);

    public void DeactivateButton(int index) => ShowButton(index, false);

    /// <summary>Chooses an entry without a sound.</summary>
    public void SetOn(int index)
    {
        if (IsInRange(index))
        {
            m_SettingToggle = true;
            m_ToggleArray[index].IsOn = true;
            m_SettingToggle = false;
        }
    }

    public void OnClickClose() => TryAction(() => onClickClose.Call(Math.Max(0, FindChosen())));

    protected override void OnCreate()
    {
        base.OnCreate();
        SetupToggleArray();
        for (int i = 0; i < m_ToggleArray.Length; i++)
        {
            int index = i;
            m_ToggleArray[i].OnValueChanged.AddListener(isOn => OnValueChanged(index, isOn));
        }
    }

    protected override void Activate() => m_CloseButton.SetActive(true);

    protected override void Deactivate() => m_CloseButton.SetActive(false);

    private void SetupToggleArray()
    {
        m_ToggleArray = [.. GameObject.GetComponentsInChildren<Toggle>(true)];
        m_LocalizeArray = Array.ConvertAll(m_ToggleArray, static toggle => toggle.GameObject.GetComponentInChildren<Localize>(true));
    }

    /// <summary>The entry that is on, or -1. A hidden one is out of its group, and may be on besides.</summary>
    private int FindChosen() => Array.FindIndex(m_ToggleArray, static toggle => toggle.IsOn && toggle.GameObject.ActiveSelf);

    private bool IsInRange(int index) => index >= 0 && index < m_ToggleArray.Length;

    private void ShowButton(int index, bool isShown)
    {
        if (IsInRange(index))
        {
            m_ToggleArray[index].GameObject.SetActive(isShown);
        }
    }

    private void OnValueChanged(int index, bool isOn)
    {
        if (!isOn && FindChosen() < 0)
        {
            // Touched once more it stays on, and is chosen anew: it may lead to further choices.
            m_ToggleArray[index].IsOn = true;
            return;
        }

        if (isOn && !m_SettingToggle)
        {
            SoundSetting.PlaySound(SoundSetting.Type.Decide);
        }

        onValueChanged.Call(index, isOn);
    }
}
