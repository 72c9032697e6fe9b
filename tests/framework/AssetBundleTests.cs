/*
 * Runs the download, cache, variants, scenes and release of asset bundles against a local server
 * that answers from a BundleShelf. The constructor adds the manager and the loader and shelves a
 * lamp that needs a bulb, and a shadow that the game also ships. A test shelves what else it needs
 * before Initialize, because the manifest fetched there lists only what is on the shelf by then.
 * Loads then go through Resource, Bundles or Bootstrap, and frames are stepped until the callbacks
 * have filled m_Got, m_Arrived or m_Retry.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using App.General;
using Engine;
using Fwk.Network;
using Fwk.Resource;
using Xunit;

namespace Tests;

public sealed class AssetBundleTests : NetworkTest
{
    private readonly BundleShelf m_Shelf = new();
    private readonly List<string> m_Arrived = [];
    private readonly List<GameObject?> m_Got = [];
    /// <summary>
    /// Set when a download fails. Null means that no failure has been told since the last retry.
    /// </summary>
    private Action? m_Retry;

    public AssetBundleTests()
    {
        Server.Respond = m_Shelf.Respond;

        // Where the other connectors are: late answers get time to come.
        ConnectionManager.instance!.GameObject.AddComponent<AssetBundleManager>();
        new GameObject("Loader").AddComponent<ResourceLoader>();
        // The last argument makes the bulb a dependency, so whoever loads the lamp also causes the
        // bulb's download.
        m_Shelf.Add("prefabs/new/lamp", "Prefabs/New/Lamp.xml", "<object layer='Prop'/>", "prefabs/new/bulb");
        m_Shelf.Add("prefabs/new/bulb", "Prefabs/New/Bulb.xml", "<object/>");
        m_Shelf.Add("prefabs/effects/shadow", "Prefabs/Effects/Shadow.xml", "<object layer='Prop'/>");
    }

    private static AssetBundleManager Bundles => AssetBundleManager.instance!;

    [Fact]
    public void AllWhoWantABundleShareItsDownload()
    {
        Initialize();
        for (int i = 0; i < 3; i++)
        {
            Resource.Load<GameObject>("Prefabs/New/Lamp", m_Got.Add);
        }

        StepUntil(() => m_Got.Count == 3);
        // All three callbacks must get the very same object, so only one is left after Distinct.
        Assert.Equal("Lamp", Assert.Single(m_Got.Distinct())!.Name);
        Assert.Equal(["AssetBundles", "prefabs/new/bulb", "prefabs/new/lamp"], m_Arrived.Order(StringComparer.Ordinal));
        // One request each for the manifest, the bulb and the lamp, though three asked.
        Assert.Equal(3, Server.Requests.Length);

        // Each load counts as one user and each call gives one back. Only the third, which
        // releases the last, returns true; the fourth finds nothing.
        Assert.Equal([false, false, true, false], Enumerable.Range(0, 4).Select(_ => Bundles.UnloadAssetBundle("prefabs/new/lamp")));
    }

    [Fact]
    public void ABundleCanBeTakenFromAllWhoUseIt()
    {
        Initialize();
        Resource.Load<GameObject>("Prefabs/New/Lamp", m_Got.Add);
        Resource.Load<GameObject>("Prefabs/New/Lamp", m_Got.Add);
        StepUntil(() => m_Got.Count == 2);

        Bundles.UnloadForceAssetBundle("prefabs/new/lamp");
        // The two users are ignored, and the bulb goes too, since only the lamp needed it.
        Assert.Equal((false, false), (Host.Content.Contains<GameObject>("Prefabs/New/Lamp"), Host.Content.Contains<GameObject>("Prefabs/New/Bulb")));
        Assert.False(Bundles.UnloadAssetBundle("prefabs/new/lamp"));
    }

    /// <summary>
    /// The order of the wanted kinds decides. For "uhd sd hd" there is no uhd, so sd comes although
    /// hd is on the shelf; with no match the bundle asked for comes itself.
    /// </summary>
    [Theory]
    [InlineData("", "street.sd")]
    [InlineData("hd sd", "street.hd")]
    [InlineData("uhd sd hd", "street.sd")]
    public void OfSeveralKindsTheBestWantedOneComes(string wanted, string came)
    {
        m_Shelf.Add("street.sd", "Prefabs/Street.xml", "<object name='Coarse'/>");
        m_Shelf.Add("street.hd", "Prefabs/Street.xml", "<object name='Fine'/>");
        Bundles.variants = wanted.Split(' ');
        Initialize();
        Bundles.LoadAssetAsync<GameObject>("street.sd", "Street", m_Got.Add);
        StepUntil(() => m_Got.Count == 1);
        Assert.Equal(["AssetBundles", came], m_Arrived);
        // Given back under the name that was asked for, even if another kind came in its place.
        Assert.True(Bundles.UnloadAssetBundle("street.sd"));
    }

    [Fact]
    public void TheEndTakesAllBundlesAlsoWhenOtherKindsAreWantedByThen()
    {
        m_Shelf.Add("street.sd", "Prefabs/Street.xml", "<object name='Coarse'/>");
        m_Shelf.Add("street.hd", "Prefabs/Street.xml", "<object name='Fine'/>");
        Initialize();
        Bundles.LoadAssetAsync<GameObject>("street.sd", "Street", m_Got.Add);
        StepUntil(() => m_Got.Count == 1);
        // From here on "street.sd" would lead to "street.hd", which was never loaded. The end must
        // therefore release what is really there and not look names up again.
        Bundles.variants = ["hd"];
        Bundles.FinalizeAssetBundle();
        Assert.False(Host.Content.Contains<GameObject>("Prefabs/Street"));
    }

    [Fact]
    public void ABundleCanHaveAScene()
    {
        m_Shelf.Add("yard.scene", "Scenes/Yard.xml", "<scene><object name='Yard'/></scene>");
        Initialize();
        bool isThere = false;
        Bundles.LoadLevelAsync("yard.scene", "Yard", true, () => isThere = GameObject.Find("Yard") is not null && !Bundles.IsDestroyed);
        StepUntil(() => isThere);
    }

    [Fact]
    public void TheBundleOfASceneIsGivenBackAlsoWhenItsCallerFails()
    {
        m_Shelf.Add("yard.scene", "Scenes/Yard.xml", "<scene><object name='Yard'/></scene>");
        Initialize();
        bool isThere = false;
        Bootstrap.LoadLevel_Application("Yard", true, () =>
        {
            // Noted before the throw, as the test can only tell by this that the callback has run.
            isThere = GameObject.Find("Yard") is not null;
            throw new InvalidOperationException();
        });
        StepUntil(() => isThere);
        // A scene's content is kept as an array of objects, so it has to be looked up by that
        // type.
        Assert.False(Host.Content.Contains<GameObject[]>("Scenes/Yard"));
    }

    [Fact]
    public void WhoeverWaitsForAScenesBundleGoesOnWhenAllEnds()
    {
        m_Shelf.Add("yard.scene", "Scenes/Yard.xml", "<scene><object name='Yard'/></scene>");
        Initialize();
        bool isOver = false;
        Bootstrap.LoadLevel_Application("Yard", true, () => isOver = true);
        Step();
        Assert.False(isOver);
        // The callback must run within this call, as no frame follows before the check.
        Bundles.FinalizeAssetBundle();
        Assert.True(isOver);
    }

    [Fact]
    public void ABundleStandsBeforeWhatTheGameShipsUntilItIsGivenBack()
    {
        // The layer tells the two apart: the bundle's shadow has 'Prop', the shipped one another.
        int shipped = Host.Content.Load<GameObject>("Prefabs/Effects/Shadow")!.Layer;
        Initialize();
        Resource.Load<GameObject>("Prefabs/Effects/Shadow", m_Got.Add);
        StepUntil(() => m_Got.Count == 1);
        Assert.NotEqual(shipped, m_Got[0]!.Layer);

        Resource.Unload(m_Got[0]);
        Step();
        Assert.Equal(shipped, Host.Content.Load<GameObject>("Prefabs/Effects/Shadow")!.Layer);
        Assert.Empty(Errors);
    }

    [Fact]
    public void EachIsFetchedOnceAndADamagedOneAgain()
    {
        Initialize();
        Fetch("prefabs/new/bulb");
        Restart();
        // Read after the restart, because Initialize asks for the manifest again and would
        // otherwise be counted.
        int asked = Server.Requests.Length;
        Fetch("prefabs/new/bulb");
        Assert.Equal(asked, Server.Requests.Length);

        // Just the bulb is kept here; the manifest isn't stored in this folder.
        string kept = Assert.Single(Directory.GetFiles(Path.Combine(Host.Options.CacheFolder, "Bundles")));
        File.WriteAllText(kept, "damaged");
        Restart();
        asked = Server.Requests.Length;
        Fetch("prefabs/new/bulb");
        Assert.Equal(asked + 1, Server.Requests.Length);
    }

    /// <summary>
    /// A good status isn't enough: an answer of 200 whose body is no bundle must fail like a 500.
    /// </summary>
    [Theory]
    [InlineData(500, "")]
    [InlineData(200, "something else")]
    public void AFailedDownloadWaitsForItsRetry(int status, string body)
    {
        // The shelf sends each fault only once, so the retry gets the real answer.
        m_Shelf.Faults["AssetBundles"] = new Answer(status, body);
        m_Shelf.Faults["prefabs/new/lamp"] = new Answer(status, body);
        // Initialize can't be used here, as it would wait for an end that only the retry brings.
        Bundles.InitializeAssetBundle(Server.Address + "/v1", "AssetBundles", null, m_Arrived.Add, (_, retry) => m_Retry = retry);
        Retry();
        StepUntil(() => Bundles.isInitialized);

        Resource.Load<GameObject>("Prefabs/New/Lamp", m_Got.Add);
        Retry();
        StepUntil(() => m_Got.Count == 1);
        Assert.NotNull(m_Got[0]);
    }

    /// <param name="isBulbHere">The bundle that the lamp needs has come already, and is gone again.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhatIsOnItsWayIntoTheCacheCanBeAskedForInEarnest(bool isBulbHere)
    {
        Initialize();
        m_Shelf.Faults["prefabs/new/lamp"] = new Answer(500, "");
        Bundles.LoadAssetBundle("prefabs/new/lamp", false);
        // The lamp has failed by now. In the second case the bulb has also arrived, so the later
        // load can't count on its download still being under way.
        StepUntil(() => m_Retry is not null && (!isBulbHere || m_Arrived.Contains("prefabs/new/bulb")));

        // Joins the failed download, which was meant for the cache only. The one retry must now
        // also deliver the object.
        Resource.Load<GameObject>("Prefabs/New/Lamp", m_Got.Add);
        Retry();
        StepUntil(() => m_Got.Count == 1);
        Assert.NotNull(m_Got[0]);
        Assert.NotNull(Host.Content.Load<GameObject>("Prefabs/New/Bulb"));
    }

    [Fact]
    public void NoFileOfABundleLiesOutsideTheCache()
    {
        // The entry's path climbs two folders up. Unpacking must refuse it, which is reported like
        // a failed download.
        m_Shelf.Add("prefabs/bad", "../../Bad.xml", "<object/>");
        Initialize();
        Resource.Load<GameObject>("Prefabs/Bad", m_Got.Add);
        StepUntil(() => m_Retry is not null);
        Assert.Empty(Directory.GetFiles(Path.GetDirectoryName(DataFolder)!, "Bad.xml", SearchOption.AllDirectories));
    }

    [Fact]
    public void WhatWasAskedForBeforeTheEndComesToNobody()
    {
        Initialize();
        Resource.Load<GameObject>("Prefabs/New/Lamp", m_Got.Add);
        // One frame, so that the download is under way but not finished when all ends.
        Step();
        Bundles.FinalizeAssetBundle();
        Assert.False(Bundles.IsExists("prefabs/new/lamp"));

        Initialize();
        Fetch("prefabs/new/lamp");
        // The same bundle has come again, but the callback from before the end must not be served
        // by it.
        Assert.Empty(m_Got);
        Assert.Null(m_Retry);
    }

    /// <summary>
    /// Hides the inherited method of this name. Ending drops what is in memory, while the files in
    /// the cache folder stay.
    /// </summary>
    private new void Restart()
    {
        Bundles.FinalizeAssetBundle();
        Initialize();
    }

    private void Initialize()
    {
        Bundles.InitializeAssetBundle(Server.Address + "/v1", "AssetBundles", null, m_Arrived.Add, (_, retry) => m_Retry = retry);
        StepUntil(() => Bundles.isInitialized);
    }

    private void Fetch(string name)
    {
        // The name may still be listed from an earlier fetch, and the wait below would then end at
        // once.
        m_Arrived.Clear();
        Bundles.LoadAssetBundle(name, false);
        StepUntil(() => m_Arrived.Contains(name));
    }

    private void Retry()
    {
        StepUntil(() => m_Retry is not null);
        Action retry = m_Retry!;
        // Cleared before the call, so that a failure told during the retry isn't wiped out.
        m_Retry = null;
        retry();
    }
}
