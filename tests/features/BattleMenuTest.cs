/*
 * Sets up a bare fight for menu tests: the tables are loaded, the game's own screens are switched
 * off, and a scene of 1080 by 1920 with a drop area goes under the main root. Derived tests call
 * Make to put a menu prefab into that scene.
 */
using System.Numerics;
using Engine;
using Fwk.Graphics;

namespace Tests;

/// <summary>Base of tests that play with the menus of a fight, and drop what they hold where the opponent stands.</summary>
public abstract class BattleMenuTest : DialogTest
{
    protected BattleMenuTest()
    {
        MasterTables.Load(Host);
        GameObject.Find("Screens")!.SetActive(false);
        Scene = new GameObject("Fight", UIRoot.instance!.FindRoot(UIRoot.Main)!.Transform, isRect: true);
        ((RectTransform)Scene.Transform).SizeDelta = new Vector2(1080, 1920);
        GameObject area = new("Drop Area", Scene.Transform, isRect: true);
        area.AddComponent<Image>();
        ((RectTransform)area.Transform).SizeDelta = new Vector2(600, 600);
        ((RectTransform)area.Transform).AnchoredPosition = new Vector2(0, 300);
    }

    protected GameObject Scene { get; }

    protected T Make<T>(string name)
        where T : class
    {
        GameObject made = GameObject.Instantiate(Host.Content.Load<GameObject>($"Prefabs/UI/Battle/{name}")!, Scene.Transform);
        // Two steps pass before the caller can set handlers, so anything told in them goes
        // unheard.
        Step(2);
        return made.GetComponent<T>()!;
    }
}
