/*
 * Checks loading by path, giving content back, changing scenes and the choice between asset
 * bundles and content files. Callers register a callback, frames are stepped, and the results
 * gather in m_Got or a local list. Loaded content is counted per path, so the order and number of
 * Load and Unload calls matter. Bundles stands in for the bundle manager and records what it was
 * asked.
 */
using System;
using System.Collections.Generic;
using Engine;
using Fwk.Resource;
using Fwk.Scene;
using Xunit;

namespace Tests;

public sealed class ResourceTests : ContentTest
{
    private readonly List<GameObject?> m_Got = [];

    public ResourceTests()
    {
        Write("Kit.xml", "<kit/>");
        Write("Prefabs/UI/Box.xml", "<object/>");
        new GameObject("Loader").AddComponent<ResourceLoader>();
    }

    [Fact]
    public void CallersOfOnePathShareItAndEachGivesItBack()
    {
        Resource.Load<GameObject>("Prefabs/UI/Box", m_Got.Add);
        Resource.Load<GameObject>("Prefabs/UI/Box", m_Got.Add);
        Resource.Load<GameObject>("Prefabs/UI/Missing", m_Got.Add);
        // Asking for the wrong type gives null, but this caller is still counted for the path.
        Resource.Load<Texture>("Prefabs/UI/Box", texture => Assert.Null(texture));
        Assert.Empty(m_Got);

        Step(3);
        GameObject box = m_Got[0]!;
        Assert.Equal([box, box, null], m_Got);

        // Content that is already loaded also arrives on a later frame, so callers see the same
        // order in both cases.
        Resource.Load<GameObject>("Prefabs/UI/Box", m_Got.Add);
        Assert.Equal(3, m_Got.Count);
        Step();
        Assert.Same(box, m_Got[3]);

        ResourceLoader loader = ResourceLoader.instance!;
        // An object that was never loaded is ignored.
        Resource.Unload(new object());
        Resource.Unload(box);
        Resource.Unload(box);
        Resource.Unload(box);
        // Four loads named this path, one of them the texture request. Three were given back by
        // object, so this is the fourth and last, and the next call finds nothing to give back.
        Assert.True(loader.Unload("Prefabs/UI/Box"));
        Assert.False(loader.Unload("Prefabs/UI/Box"));
    }

    [Fact]
    public void ASceneTakesThePlaceOfThePresentOneOrJoinsIt()
    {
        Write("Scenes/Town.xml", "<scene><object name='Town'/></scene>");
        Write("Scenes/Fair.xml", "<scene><object name='Fair'/></scene>");
        SceneLoader loader = new GameObject("Scenes").AddComponent<SceneLoader>();
        // Loading a scene that is not additive clears the present one, and the loader itself has
        // to outlive that.
        Host.Scenes.KeepResident(loader.GameObject);
        List<string> told = [];
        loader.Load("Town", false, () => told.Add("Town"));
        // Asked for before Town has loaded, yet it joins Town instead of being lost, and Town
        // stays the active scene.
        loader.Load("Fair", true, () => told.Add("Fair"));
        Step(3);
        Assert.Equal(["Town", "Fair"], told);
        Assert.Equal(("Town", "Town", "Fair"), (Host.Scenes.Active.Name, GameObject.Find("Town")?.Name, GameObject.Find("Fair")?.Name));

        loader.Load("Fair", false, null);
        Step(3);
        Assert.Equal((null, "Fair"), (GameObject.Find("Town")?.Name, GameObject.Find("Fair")?.Name));
    }

    [Fact]
    public void WhatATemplateShowsStaysWhenTheLastCallerGivesItBack()
    {
        Write("Textures/Sky.svg", "<svg xmlns='http://www.w3.org/2000/svg' width='8' height='8'/>");
        Write("Textures/Sea.svg", "<svg xmlns='http://www.w3.org/2000/svg' width='8' height='8'/>");
        Write("Prefabs/Day.xml", "<object><Holder texture='Sky'/></object>");
        Holder day = GameObject.Instantiate(Load("Prefabs/Day")).GetComponent<Holder>()!;
        List<Texture?> got = [];
        // With true the loader gives the content back by itself once the callback has run.
        Resource.Load<Texture>("Textures/Sky", true, got.Add);
        Resource.Load<Texture>("Textures/Sea", true, got.Add);
        Step(3);

        // Only the first entry is really compared, as the second is matched with itself. Sky is
        // also shown by the template and survives; nothing else holds Sea, so it is destroyed.
        Assert.Equal([day.Texture, got[1]], got);
        Assert.False(day.Texture!.IsDestroyed);
        Assert.True(got[1]!.IsDestroyed);
    }

    [Fact]
    public void AFailingCallerDoesNotKeepTheOthersWaiting()
    {
        Resource.Load<GameObject>("Prefabs/UI/Box", true, _ => throw new InvalidOperationException("caller"));
        Resource.Load<GameObject>("Prefabs/UI/Box", true, m_Got.Add);
        Step(3);

        Assert.NotNull(Assert.Single(m_Got));
        Assert.Contains("caller", Assert.Single(Errors));
        // Both callers were given back, the failing one too, so no count is left.
        Assert.False(ResourceLoader.instance!.Unload("Prefabs/UI/Box"));
    }

    /// <summary>
    /// Bundle names are looked up in lower case, so the third bundle is never asked and the content
    /// file serves instead. A bundle of the full path is asked for the lower-case asset name, one
    /// of the folder for the name as written.
    /// </summary>
    [Theory]
    [InlineData("prefabs/ui/box", "prefabs/ui/box:box")]
    [InlineData("prefabs/ui", "prefabs/ui:Box")]
    [InlineData("Prefabs/UI/Box", null)]
    public void ABundleOfThePathComesBeforeOneOfItsFolder(string bundleName, string? asked)
    {
        Bundles bundles = new GameObject("Bundles").AddComponent<Bundles>();
        bundles.Name = bundleName;

        Resource.Load<GameObject>("Prefabs/UI/Box", true, m_Got.Add);
        Step(3);

        Assert.Equal(asked, bundles.Asked);
        Assert.Equal(asked is null ? null : bundleName, bundles.Unloaded);
        Assert.NotNull(Assert.Single(m_Got));
    }

    private sealed class Bundles : AssetBundleManager
    {
        public new string Name { get; set; } = "";

        public string? Asked { get; private set; }

        public string? Unloaded { get; private set; }

        public override bool IsExists(string assetBundleName) => assetBundleName == Name;

        public override void LoadAssetAsync<T>(string assetBundleName, string assetName, Action<T?> onFinish)
            where T : class
        {
            Asked = $"{assetBundleName}:{assetName}";
            // Answers within the call itself, and with null if T is not a GameObject.
            onFinish(GameObject.CreateTemplate(assetName, isRect: false) as T);
        }

        public override bool UnloadAssetBundle(string assetBundleName)
        {
            Unloaded = assetBundleName == Name ? assetBundleName : null;
            return Unloaded is not null;
        }
    }
}
