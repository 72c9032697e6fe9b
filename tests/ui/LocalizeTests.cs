using App.UI;
using Engine;
using Xunit;

namespace Tests;

public sealed class LocalizeTests : EngineTest
{
    [Theory]
    [InlineData("Japanese", "まちめくり")]
    [InlineData("English", "Machimekuri")]
    [InlineData("Klingon", "Machimekuri")]
    public void ALabelShowsItsTextInTheLanguageOfTheRun(string language, string name)
    {
        LocalizeManager texts = new GameObject("Texts").AddAuthored<LocalizeManager>(("m_Language", language));
        GameObject label = new("Label", isRect: true);
        Text text = label.AddComponent<Text>();
        Localize localize = label.AddAuthored<Localize>(("m_Id", "TITLE_GAME_NAME"));
        Assert.Equal("", text.Content);
        Step();
        Assert.Equal(name, text.Content);

        localize.Enabled = false;
        localize.id = "NO_SUCH_TEXT";
        Assert.Equal("NO DATA", text.Content);
        localize.id = "TITLE_GAME_NAME";
        texts.Setup("Japanese");
        Assert.Equal(name, text.Content);

        localize.Enabled = true;
        Assert.Equal("まちめくり", text.Content);
        texts.Setup("English");
        Assert.Equal("Machimekuri", text.Content);
        Assert.Equal("NO DATA", texts.GetServerText(1));
    }
}
