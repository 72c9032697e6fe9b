/*
 * Passes button clicks on to callbacks and gives its owner access to the texts and input fields.
 * The owner sets the callbacks first; each click method then does no more than call its own. No
 * state of models or motions is kept here: the owner reads the search text and folder when a click
 * arrives, and writes the names back to be shown.
 */
using System;
using Engine;
using Fwk.Core;

namespace App.Sequence.Viewer;

/// <summary>The buttons and texts with which one steps through models and their motions. What they mean its owner decides.</summary>
public sealed class SelecterBase : Component
{
    [Authored] private Text m_TextModelName = null!;
    [Authored] private InputField m_TextSearchName = null!;
    /// <summary>
    /// May be missing; SearchFailureFlag then does nothing.
    /// </summary>
    [Authored] private Text? m_SearchFailure;
    [Authored] private Text m_TextMotionName = null!;
    /// <summary>
    /// May be missing too: its text then reads as empty, writing to it is ignored, and it never
    /// counts as active.
    /// </summary>
    [Authored] private InputField? m_TextFileName;

    /// <summary>
    /// Holds a single handler, as do the others below: setting it again replaces the one before.
    /// Owners can set it but not read it.
    /// </summary>
    public Action? onNextClick { private get; set; }

    public Action? onNext2Click { private get; set; }

    public Action? onBackClick { private get; set; }

    public Action? onBack2Click { private get; set; }

    public Action? onEnterClick { private get; set; }

    public Action? onHideClick { private get; set; }

    public Action? onNextMotionClick { private get; set; }

    public Action? onBackMotionClick { private get; set; }

    public Action? onFileSelectClick { private get; set; }

    public Action? onAllModelClick { private get; set; }

    public string TextModelName { set => m_TextModelName.Content = value; }

    public string TextMotionName { set => m_TextMotionName.Content = value; }

    /// <summary>
    /// Read at the moment of the search, so the owner hears nothing of the typing itself.
    /// </summary>
    public string TextSearchName => m_TextSearchName.Value;

    public string TextFileName
    {
        get => m_TextFileName?.Value ?? "";
        set => m_TextFileName?.Value = value;
    }

    /// <summary>
    /// Looks at the field's own switch, not at its parents, so hiding the whole panel doesn't
    /// change the answer.
    /// </summary>
    public bool TextFileNameActive => m_TextFileName is { GameObject.ActiveSelf: true };

    public void OnNextClick() => onNextClick.Call();

    public void OnNext2Click() => onNext2Click.Call();

    public void OnBackClick() => onBackClick.Call();

    public void OnBack2Click() => onBack2Click.Call();

    public void OnEnterClick() => onEnterClick.Call();

    public void OnHideClick() => onHideClick.Call();

    public void OnNextMotionClick() => onNextMotionClick.Call();

    public void OnBackMotionClick() => onBackMotionClick.Call();

    public void OnFileSelectClick() => onFileSelectClick.Call();

    public void OnAllModelClick() => onAllModelClick.Call();

    /// <summary>Says that nothing was found, or says so no more.</summary>
    public void SearchFailureFlag(bool flag) => m_SearchFailure?.Enabled = flag;

    public void TextFileNameEnabled(bool flag) => m_TextFileName?.GameObject.SetActive(flag);
}
