using System;
using System.Collections;
using App.UI;
using Engine;
using Fwk.Core;
using Fwk.Graphics;

namespace App.General;

/// <summary>Asks the player whether the downloaded data shall be cleared. It clears nothing itself: whoever asked has the next start do it.</summary>
public sealed class ClearingDataCache : Component
{
    [Authored] private CacheSetting m_CacheSetting = null!;

    /// <param name="onFinish">Told at the end whether the player wants it.</param>
    public static void Execute(Action<bool>? onFinish) => Dialogs.Load<ClearingDataCache>(
        "Prefabs/UI/ClearingDataCache",
        UIRoot.System,
        dialog => dialog.ExecuteInternal(result => Dialogs.Finish(dialog, () => onFinish.Call(result))),
        () => onFinish.Call(false));

    protected override void OnCreate() => m_CacheSetting.SetActive(false);

    private void ExecuteInternal(Action<bool> onFinish)
    {
        // The dialog itself keeps touches from what lies behind.
        MessageBox.Parameter parameter = MessageBox.WARNING_PARAMETER;
        parameter.block = false;
        MessageBox.ShowYesNo(
            Texts.Get("SYSTEM_ABOUT_CACHE_CLEAR"),
            Texts.Get("SYSTEM_DIALOG_ABOUT_CACHE_CLEAR"),
            () => StartRoutine(ShowClearDataCache(() =>
                MessageBox.Show(Texts.Get("SYSTEM_CACHE_CLEAR_SUCCESS"), Texts.Get("SYSTEM_DIALOG_INFORMATION"), () => onFinish(true)))),
            () => onFinish(false),
            parameter: parameter);
    }

    private IEnumerator ShowClearDataCache(Action onFinish)
    {
        m_CacheSetting.SetActive(true);
        yield return null;
        yield return null;
        m_CacheSetting.SetActive(false);
        onFinish();
    }

    /// <summary>What shows while the data are cleared.</summary>
    private sealed class CacheSetting
    {
        [Authored] private GameObject m_Root = null!;

        public void SetActive(bool value) => m_Root.SetActive(value);
    }
}
