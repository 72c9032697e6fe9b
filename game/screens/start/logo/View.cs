using System;
using Engine;
using Fwk.Core;

namespace App.Sequence.Logo;

/// <summary>The logo with its buttons; a tap anywhere else closes it.</summary>
public sealed class View : ScreenView
{
    [Authored] private CanvasGroup m_CanvasGroup = null!;

    public Action? onClickClose { get; set; }

    public Action? onClickInquiry { get; set; }

    public Action? onClickCacheClear { get; set; }

    /// <summary>Switched off, no tap reaches the view.</summary>
    public bool blockRaycasts
    {
        get => m_CanvasGroup.BlocksRaycasts;
        set => m_CanvasGroup.BlocksRaycasts = value;
    }

    public void OnClickClose() => onClickClose.Call();

    public void OnClickInquiry() => onClickInquiry.Call();

    public void OnClickCacheClear() => onClickCacheClear.Call();
}
