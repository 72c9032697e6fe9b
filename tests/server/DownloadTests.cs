/*
 * Downloads what a client would fetch from the server and checks it against the manifest, the
 * content folder and the expected language. The versions in the addresses come from the server's
 * /meta answer, so the account is made and /meta is read before any versioned download. Fetch gets
 * raw bytes and fails on an error status, and Unpack turns a zipped bundle into paths and texts.
 */
using System;
using System.IO;
using System.IO.Compression;
using System.Linq;
using System.Net.Http;
using System.Text.Json.Nodes;
using App.Network;
using MasterData;
using Server.Downloads;
using Xunit;

namespace Tests.Servers;

public sealed class DownloadTests : ServerTest
{
    [Fact]
    public void WhatTheManifestListsIsThereAndWhole()
    {
        MakeAccount();
        string assets = $"{Server.Address}/assets/android/{Data("GET", "/meta")["assetBundleVersion"]}/";
        // The manifest is itself packed as a zip with a single entry, whose text is JSON.
        JsonNode[] bundles = [.. JsonNode.Parse(Unpack(Fetch(assets + "AssetBundles")).Single().Text)!["bundles"]!.AsArray()!];
        Assert.Contains(bundles, bundle => (string)bundle["name"]! == "prefabs/objects/monsters/200017001");
        Assert.Contains(bundles, bundle => (string)bundle["name"]! == "prefabs/effects/510100501");
        foreach (JsonNode bundle in bundles.Take(5))
        {
            byte[] content = Fetch(assets + bundle["name"]);
            // Hash and size describe the packed bytes as they are sent, not the text inside, so
            // they are compared before unpacking.
            Assert.Equal(((string)bundle["hash"]!, (long)bundle["size"]!), (Zip.HashOf(content), content.Length));
            (string path, string text) = Unpack(content).Single();
            // The entry's name in the zip is also its path below the content folder, which leads
            // to the source to compare with.
            Assert.Equal(File.ReadAllText(Path.Combine(Options.ContentFolder, path)), text);
        }
    }

    [Fact]
    public void TablesAndSoundsLieUnderTheirVersion()
    {
        MakeAccount();
        JsonNode versions = Data("GET", "/meta");
        // An empty body would parse as a valid message without records, so the records themselves
        // are checked.
        Assert.NotEmpty(ItemData.Parser.ParseFrom(Fetch($"{Server.Address}/master/{versions["masterDataVersion"]}/ItemData.pbf")).ItemDataRecord);
        Assert.NotEmpty(Fetch($"{Server.Address}/sounds/android/{versions["soundVersion"]}/config.cpk"));
        // Another version must not be answered. Reading Result wraps the failed request in an
        // AggregateException.
        Assert.Throws<AggregateException>(() => Fetch($"{Server.Address}/master/1/ItemData.pbf"));
    }

    [Fact]
    public void EveryPageOfTheGameIsThereInBothLanguages()
    {
        // The server address is static and shared with the game's code, so it is changed only
        // while the page addresses are built, then put back.
        string before = NetworkConfig.Server;
        NetworkConfig.Server = Server.Address;
        string[] pages =
        [
            NetworkConfig.GetPaintWebEndpoint(), NetworkConfig.GetContactEndpoint(), NetworkConfig.GetNewsEndpoint(), NetworkConfig.GetHelpEndpoint(),
            NetworkConfig.GetTermEndpoint(), NetworkConfig.GetPrivacyPolicyEndpoint(), NetworkConfig.GetLawEndpoint(), NetworkConfig.GetSettlementEndpoint(),
            NetworkConfig.GetStoreEndpoint(), .. Enum.GetValues<NetworkConfig.HelpType>().Select(NetworkConfig.GetHelpEndpoint),
        ];
        NetworkConfig.Server = before;
        using HttpClient browser = new();
        foreach (string language in new[] { "ja", "en" })
        {
            browser.DefaultRequestHeaders.AcceptLanguage.ParseAdd(language);
            Assert.All(pages, page => Assert.Contains($"lang=\"{language}\"", browser.GetStringAsync(page).Result));
            // Without clearing, the second round would send both languages.
            browser.DefaultRequestHeaders.AcceptLanguage.Clear();
        }
    }

    private static byte[] Fetch(string address)
    {
        using HttpClient client = new();
        return client.GetByteArrayAsync(address).Result;
    }

    private static (string Path, string Text)[] Unpack(byte[] zip)
    {
        using ZipArchive archive = new(new MemoryStream(zip));
        // The list is filled before the archive is closed, as its entries cannot be read
        // afterwards.
        return [.. archive.Entries.Select(entry => (entry.FullName, new StreamReader(entry.Open()).ReadToEnd()))];
    }
}
