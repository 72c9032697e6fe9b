using System;
using System.Collections.Generic;
using Engine;
using Fwk.Core;
using Fwk.Graphics;
using Fwk.Resource;
using Fwk.Scene;

namespace App.UI;

/// <summary>How dialogs come from their templates, and how those without tweens go.</summary>
internal static class Dialogs
{
    private static readonly List<Component> s_Made = [];
    private static int s_Closings;

    /// <summary>Makes a dialog under a root of the interface and hands it over on a later frame.</summary>
    /// <param name="path">The template's.</param>
    /// <param name="rootName">One of <see cref="UIRoot"/>.</param>
    /// <param name="onLoad">Gets the new dialog.</param>
    /// <param name="onFail">Runs instead when there is no template.</param>
    /// <param name="hold">Given back when the template has come, or hasn't.</param>
    public static void Load<T>(string path, string rootName, Action<T> onLoad, Action? onFail = null, IDisposable? hold = null)
        where T : Component
    {
        int closings = s_Closings;
        Resource.Load<GameObject>(path, true, template =>
        {
            hold?.Dispose();
            if (Make<T>(template, rootName) is not { } dialog)
            {
                onFail.Call();
                return;
            }

            // Half set up it would be unseen, and keep all touches to itself.
            if (closings != s_Closings || !Guard.Call(onLoad, dialog, dialog))
            {
                dialog.GameObject.Destroy();
            }
        });
    }

    /// <summary>Makes a dialog of a template that is there already.</summary>
    public static T? Make<T>(GameObject? template, string rootName)
        where T : Component
    {
        T? dialog = Utilities.InstantiateUI<T>(template, rootName);
        s_Made.RemoveAll(static made => made.IsDestroyed);
        if (dialog is not null)
        {
            s_Made.Add(dialog);
        }

        return dialog;
    }

    /// <summary>The same as <see cref="Load"/>, and the back key does nothing until the dialog is there.</summary>
    public static void LoadHoldingBackKey<T>(string path, string rootName, Action<T> onLoad)
        where T : Component => Load(path, rootName, onLoad, hold: BackKey.Hold());

    /// <summary>Runs the action of a button and ends its dialog, whether the action fails or not.</summary>
    public static void Finish(Component dialog, Action? action)
    {
        if (dialog.IsNull())
        {
            return;
        }

        try
        {
            action.Call();
        }
        finally
        {
            dialog.GameObject.Destroy();
        }
    }

    /// <summary>Ends all dialogs, also those that are still loading, and none of their callbacks runs. The instruction closes by itself.</summary>
    public static void CloseAll()
    {
        s_Closings++;
        foreach (Component dialog in s_Made)
        {
            if (dialog is not GameInstruction && !dialog.IsDestroyed)
            {
                dialog.GameObject.Destroy();
            }
        }

        s_Made.Clear();
    }

    /// <summary>Destroys all dialogs of a class under the system's root at once; none of their callbacks runs.</summary>
    public static void ClearAll<T>()
        where T : Component
    {
        if (UIRoot.instance?.FindRoot(UIRoot.System) is not { } root)
        {
            return;
        }

        for (int i = root.Transform.ChildCount - 1; i >= 0; i--)
        {
            GameObject child = root.Transform.GetChild(i).GameObject;
            if (child.GetComponent<T>() is not null)
            {
                child.Destroy();
            }
        }
    }
}
