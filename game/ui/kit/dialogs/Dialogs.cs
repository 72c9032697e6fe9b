using System;
using Engine;
using Fwk.Core;
using Fwk.Graphics;
using Fwk.Resource;
using Fwk.Scene;

namespace App.UI;

/// <summary>How dialogs come from their templates, and how those without tweens go.</summary>
internal static class Dialogs
{
    /// <summary>Makes a dialog under a root of the interface and hands it over on a later frame.</summary>
    /// <param name="path">The template's.</param>
    /// <param name="rootName">One of <see cref="UIRoot"/>.</param>
    /// <param name="onLoad">Gets the new dialog.</param>
    /// <param name="onFail">Runs instead when there is no template.</param>
    public static void Load<T>(string path, string rootName, Action<T> onLoad, Action? onFail = null)
        where T : Component =>
        Resource.Load<GameObject>(path, true, template =>
        {
            if (Utilities.InstantiateUI<T>(template, rootName) is { } dialog)
            {
                // Half set up it would be unseen, and keep all touches to itself.
                if (!Guard.Call(onLoad, dialog, dialog))
                {
                    dialog.GameObject.Destroy();
                }
            }
            else
            {
                onFail.Call();
            }
        });

    /// <summary>The same, and the back key does nothing until the dialog is there.</summary>
    public static void LoadHoldingBackKey<T>(string path, string rootName, Action<T> onLoad)
        where T : Component
    {
        IDisposable hold = BackKey.Hold();
        Load<T>(
            path,
            rootName,
            dialog =>
            {
                hold.Dispose();
                onLoad(dialog);
            },
            hold.Dispose);
    }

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
