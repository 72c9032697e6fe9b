/*
 * Holds an on/off value, shows it through an animation trigger and a text, and tells listeners
 * when it changes. Clicks and submits go through Press, which checks that the row may be used, and
 * then through Set, which stores, shows and announces the value. Other code may call Set or isOn
 * directly, and that works even while the row isn't interactable. PlayEffect brings the looks in
 * line with both flags, so a change of either calls it.
 */
using Engine;

namespace App.Sequence.Development.DebugSetting;

/// <summary>A row that is on or off, or can't be chosen, and says so in words.</summary>
public class SystemToggle : Component, IPointerClickHandler, ISubmitHandler
{
    [Authored] private bool m_Interactable = true;
    [Authored] private bool m_IsOn;
    [Authored] private Animator m_Animator = null!;
    [Authored] private Text m_TextOnOff = null!;
    [Authored] private AdvancedSettings m_OnSetting = new();
    [Authored] private AdvancedSettings m_OffSetting = new();
    [Authored] private AdvancedSettings m_DisabledSetting = new();
    [Authored] private Event<bool> m_OnValueChanged = new();

    public bool isOn { get => m_IsOn; set => Set(value, true); }

    public bool interactable
    {
        get => m_Interactable;
        set
        {
            if (m_Interactable != value)
            {
                m_Interactable = value;
                PlayEffect();
            }
        }
    }

    public void Set(bool value) => Set(value, true);

    /// <summary>
    /// With sendCallback false the value and the looks change, but the listeners aren't told.
    /// </summary>
    public void Set(bool value, bool sendCallback)
    {
        // Setting the same value again is silent, so a listener that sets the value it was just
        // given doesn't start a loop.
        if (m_IsOn == value)
        {
            return;
        }

        m_IsOn = value;
        PlayEffect();
        if (sendCallback)
        {
            m_OnValueChanged.Invoke(value);
        }
    }

    public void OnValueChangedInteractable(bool value) => interactable = value;

    public void SetText(string displayName) => m_TextOnOff.Content = displayName;

    public void SetAnimationTrigger(string triggerName) => m_Animator.SetTrigger(triggerName);

    /// <summary>Shows how it stands.</summary>
    public void PlayEffect()
    {
        // Disabled outranks on and off: a row that is on but not interactable looks disabled,
        // while m_IsOn is kept for when it opens again.
        AdvancedSettings setting = !m_Interactable ? m_DisabledSetting : m_IsOn ? m_OnSetting : m_OffSetting;
        // Clears all three first, so that a trigger set earlier and not yet used can't compete
        // with the new one.
        m_Animator.ResetTrigger(m_OnSetting.animationTriggerName);
        m_Animator.ResetTrigger(m_OffSetting.animationTriggerName);
        m_Animator.ResetTrigger(m_DisabledSetting.animationTriggerName);
        SetAnimationTrigger(setting.animationTriggerName);
        SetText(setting.displayName);
    }

    public virtual void OnPointerClick(PointerEventData data)
    {
        if (data.Button == PointerButton.Left)
        {
            Press();
        }
    }

    public virtual void OnSubmit(EventData data) => Press();

    protected override void OnStart()
    {
        // Announces the starting value although nothing has changed, so that whatever depends on
        // this row begins in step with it.
        m_OnValueChanged.Invoke(m_IsOn);
        PlayEffect();
    }

    protected override void OnEnable() => PlayEffect();

    /// <summary>What looks as if it couldn't be touched can't be.</summary>
    private void Press()
    {
        if (m_Interactable && IsRunning)
        {
            Set(!m_IsOn, true);
        }
    }

    /// <summary>How one of the three states looks.</summary>
    public sealed class AdvancedSettings
    {
        [Authored] private string m_DisplayName = "";
        [Authored] private string m_AnimationTriggerName = "";

        public string displayName => m_DisplayName;

        public string animationTriggerName => m_AnimationTriggerName;
    }
}
