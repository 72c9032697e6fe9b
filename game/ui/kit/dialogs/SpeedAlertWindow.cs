using System;
using Engine;
using Fwk.Core;
using Fwk.Graphics;
using Fwk.Scene;

namespace App.UI;

/// <summary>Warns against playing while driving. One at most is up, and the back key answers it before all else.</summary>
public sealed class SpeedAlertWindow : Dialog
{
    private static readonly DialogRequest s_CreateRequest = new();

    [Authored] private GameObject m_OkButton = null!;
    private Action? m_OnClickOk;

    /// <summary>False when one is up already; the new callback is dropped then.</summary>
    public static bool Show(Action? onClickOk)
    {
        if (s_CreateRequest.isPending)
        {
            return false;
        }

        s_CreateRequest.isPending = true;
        Dialogs.Load<SpeedAlertWindow>("Prefabs/UI/SpeedAlertWindow", UIRoot.System, window => window.Setup(onClickOk), () =>
        {
            // Without the window nobody could confirm it, and the game waits for that.
            s_CreateRequest.isPending = false;
            onClickOk.Call();
        });
        return true;
    }

    public void OnClickOk() => TryAction(() =>
    {
        try
        {
            m_OnClickOk.Call();
        }
        finally
        {
            s_CreateRequest.isPending = false;
        }
    });

    protected override void OnDestroy()
    {
        base.OnDestroy();
        if (!isDecided)
        {
            s_CreateRequest.isPending = false;
        }
    }

    protected override void Activate() => m_OkButton.SetActive(true);

    protected override void Deactivate() => m_OkButton.SetActive(false);

    private void Setup(Action? onClickOk)
    {
        m_OnClickOk = onClickOk;
        BackKey.instance?.Push(GameObject, true, null, _ => OnClickOk());
        Open();
    }
}
