using System;
using Fwk.Core;

namespace App.UI;

/// <summary>Shows a web page inside the game. There are no pages yet: it closes at once.</summary>
public static class NoticeWindow
{
    public static void Show(string titleLocalizeId, string url, Action? onClickClose, Action? onClosed)
    {
        onClickClose.Call();
        onClosed.Call();
    }
}
