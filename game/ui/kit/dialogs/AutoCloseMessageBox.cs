using System;
using Engine;
using Fwk.Core;
using Fwk.Graphics;

namespace App.UI;

/// <summary>A message without buttons that goes by itself: after its time, or when there is nothing more to tell.</summary>
public sealed class AutoCloseMessageBox : Dialog
{
    private static readonly Action<AutoCloseMessageBox> s_PlayInfo = static box => box.PlayDelaySound(SoundSetting.Type.Info);

    [Authored] private GameObject m_Background = null!;
    [Authored] private Text m_TextMessage = null!;
    private float m_IntervalTime;
    private float m_ElapsedTime;
    private Action? m_OnClosed;
    private Func<string?>? m_OnUpdateView;

    public static Parameter DEFAULT_PARAMTER => default;

    public static Parameter WARNING_PARAMETER => new(s_PlayInfo);

    protected override bool holdsBackKey => false;

    /// <param name="message">A text for the player, which may have text tags.</param>
    /// <param name="intervalTime">Seconds until it closes, or until its text is asked for again.</param>
    /// <param name="onClosed">Runs when the box is gone.</param>
    /// <param name="onUpdateView">Gives the text from now on; an empty one closes the box.</param>
    /// <param name="block">Keeps touches from what lies behind.</param>
    /// <param name="parameter"><see cref="DEFAULT_PARAMTER"/> when it is left out.</param>
    public static void Show(
        string message, float intervalTime, Action? onClosed = null, Func<string?>? onUpdateView = null, bool block = true, Parameter parameter = default) =>
        Show("Prefabs/UI/AutoCloseMessageBox", message, intervalTime, onClosed, onUpdateView, block, parameter);

    /// <inheritdoc cref="Show(string, float, Action?, Func{string?}?, bool, Parameter)"/>
    public static void ShowSmall(string message, float intervalTime, Action? onClosed, Func<string?>? onUpdateView) =>
        Show("Prefabs/UI/AutoCloseMessageBoxS", message, intervalTime, onClosed, onUpdateView, true, default);

    /// <summary>Ends the present wait.</summary>
    public void OnClickClose() => m_ElapsedTime = m_IntervalTime;

    protected override void Activate() => Enabled = true;

    protected override void Deactivate() => Enabled = false;

    protected override void OnUpdate()
    {
        m_ElapsedTime += Time.Delta;
        if (m_ElapsedTime >= m_IntervalTime)
        {
            m_ElapsedTime = 0;
            UpdateView();
        }
    }

    protected override void OnClosed() => m_OnClosed.Call();

    private static void Show(
        string path, string message, float intervalTime, Action? onClosed, Func<string?>? onUpdateView, bool block, Parameter parameter) =>
        Dialogs.Load<AutoCloseMessageBox>(
            path, UIRoot.Foreground, box => box.Setup(message, intervalTime, onClosed, onUpdateView, block, parameter));

    private void Setup(string message, float intervalTime, Action? onClosed, Func<string?>? onUpdateView, bool block, Parameter parameter)
    {
        m_Background.SetActive(block);
        UpdateView(message);
        m_IntervalTime = intervalTime;
        m_OnClosed = onClosed;
        m_OnUpdateView = onUpdateView;
        SoundSetting.PlaySound(SoundSetting.Type.Popup);
        Guard.Call(() => parameter.onBeginOpen.Call(this), this);
        Open();
    }

    private void UpdateView()
    {
        string? message = null;
        try
        {
            message = m_OnUpdateView?.Invoke();
        }
        finally
        {
            if (string.IsNullOrEmpty(message))
            {
                TryAction(null);
            }
            else
            {
                UpdateView(message);
            }
        }
    }

    private void UpdateView(string message) => m_TextMessage.Content = TextTag.Replace(m_TextMessage, message);

    /// <summary>How a box differs from the usual one.</summary>
    /// <param name="onBeginOpen">Runs when the box starts to open.</param>
    public readonly record struct Parameter(Action<AutoCloseMessageBox>? onBeginOpen);
}
