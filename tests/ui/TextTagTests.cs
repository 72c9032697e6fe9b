/*
 * Checks how bracketed tags in game texts are replaced by names, values, rich text and line
 * breaks. The constructor loads the master tables and creates the localize manager before the
 * text, and the tests pass strings through TextTag with that text as context. The text matters
 * because its width, font measure and rich text switch take part in the result. Tests about player
 * names first put a player into a GameWork through NamePlayer.
 */
using System;
using App.Network.Entity.Player;
using App.UI;
using App.UI.TextTagInternal;
using App.Work;
using Engine;
using Xunit;

namespace Tests;

public sealed class TextTagTests : EngineTest
{
    private readonly Text m_Text;

    public TextTagTests()
    {
        MasterTables.Load(Host);
        new GameObject("Texts").AddComponent<LocalizeManager>();
        m_Text = new GameObject("Text", null, isRect: true).AddComponent<Text>();
        // The width of 400 is the room that the tests of moved blocks calculate with.
        m_Text.RectTransform.SizeDelta = new(400, 200);
        m_Text.Align = Alignment.Left;
    }

    /// <summary>
    /// Unknown, malformed or nested tags stay as written. Conversions cut towards zero instead of
    /// rounding: 119 seconds give 1 minute, -90 give -1, 86399 give 0 days, and 1999 metres give
    /// 1.9. An unknown colour keeps its opening tag, while the closing tag is still converted.
    /// </summary>
    [Theory]
    [InlineData("", "")]
    [InlineData("まちめくり", "まちめくり")]
    [InlineData("[ITEM_NAME:310000001]を使った。", "傷薬を使った。")]
    [InlineData("[ITEM_\nNAME:310000001]", "傷薬")]
    [InlineData("[ITEM_NAME:[QUEST_VALUE:x]]", "[ITEM_NAME:[QUEST_VALUE:x]]")]
    [InlineData("[ITEM_NAME] [] ] [UNKNOWN:1] [", "[ITEM_NAME] [] ] [UNKNOWN:1] [")]
    [InlineData("[COLOR:INK]墨[/COLOR]", "<color=#24324Aff>墨</color>")]
    [InlineData("[COLOR:NONE]墨[/COLOR]", "[COLOR:NONE]墨</color>")]
    [InlineData("[SIZE:44]大[/SIZE] [SIZE:x]", "<size=44>大</size> [SIZE:x]")]
    [InlineData("[TIME_S2M:119] [TIME_S2M:-90] [TIME_S2H:7200] [TIME_S2D:86399]", "1 -1 2 0")]
    [InlineData("[LEN_M2KM:999] [LEN_M2KM:1000] [LEN_M2KM:1250] [LEN_M2KM:1999]", "999 1 1.2 1.9")]
    [InlineData("[ITEM_EFC_VAL_1:310000001] [ITEM_EFC_COF_1:310000001] [ITEM_EFC_PER_1:310000001] [ITEM_EFC_VAL_2:310000001]", "50 1 0 [ITEM_EFC_VAL_2:310000001]")]
    [InlineData("[WEAPON_ATK:330000001]", "8")]
    [InlineData("[SYSTEM_NAME:SYSTEM_BUTTON_YES]", "はい")]
    [InlineData("[SYSTEM_NAME:NOTHING]", "NO DATA")]
    public void TagsAreReplacedOrStayAsWritten(string text, string expected) => Assert.Equal(expected, TextTag.Replace(m_Text, text));

    /// <summary>
    /// A plain name leaves the switch off and a colour turns it on. The later text without tags
    /// must not turn it off again.
    /// </summary>
    [Fact]
    public void RichTextGoesOnWhenItIsNeededAndNeverOff()
    {
        m_Text.RichText = false;
        TextTag.Replace(m_Text, "[ITEM_NAME:310000001]");
        Assert.False(m_Text.RichText);
        TextTag.Replace(m_Text, "[COLOR:INK]墨[/COLOR]");
        TextTag.Replace(m_Text, "墨");
        Assert.True(m_Text.RichText);
    }

    [Fact]
    public void TagsThatGiveTagsAreReplacedTenLevelsDeep()
    {
        for (int i = 0; i < 12; i++)
        {
            // Declared inside the loop so that each handler captures its own text; a variable
            // outside would leave them all giving the last one.
            string next = $"[LEVEL_{i + 1}]";
            TextTag.RegisterApplicationTag($"LEVEL_{i}", (TextTagData _, out string text) =>
            {
                text = next;
                return true;
            });
        }

        string replaced = TextTag.Replace(m_Text, "[LEVEL_0]");
        // Registrations outlive a single Replace call, so they are taken back here. The last
        // assertion shows that LEVEL_0 is unknown again.
        for (int i = 0; i < 12; i++)
        {
            TextTag.UnregigsterApplicationTag($"LEVEL_{i}");
        }

        // Twelve levels are registered, so the chain stops at LEVEL_10 because of the depth limit
        // and not for want of a handler.
        Assert.Equal("[LEVEL_10]", replaced);
        Assert.Equal("[LEVEL_0]", TextTag.Replace(m_Text, "[LEVEL_0]"));
    }

    /// <summary>
    /// The names contain tags, break marks and stray brackets on purpose: inserted text must not be
    /// read as tags again, neither alone nor inside a centred block.
    /// </summary>
    [Theory]
    [InlineData("あおい")]
    [InlineData("[ITEM_NAME:310000001]")]
    [InlineData("a]b[RR]c[")]
    [InlineData("[PLAYER_NAME][PLAYER_NAME]")]
    public void APlayersNameShowsAsItWasTyped(string name)
    {
        NamePlayer(name);
        Assert.Equal($"{name}さん", TextTag.Replace(m_Text, "[PLAYER_NAME]さん"));
        Assert.Equal(name, TextTag.Replace(m_Text, "[CN][PLAYER_NAME][/CN]").Trim(' '));
    }

    [Fact]
    public void ANameThatLooksLikeRichTextIsShownNotObeyed()
    {
        NamePlayer("<size=99>");
        float typed = m_Text.Measure("x");
        // Obeyed as a tag, the name would add no letters of its own. Shown as typed, its nine
        // characters make the whole far wider than one x.
        Assert.True(m_Text.Measure(TextTag.Replace(m_Text, "[PLAYER_NAME]x")) > typed * 5);
    }

    [Fact]
    public void ValuesFillTheirPlacesAndBreakMarksGo()
    {
        // A null value leaves its tag standing. [RR] is dropped here while the lower-case [rr]
        // stays, although Replace breaks lines at both.
        Assert.Equal("a [VALUE:1] c a[rr]", TextTag.ReplaceValue("[VALUE:0] [VALUE:1] [RR][VALUE:2] [VALUE:0][rr]", "a", null, "c"));
    }

    [Theory]
    [InlineData("[CN]中[/CN]", 0.5f)]
    [InlineData("[RT]中[/RT]", 1)]
    public void BlocksAreMovedBySpaces(string text, float share)
    {
        string moved = TextTag.Replace(m_Text, $"左{text}[COLOR:INK]右[/COLOR]です");
        string[] lines = moved.Split('\n');
        Assert.Equal(["左", "中", "<color=#24324Aff>右</color>です"], Array.ConvertAll(lines, line => line.Trim(' ')));

        // The spare room is 400 less the letter. A centred block gets half of it as leading spaces
        // and a right-hand block all of it, give or take one space, since only whole spaces can be
        // inserted.
        float room = 400 - m_Text.Measure("中");
        float space = m_Text.Measure(" ");
        Assert.InRange((lines[1].Length - 1) * space, (room * share) - space, (room * share) + space);
    }

    [Theory]
    [InlineData(Alignment.Left)]
    [InlineData(Alignment.Center)]
    [InlineData(Alignment.Right)]
    public void ACentredBlockStandsInTheMiddleWhateverTheTextsOwnAlignment(Alignment alignment)
    {
        NamePlayer("[[中]]");
        m_Text.Align = alignment;
        m_Text.Content = TextTag.Replace(m_Text, "[CN][PLAYER_NAME][/CN]");
        TextLine line = m_Text.Lines[0];
        // The block starts after its padding, so the width of everything before the first bracket
        // is added to the line's left edge.
        float start = line.Left + m_Text.Measure(m_Text.Content.AsSpan(0, m_Text.Content.IndexOf('[')));
        Assert.Equal((400 - m_Text.Measure("[[中]]")) / 2, start, m_Text.Measure(" "));
    }

    [Fact]
    public void LongLinesBreakAtTheMarksWithinReach()
    {
        // Five letters fit, and the extra unit keeps rounding from pushing out the fifth.
        float width = m_Text.Measure("あいうえお");
        m_Text.RectTransform.SizeDelta = new(width + 1, 200);

        Assert.Equal("あい\nうえお\nかきくけ", TextTag.Replace(m_Text, "あい[RR]うえお[rr]かきくけ"));
        // The mark comes after six letters, out of reach, so the line breaks after the fifth
        // letter and the mark vanishes.
        Assert.Equal("あいうえお\nかきく", TextTag.Replace(m_Text, "あいうえおか[RR]きく"));
        Assert.Equal("あいう", TextTag.Replace(m_Text, "あい[RR]う"));
        // The break lands behind the opening colour tag, directly before the next visible letter.
        // The rest fits in one line, so the second mark just goes.
        Assert.Equal("あい<color=#24324Aff>\nうえ</color>おか", TextTag.Replace(m_Text, "あい[RR][COLOR:INK]うえ[/COLOR]お[RR]か"));

        // Never without a character, never through the middle of one.
        m_Text.RectTransform.SizeDelta = new(1, 200);
        // The middle letter takes two chars in a .NET string, which must stay together. The
        // leading mark makes no empty first line.
        Assert.Equal("あ\n𠮷\nう", TextTag.Replace(m_Text, "[RR]あ𠮷う"));
    }

    /// <summary>
    /// InitializeWork comes before ReflectPlayer, which hands over the name that [PLAYER_NAME] then
    /// shows.
    /// </summary>
    private static void NamePlayer(string name)
    {
        GameWork work = new GameObject("Work").AddComponent<GameWork>();
        work.InitializeWork();
        work.ReflectPlayer(new Player { name = name });
    }
}
