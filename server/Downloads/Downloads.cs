using System;
using App.Network.Entity.Common;
using App.Network.Entity.Meta;

namespace Server.Downloads;

/// <summary>All that the game downloads at its start. Each kind has a version of its own, which follows from what is in it.</summary>
internal sealed class Downloads(LocalServerOptions options)
{
    private readonly Lazy<MasterFiles> m_Master = new(() => new MasterFiles(options.TablesFolder));
    private readonly Lazy<AssetBundles> m_Bundles = new(() => new AssetBundles(options.ContentFolder));
    private readonly Lazy<SoundArchives> m_Sounds = new(() => new SoundArchives(options.ContentFolder));

    public MasterFiles Master => m_Master.Value;

    public AssetBundles Bundles => m_Bundles.Value;

    public SoundArchives Sounds => m_Sounds.Value;

    public Versions Versions => new() { masterDataVersion = Master.Version, assetBundleVersion = Bundles.Version, soundVersion = Sounds.Version };

    /// <summary>The head of every answer.</summary>
    public Meta Meta => field ??= new Meta
    {
        status = 200,
        appVersion = "1.0.0",
        masterDataVersion = Master.Version.ToString(),
        assetBundleVersion = Bundles.Version,
        soundVersion = Sounds.Version,
    };
}
