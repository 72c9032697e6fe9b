using System;
using App.General;
using App.UI;
using App.Work;
using Engine;
using Fwk.Core;

namespace App.Field;

/// <summary>Tells the server once a minute that the player is walking, which earns points; and warns now and then not to play at speed.</summary>
public sealed class SpeedChecker : SingletonBehaviour<SpeedChecker>
{
    /// <summary>How often the player comes back to the game before he is warned.</summary>
    private const int ReturnsOfAlert = 5;

    [Authored] private float m_IntervalTime = 60;

    private readonly Event m_OnSuccess = new();
    private float m_ElapsedTime;
    private double m_SaveTime;
    private int m_Counter;
    private bool m_DisplaySpeedAlertWindow;

    /// <summary>The listener hears that walking has earned points.</summary>
    public static void AddListener(Action listener) => instance?.m_OnSuccess.AddListener(listener);

    public static void RemoveListener(Action listener) => instance?.m_OnSuccess.RemoveListener(listener);

    public void SetEnabled(bool value) => Enabled = value;

    protected override void OnCreateSingleton()
    {
        m_SaveTime = Time.RealElapsed;
        Enabled = false;
    }

    /// <summary>The time in which it was off counts, too.</summary>
    protected override void OnEnable() => UpdateTime((float)(Time.RealElapsed - m_SaveTime));

    protected override void OnDisable() => m_SaveTime = Time.RealElapsed;

    protected override void OnUpdate() => UpdateTime(Time.Delta);

    protected override void OnPause(bool paused)
    {
        if (paused || !Enabled || !DebugSetting.displaySpeedAlert || m_DisplaySpeedAlertWindow || ++m_Counter < ReturnsOfAlert)
        {
            return;
        }

        m_Counter = 0;
        m_DisplaySpeedAlertWindow = SpeedAlertWindow.Show(() => m_DisplaySpeedAlertWindow = false);
        HelpWindow.Hide();
        NoticeWindow.Hide();
    }

    private void UpdateTime(float deltaTime)
    {
        m_ElapsedTime += deltaTime;
        if (m_ElapsedTime >= m_IntervalTime)
        {
            m_ElapsedTime = 0;
            GameWorkUpdater.PostSpeed(OnVmpChanged);
        }
    }

    private void OnVmpChanged(int vmp, int addedVmp)
    {
        if (addedVmp > 0 && GameWork.instance is { } work)
        {
            work.vmp = vmp;
            AcquisitionLogManager.instance?.AddVmp(addedVmp);
            m_OnSuccess.Invoke();
        }
    }
}
