using System;
using System.Collections;
using Engine;
using Fwk.Core;
using Fwk.Graphics;
using Fwk.Scene;

namespace App.Sequence.Loading;

/// <summary>Says where the game ends for now.</summary>
public sealed class View : Component
{
    public Action? onClickBack { get; set; }

    public static IEnumerator Create(Action<View> onCreate) => ViewLoader.Create("Prefabs/Sequence/Loading/View", UIRoot.Main, onCreate);

    /// <summary>Leads back once, however often it is tapped.</summary>
    public void OnClickBack()
    {
        Action? back = onClickBack;
        onClickBack = null;
        back.Call();
    }
}
