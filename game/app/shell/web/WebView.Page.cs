/*
 * Builds a loaded page as objects in one scrolling column. Show passes the page to Write, which
 * empties the column, copies a template for each block and puts the form last; Fail goes to
 * WriteFailure, which leaves only a message and a retry button. Taps lead back into loading: links
 * through Follow, the form through Go, a retry through Open. What the player types lives only in
 * the handlers of the form's objects, so it goes with them.
 */
using System;
using System.Collections.Generic;
using System.Text;
using App.UI;
using Engine;

namespace App.General;

/// <content>What a page looks like: its paragraphs, one below the other.</content>
public sealed partial class WebView
{
    /// <summary>After it a bracket begins no rich-text tag.</summary>
    private const string Apart = "<\u200B";

    /// <summary>The room for what stands before an item, for each list around it.</summary>
    private const float Indent = 48;

    [Authored] private ScrollRect m_Scroll = null!;
    [Authored] private RectTransform m_Column = null!;
    [Authored] private Color m_LinkColor;
    [Authored] private GameObject m_Text = null!;
    [Authored] private GameObject m_Title = null!;
    [Authored] private GameObject m_Heading = null!;
    /// <summary>
    /// Needs children named "Mark" and "Text", the first with a Text component; Write looks them up
    /// by name.
    /// </summary>
    [Authored] private GameObject m_Item = null!;
    [Authored] private GameObject m_Line = null!;
    [Authored] private GameObject m_Field = null!;
    [Authored] private GameObject m_Send = null!;

    private void Clear()
    {
        // Counting down keeps the remaining indexes right even if a child leaves the column as it
        // is destroyed.
        for (int i = m_Column.ChildCount - 1; i >= 0; i--)
        {
            m_Column.GetChild(i).GameObject.Destroy();
        }
    }

    private void Write(WebPage page)
    {
        Clear();
        foreach (PageBlock block in page.Blocks)
        {
            Write(block);
        }

        if (page.Form is { } form)
        {
            Write(form);
        }

        // A swipe on the page before could otherwise carry the new one away from its top, which is
        // position 1.
        m_Scroll.StopMovement();
        m_Scroll.VerticalNormalizedPosition = 1;
    }

    private void WriteFailure()
    {
        Clear();
        // Copied because the handler runs later, when url may have changed or be null after Hide.
        string? address = url;
        WriteText(Add(m_Text), [new PageRun(Texts.Get("ERROR_GET_11003"))]);
        AddButton(Texts.Get("SYSTEM_BUTTON_RETRY"), () => Open(address!));
    }

    private void Write(PageBlock block)
    {
        GameObject made = Add(block.Kind switch
        {
            PageBlockKind.Title => m_Title,
            PageBlockKind.Heading => m_Heading,
            PageBlockKind.Item => m_Item,
            PageBlockKind.Line => m_Line,
            _ => m_Text,
        });
        if (block.Kind == PageBlockKind.Item)
        {
            Text mark = made.Transform.Find("Mark")!.GetComponent<Text>()!;
            mark.Content = block.Mark;
            made = made.Transform.Find("Text")!.GameObject;
            // What the mark gains in width the text loses, so the row stays as wide: depth 1
            // changes nothing, depth 3 moves 96 from text to mark.
            float deeper = (block.Depth - 1) * Indent;
            mark.RectTransform.SizeDelta += new System.Numerics.Vector2(deeper, 0);
            ((RectTransform)made.Transform).SizeDelta -= new System.Numerics.Vector2(deeper, 0);
        }

        WriteText(made, block.Runs);
    }

    private void WriteText(GameObject target, IReadOnlyList<PageRun> runs)
    {
        StringBuilder text = new();
        foreach (PageRun run in runs)
        {
            // Must come before the tags are added below, or these would be broken up too.
            string shown = run.Text.Replace("<", Apart, StringComparison.Ordinal);
            if (run.Link is { } link)
            {
                // Positions count in the finished string, with tags and inserted characters: after
                // a plain "See " the link starts at 4, at its colour tag.
                int start = text.Length;
                text.Append($"<color={m_LinkColor}>{shown}</color>");
                target.GetComponent<LinkedText>()?.Add(start, text.Length, () => Follow(link));
            }
            else
            {
                text.Append(run.IsStrong ? $"<b>{shown}</b>" : shown);
            }
        }

        if (target.GetComponent<Text>() is { } label)
        {
            label.Content = text.ToString();
        }
    }

    private void Write(PageForm form)
    {
        // Shared by the input listeners and the button, which thus sends the values as they are
        // when tapped. A field without a label isn't shown but is sent with its given value; of
        // two with the same name, the later value stands at first.
        Dictionary<string, string> values = [];
        foreach (PageField field in form.Fields)
        {
            values[field.Name] = field.Value;
            if (field.Label is not null)
            {
                GameObject made = Add(m_Field);
                made.Transform.Find("Label")!.GetComponent<Text>()!.Content = field.Label;
                InputField input = made.GetComponentInChildren<InputField>(true)!;
                input.IsSecret = field.IsSecret;
                input.Value = field.Value;
                input.OnValueChanged.AddListener(value => values[field.Name] = value);
            }
        }

        AddButton(form.Button, () => Go(form.Action, values));
    }

    /// <summary>It can be tapped once: whatever it leads to takes the place of the page, also a failure.</summary>
    private void AddButton(string label, Action onClick)
    {
        GameObject made = Add(m_Send);
        made.GetComponentInChildren<Text>(true)!.Content = label;
        Button button = made.GetComponentInChildren<Button>(true)!;
        button.OnClick.AddListener(() =>
        {
            button.Interactable = false;
            onClick();
        });
    }

    private GameObject Add(GameObject template) => GameObject.Instantiate(template, m_Column);
}
