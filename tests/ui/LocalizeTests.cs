/*
 * Checks that a label shows the text of its id in the language of the run, with English for an
 * unknown language and "NO DATA" for an unknown id.
 */
using App.UI;
using Engine;
using Xunit;

namespace Tests;

public sealed class LocalizeTests : EngineTest
{
    [Theory]
    [InlineData("Japanese", "やめる")]
    [InlineData("English", "Cancel")]
    [InlineData("Klingon", "Cancel")]
    public void ALabelShowsItsTextInTheLanguageOfTheRun(string language, string word)
    {
        LocalizeManager texts = new GameObject("Texts").AddAuthored<LocalizeManager>(("m_Language", language));
        GameObject label = new("Label", isRect: true);
        Text text = label.AddComponent<Text>();
        Localize localize = label.AddAuthored<Localize>(("m_Id", "SYSTEM_BUTTON_CANCEL"));
        Assert.Equal("", text.Content);
        Step();
        Assert.Equal(word, text.Content);

        localize.Enabled = false;
        localize.id = "NO_SUCH_TEXT";
        Assert.Equal("NO DATA", text.Content);
        localize.id = "SYSTEM_BUTTON_CANCEL";
        texts.Setup("Japanese");
        // A disabled label still follows a new id but not a new language; in the Japanese case
        // both words are equal, so only the other cases show it.
        Assert.Equal(word, text.Content);

        localize.Enabled = true;
        Assert.Equal("やめる", text.Content);
        texts.Setup("English");
        Assert.Equal("Cancel", text.Content);
        Assert.Equal("NO DATA", texts.GetServerText(1));
    }
}
