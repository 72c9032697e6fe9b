using System.Collections.Generic;
using System.Text;
using Engine;

namespace App.UI.TextTagInternal;

/// <summary>
/// Finds the tags that stand for content and asks the replacer of each name for it. Works in buffers kept for the whole run, so a replacer never
/// calls back into it.
/// </summary>
public static partial class ApplicationTag
{
    /// <summary>Tags that come out of tags are replaced up to this depth.</summary>
    private const int LIMIT_REPLACE_NESTED_TAG_COUNT = 10;

    private static readonly StringBuilder?[] m_TemporarySBArray = new StringBuilder?[LIMIT_REPLACE_NESTED_TAG_COUNT];
    private static readonly Stack<int>?[] m_TemporaryStackArray = new Stack<int>?[LIMIT_REPLACE_NESTED_TAG_COUNT];
    private static bool m_IsRequisiteRichText;

    /// <summary>Gives the replacement of a tag; false leaves the tag in the text.</summary>
    public delegate bool tagReplacer(TextTagData data, out string replacedText);

    /// <summary>Replaces the tags and turns the component's rich text on when a replacement needs it.</summary>
    public static string Replace(string inputText, Text? textComponent)
    {
        if (string.IsNullOrEmpty(inputText))
        {
            return inputText;
        }

        m_IsRequisiteRichText = false;
        string replaced = SearchAndReplaceTags(inputText, 0);
        if (m_IsRequisiteRichText && !textComponent.IsNull())
        {
            textComponent.RichText = true;
        }

        return replaced;
    }

    public static void Register(string tagName, tagReplacer onReplace) => m_ApplicationTextTags[tagName] = onReplace;

    public static void Unregigster(string tagName) => m_ApplicationTextTags.Remove(tagName);

    private static string SearchAndReplaceTags(string text, int depth)
    {
        int i = text.IndexOf('[');
        if (i < 0 || depth >= LIMIT_REPLACE_NESTED_TAG_COUNT)
        {
            return text;
        }

        StringBuilder builder = (m_TemporarySBArray[depth] ??= new StringBuilder(128)).Clear().Append(text);
        Stack<int> starts = m_TemporaryStackArray[depth] ??= new Stack<int>(8);
        starts.Clear();
        for (; i < builder.Length; i++)
        {
            if (builder[i] == '[')
            {
                starts.Push(i);
            }
            else if (builder[i] == ']' && starts.TryPop(out int start)
                && TryReplaceTag(new TextTagData(start, i, builder.ToString(start + 1, i - start - 1)), depth, out string replacement))
            {
                builder.Remove(start, i - start + 1).Insert(start, replacement);
                i = start + replacement.Length - 1;
            }
        }

        return builder.ToString();
    }

    private static bool TryReplaceTag(TextTagData tag, int depth, out string replacement)
    {
        replacement = "";
        if (!m_ApplicationTextTags.TryGetValue(tag.name, out tagReplacer? replacer) || replacer is null || !replacer(tag, out string replaced))
        {
            return false;
        }

        replacement = SearchAndReplaceTags(replaced, depth + 1);
        return true;
    }
}
