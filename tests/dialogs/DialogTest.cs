using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using App.UI;
using Engine;
using Fwk.Graphics;
using Fwk.Scene;
using Xunit;

namespace Tests;

/// <summary>Base of tests that open dialogs over the running game, and hear what they answer.</summary>
public abstract class DialogTest : GameTest
{
    protected DialogTest()
    {
        StartGameWithoutScreen();

        // The dialogs are alone with the key.
        BackKey.instance!.Clear();
    }

    /// <summary>What the callbacks have told, in their order.</summary>
    protected List<string> Told { get; } = [];

    /// <summary>What lies over the screen, but for the map's own lines and what a finger drags.</summary>
    internal static IEnumerable<GameObject> OpenDialogs => ((string[])[UIRoot.System, UIRoot.Foreground])
        .SelectMany(root => UIRoot.instance!.FindRoot(root)!.GetComponentsInChildren<Transform>().Where(child => child.Parent?.Name == root))
        .Select(child => child.GameObject)
        .Where(dialog => dialog.GetComponent<AcquisitionLogManager>() is null && dialog.GetComponent<InformationLogManager>() is null && dialog.Name != "DragAndDropView DraggingLayer");

    /// <summary>A page where screens stand, which a touch anywhere reaches when nothing lies over it.</summary>
    protected static GameObject ShowPage()
    {
        GameObject page = new("Page", isRect: true);
        page.Transform.SetParent(UIRoot.instance!.FindRoot(UIRoot.Main)!.Transform, false);
        RectTransform rect = (RectTransform)page.Transform;
        (rect.AnchorMin, rect.AnchorMax, rect.SizeDelta) = (Vector2.Zero, Vector2.One, Vector2.Zero);
        page.AddComponent<Image>();
        page.AddComponent<Button>();
        return page;
    }

    protected Action Tell(string what) => () => Told.Add(what);

    /// <summary>Steps until nothing is open any more.</summary>
    protected void WaitUntilClosed()
    {
        for (int i = 0; i < 60 && OpenDialogs.Any(); i++)
        {
            Step();
        }

        Assert.Empty(OpenDialogs);
    }

    /// <summary>Nothing that is gone still waits for the back key, or holds it.</summary>
    protected void AssertBackKeyIsFree()
    {
        Assert.Equal((-1, -1), (BackKey.instance!.CalculateContentIndex(false), BackKey.instance.CalculateContentIndex(true)));
        int presses = 0;
        GameObject screen = new("Screen");
        BackKey.instance!.Push(screen, _ => presses++);
        Host.Hit(Key.Escape);
        Step();
        Assert.True(presses == 1, "The back key is locked.");
    }
}
