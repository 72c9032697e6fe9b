using System;
using System.Collections;
using Engine;
using Fwk.Core;
using Fwk.Graphics;
using Fwk.Scene;

namespace App.Sequence.Unfinished;

/// <summary>Says which screen is still being built.</summary>
public sealed class View : Component
{
    [Authored] private Text m_TextName = null!;

    public Action? onClickBack { get; set; }

    public string screenName
    {
        set => m_TextName.Content = value;
    }

    public static IEnumerator Create(Action<View> onCreate) => ViewLoader.Create("Prefabs/Sequence/Unfinished/View", UIRoot.Main, onCreate);

    /// <summary>Leads back once, however often it is tapped.</summary>
    public void OnClickBack()
    {
        Action? back = onClickBack;
        onClickBack = null;
        back.Call();
    }
}
