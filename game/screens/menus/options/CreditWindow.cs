/*
 * Shows the credits as a dialog that fills itself from the database. Show loads the prefab, and
 * Setup then makes one CreditItem for each entry, hooks the back key to the same path as the close
 * button, and opens the window. The static m_IsCreated spans the time from the request until the
 * window is destroyed, and turns away any further Show in between.
 */
using System;
using App.Data;
using App.UI;
using App.Work;
using Engine;
using Fwk.Graphics;
using Fwk.Scene;

namespace App.Sequence.OptionSetting;

/// <summary>Who has made the game, line by line. There is one window at most.</summary>
public sealed class CreditWindow : Dialog
{
    /// <summary>The lines follow from here on without a gap.</summary>
    private const int FirstId = 660000001;

    private static readonly DialogRequest m_IsCreated = new();

    [Authored] private GameObject m_CloseButton = null!;
    [Authored] private GameObject m_Background = null!;
    [Authored] private GameObject m_LinePrefab = null!;
    [Authored] private ScrollRect m_ScrollRect = null!;
    private Action? m_OnClickClose;

    /// <param name="onClickClose">Runs at the press, before the window closes.</param>
    /// <param name="block">Keeps touches from what lies behind.</param>
    public static void Show(Action? onClickClose, bool block = true)
    {
        if (m_IsCreated.isPending)
        {
            return;
        }

        // Raised before the load starts, so that a second call during loading also returns early;
        // the onClickClose of that call is dropped.
        m_IsCreated.isPending = true;
        Dialogs.Load<CreditWindow>(
            "Prefabs/UI/CreditWindow",
            UIRoot.System,
            window => window.Setup(onClickClose, block),
            static () => m_IsCreated.isPending = false,
            BackKey.Hold());
    }

    public void OnClickClose() => TryAction(m_OnClickClose);

    protected override void Activate() => m_CloseButton.SetActive(true);

    protected override void Deactivate() => m_CloseButton.SetActive(false);

    protected override void OnDestroy()
    {
        base.OnDestroy();
        m_IsCreated.isPending = false;
    }

    private void Setup(Action? onClickClose, bool block)
    {
        m_Background.SetActive(block);
        m_OnClickClose = onClickClose;
        // Counts up from 660000001 and stops at the first id without an entry, so a gap in the ids
        // would hide every later line. Without a database the list stays empty.
        for (int id = FirstId; Database.instance?.GetCreditDataJp(id) is { } credit; id++)
        {
            GameObject.Instantiate(m_LinePrefab, m_ScrollRect.Content).GetComponent<CreditItem>()!.Setup(new CreditWork(credit));
        }

        BackKey.instance?.Push(GameObject, _ => OnClickClose());
        if (SequenceManager.instance is not { debugNoCommunication: true })
        {
            SoundSetting.PlaySound(SoundSetting.Type.Popup);
            Open();
        }
    }
}
