using App.UI;
using App.Work;
using Engine;
using Xunit;

namespace Tests;

public sealed class NewsTests : ServedGameTest
{
    [Fact]
    public void TheyOpenOnceForEachPlayer()
    {
        StartGame();
        StepToMap();
        Assert.True(IsOpenedByStart());
        Assert.False(IsOpenedByStart());
        UserData.instance.readNews = "older ones";
        UserData.instance.Save();
        Assert.True(IsOpenedByStart());
        Assert.Empty(Errors);
    }

    private bool IsOpenedByStart()
    {
        Restart();
        StartGame();
        bool isOpened = false;
        StepUntil(() =>
        {
            if (Screen is "Title" or "Startup")
            {
                isOpened |= GameObject.Find(nameof(NoticeWindow)) is not null;
                StartPlayer.Touch(Host);
            }

            return Screen == "Home";
        });
        return isOpened;
    }
}
