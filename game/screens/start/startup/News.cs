using System;
using System.Linq;
using System.Security.Cryptography;
using System.Text;
using App.General;
using App.Network;
using App.UI;
using App.Work;
using Engine;

namespace App.Sequence.Startup;

/// <summary>The news page, which opens only when it says something else than what the player has read.</summary>
internal static class News
{
    /// <param name="screen">What waits for it.</param>
    /// <param name="onFinish">Runs when the page was closed, or has nothing new.</param>
    public static void Show(Component screen, Action onFinish)
    {
        string address = NetworkConfig.GetNewsEndpoint();
        PageLoader loader = new(RequestHeader.language, WebView.kUserAgent);
        Operation<WebPage> load = loader.Load(new Uri(address));
        load.OnCompleted(() =>
        {
            loader.Dispose();
            string news = load.Result is { } page ? Summarize(page) : "";
            if (screen.IsDestroyed)
            {
                return;
            }

            if (news.Length > 0 && news == UserData.instance.readNews)
            {
                onFinish();
                return;
            }

            NoticeWindow.Show("NOTICE_BOARD_CAPTION", address, () => OnRead(news, onFinish), null);
        });
    }

    private static void OnRead(string news, Action onFinish)
    {
        UserData.instance.readNews = news;
        UserData.instance.Save();
        onFinish();
    }

    private static string Summarize(WebPage page)
    {
        string text = string.Join('\n', page.Blocks.SelectMany(static block => block.Runs).Select(static run => run.Text));
        return System.Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(text)));
    }
}
