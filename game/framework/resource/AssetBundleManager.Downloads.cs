/*
 * Requests flow from a queue through a free connector into the tables of loading and loaded
 * bundles. Enqueue fills the queue, and OnLateUpdate hands its head to Download, which asks for
 * the manifest when the request has no bundle and for a hashed bundle otherwise. A bundle's file
 * goes on to Arrive, which opens it or, for a cache-only load, just ends the bookkeeping. Failures
 * end in Fail, which gives the owner an action that queues the same request again. The manifest
 * must have arrived before a bundle can be asked for, since its entry supplies the hash.
 */
using System;
using System.Globalization;
using System.IO;
using System.IO.Compression;
using System.Linq;
using App.Network.Entity.AssetBundle;
using Engine;
using Fwk.Core;
using Fwk.Network;
using Fwk.Serialization;

namespace Fwk.Resource;

// How bundles come. Whoever loads one waits until it is here: a failed download goes on waiting for its retry.
public partial class AssetBundleManager
{
    private static Manifest ReadManifest(byte[] zip)
    {
        using ZipArchive archive = new(new MemoryStream(zip));
        using StreamReader text = new(archive.GetEntry(Manifest.FileName)?.Open() ?? throw new InvalidDataException($"{Manifest.FileName} is missing."));
        return new Json<Manifest>().Deserialize(text.ReadToEnd()) ?? throw new InvalidDataException($"{Manifest.FileName} is empty.");
    }

    private void Enqueue(Request request)
    {
        m_RequestList.Add(request);
        // OnLateUpdate switches itself off once the queue is empty, so a new request has to wake
        // it.
        Enabled = true;
    }

    private void Download(Connector connector, Request request)
    {
        string url = m_BaseUrl + request.assetBundleName;
        if (request.bundle is { } bundle)
        {
            // Hexadecimal digits without a prefix: "ff" gives 255.
            UInt128 hash = UInt128.Parse(bundle.hash, NumberStyles.HexNumber, CultureInfo.InvariantCulture);
            connector.Connect(Connector.Method.AssetBundle, url, m_Headers, m_TimeoutTime, OnLoadFinish, OnLoadError, hash: hash);
        }
        else
        {
            connector.Connect(Connector.Method.Get, url, m_Headers, m_TimeoutTime, OnManifest, OnLoadError, read: ReadManifest);
        }

        void OnManifest(Connector answered)
        {
            // An HTTP error status sets this too, so the content is read only after a good answer.
            if (answered.webRequest!.error is not null)
            {
                OnLoadError(answered);
                return;
            }

            Manifest manifest = ((DownloadHandlerBuffer)answered.webRequest.downloadHandler).GetContent<Manifest>();
            // Set before the success callback, which may therefore load bundles at once. Two
            // entries of one name would throw here.
            m_AssetBundleManifest = manifest.bundles.ToDictionary(static listed => listed.name);
            m_OnSuccess.Call(request.assetBundleName);
        }

        void OnLoadFinish(Connector answered)
        {
            if (((DownloadHandlerAssetBundle)answered.webRequest!.downloadHandler).assetBundle is { } file)
            {
                Arrive(request, url, file);
            }
            else
            {
                OnLoadError(answered);
            }
        }

        void OnLoadError(Connector failed)
        {
            // FinalizeAssetBundle aborts the connectors on purpose, so that is neither logged nor
            // offered for retry.
            if (failed.error != Connector.Error.Abort)
            {
                Log.Error($"{url}: {failed.webRequest?.error ?? failed.error.ToString()}");
                Fail(request, url);
            }
        }
    }

    private void Arrive(Request request, string url, string file)
    {
        string name = request.assetBundleName;
        LoadingInfo loading = m_LoadingInfoDictionary[name];
        // Read only now, because a later load may have raised the flag while the download ran.
        if (!loading.loadFlag)
        {
            // It was only to be brought into the cache.
            m_LoadingInfoDictionary.Remove(name);
            ReleaseDependencies(name);
            m_OnSuccess.Call(name);
            return;
        }

        // The loading entry stays until the archive is open, so loads made meanwhile raise its
        // count instead of starting a second download.
        int pass = m_Pass;
        Operation<ContentArchive> opening = EngineHost.Current.Content.AddArchive(file, Path.ChangeExtension(file, null));
        opening.OnCompleted(() =>
        {
            if (pass != m_Pass)
            {
                // All was ended meanwhile.
                if (opening.Result is { } late)
                {
                    EngineHost.Current.Content.RemoveArchive(late);
                }
            }
            else if (opening.Result is { } archive)
            {
                m_LoadingInfoDictionary.Remove(name);
                // Loads and unloads made while loading carry over: three loads and one unload
                // leave 2 references.
                m_LoadedAssetBundleDictionary.Add(name, new LoadedAssetBundle(archive, loading.requestCount));
                StartOperations();
                m_OnSuccess.Call(name);
            }
            else
            {
                // Removed so that a retry doesn't meet the same unreadable file.
                File.Delete(file);
                Fail(request, url);
            }
        });
    }

    private void Fail(Request request, string url)
    {
        // A retry kept past FinalizeAssetBundle finds another pass and does nothing.
        int pass = m_Pass;
        m_OnFailure.Call(url, () =>
        {
            if (pass == m_Pass)
            {
                Enqueue(request);
            }
        });
    }

    /// <param name="assetBundleName">Follows the base address.</param>
    /// <param name="bundle">None for the manifest, which says of all others what they are.</param>
    private sealed record Request(string assetBundleName, Bundle? bundle);
}
