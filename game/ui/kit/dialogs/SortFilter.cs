using System;
using Engine;
using Fwk.Core;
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

    public new void Open()
    {
        BackKey.instance?.Push(GameObject, true, null, _ => OnClickClose());
        base.Open();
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

    public void OnClickClose() => TryAction(() => onClickClose.Call(Math.Max(0, Array.FindIndex(m_ToggleArray, static toggle => toggle.IsOn))));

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
        if (isOn && !m_SettingToggle)
        {
            SoundSetting.PlaySound(SoundSetting.Type.Decide);
        }

        onValueChanged.Call(index, isOn);
    }
}
