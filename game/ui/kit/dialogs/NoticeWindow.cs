using System;
using Engine;

namespace App.UI;

/// <summary>Shows a web page under a title: news, contact, terms and the like.</summary>
public sealed class NoticeWindow : WebWindow<NoticeWindow>
{
    [Authored] private GameObject m_Background = null!;
    [Authored] private Localize m_LocalizeTitle = null!;

    /// <param name="titleLocalizeId">A client text; the template's own title when it is empty.</param>
    /// <param name="url">The page.</param>
    /// <param name="onClickClose">Runs at the press that closes the window.</param>
    /// <param name="onClosed">Runs when the window is gone.</param>
    /// <param name="block">Keeps touches from what lies behind.</param>
    public static void Show(string? titleLocalizeId, string url, Action? onClickClose, Action? onClosed, bool block = true) =>
        Load("Prefabs/UI/NoticeWindow", window => window.Setup(titleLocalizeId, url, onClickClose, onClosed, block));

    private void Setup(string? titleLocalizeId, string url, Action? onClickClose, Action? onClosed, bool block)
    {
        if (!string.IsNullOrEmpty(titleLocalizeId))
        {
            m_LocalizeTitle.id = titleLocalizeId;
        }

        m_Background.SetActive(block);
        Setup(url, onClickClose, onClosed);
    }
}
