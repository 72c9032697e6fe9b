using System;
using System.Collections;
using App.General;
using App.Network;
using App.UI;
using Engine;
using Fwk.Core;
using Fwk.Graphics;

namespace App.Sequence.Logo;

/// <summary>Shows the logo for its time, unless the player skips it or opens one of its dialogs.</summary>
public sealed class Controller : Component
{
    [Authored] private float m_ThresholdTime = 1;
    private View m_View = null!;
    private Routine? m_FadeAndCount;
    private bool m_Lock;
    private bool m_SkipCheck;

    public Action? onTimeout { private get; set; }

    public void Setup(View view)
    {
        m_View = view;
        view.onClickClose = Skip;
        view.onClickInquiry = ShowDialogOfInquiry;
        view.onClickCacheClear = ShowDialogOfCacheClear;
        m_SkipCheck = true;
        Enabled = true;
    }

    protected override void OnCreate()
    {
        Enabled = false;
        SetFadeRaycastTarget(false);
    }

    protected override void OnStart() => m_FadeAndCount = StartRoutine(FadeAndCount());

    protected override void OnDestroy() => SetFadeRaycastTarget(true);

    private IEnumerator FadeAndCount()
    {
        Fade? fade = Fade.instance;
        fade?.In();
        yield return Wait.While(() => fade is { isPlaying: true });

        float elapsedTime = 0;
        while (m_Lock || elapsedTime < m_ThresholdTime)
        {
            elapsedTime += m_Lock ? 0 : Time.Delta;
            yield return null;
        }

        m_View.blockRaycasts = false;
        fade?.Out();
        yield return Wait.While(() => fade is { isPlaying: true });
        Finish();
    }

    /// <summary>Leaves without the logo's own fade: the change of screens has one.</summary>
    private void Skip()
    {
        if (m_SkipCheck)
        {
            StopRoutine(m_FadeAndCount);
            Finish();
        }
    }

    private void Finish()
    {
        m_SkipCheck = false;
        Enabled = false;
        onTimeout.Call();
    }

    private void ShowDialogOfInquiry() =>
        ShowDialog(onClose => NoticeWindow.Show("SYSTEM_DIALOG_INQUIRY", NetworkConfig.GetContactEndpoint(), null, onClose));

    private void ShowDialogOfCacheClear() => ShowDialog(onClose => ClearingDataCache.Execute(isConfirmed =>
    {
        onClose();
        if (isConfirmed && AppManager.instance is { } manager)
        {
            manager.clearCache = true;
        }
    }));

    /// <summary>While a dialog is open, the count stands still and the view takes no taps.</summary>
    private void ShowDialog(Action<Action> show)
    {
        if (!m_SkipCheck || m_Lock)
        {
            return;
        }

        SetLock(true);
        if (!Guard.Call(show, () => SetLock(false), this))
        {
            SetLock(false);
        }
    }

    private void SetLock(bool isLocked)
    {
        m_Lock = isLocked;
        m_View.blockRaycasts = !isLocked;
    }

    /// <summary>The cover of the fade must not swallow the tap that skips the logo.</summary>
    private static void SetFadeRaycastTarget(bool isTarget)
    {
        if (Fade.instance is { } fade)
        {
            fade.isRaycastTarget = isTarget;
        }
    }
}
