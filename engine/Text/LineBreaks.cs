using System.Buffers;

namespace Engine;

/// <summary>Where a line of Japanese or English may end.</summary>
internal static class LineBreaks
{
    private static readonly SearchValues<char> s_NeverFirst = SearchValues.Create(
        "、。，．,.・:;：；?!？！ー～〜…‥)]}）］｝〕〉》」』】’”%％℃" + "ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ々ゝゞヽヾ");

    private static readonly SearchValues<char> s_NeverLast = SearchValues.Create("([{（［｛〔〈《「『【‘“#＃￥$");

    private static readonly SearchValues<char> s_EndsPhrase = SearchValues.Create("を、。，．：；？！…）］｝〕〉》」』】");

    /// <summary>Hiragana after which a word often goes on in kanji: お知らせ, 問い合わせ.</summary>
    private static readonly SearchValues<char> s_WithinWords = SearchValues.Create("おごいきぎしちびみりえけげせべめれ");

    /// <summary>Whether a new line may begin between two neighbouring characters.</summary>
    public static bool IsAllowed(int before, int after)
    {
        if (after == ' ' || Contains(s_NeverFirst, after) || Contains(s_NeverLast, before))
        {
            return false;
        }

        return before is ' ' or '-' or '\u3000' || IsWide(before) || IsWide(after);
    }

    /// <summary>Whether that also leaves the words on both sides whole. Japanese has no spaces: its words begin where kana turn into other signs.</summary>
    public static bool IsBetweenWords(int before, int after) =>
        before is ' ' or '-' or '\u3000' || Contains(s_EndsPhrase, before)
        || (IsHiragana(before) && !IsHiragana(after) && !Contains(s_WithinWords, before));

    /// <summary>Kana, kanji and their marks, which break anywhere and stand one size apart.</summary>
    public static bool IsWide(int character) => character is (>= 0x2E80 and < 0xD800) or (>= 0xF900 and < 0xFB00) or (>= 0xFE30 and < 0xFF61) or >= 0x20000;

    private static bool IsHiragana(int character) => character is >= 0x3041 and <= 0x309F;

    private static bool Contains(SearchValues<char> characters, int character) => character <= char.MaxValue && characters.Contains((char)character);
}
