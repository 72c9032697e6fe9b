using System;

namespace Fwk.Network;

/// <summary>Gets a bundle into the <see cref="BundleCache"/>, or finds it there.</summary>
public sealed class DownloadHandlerAssetBundle(UInt128 hash) : DownloadHandler
{
    /// <summary>The bundle's file, a zip; nothing when it hasn't come whole.</summary>
    public string? assetBundle { get; private set; }

    internal override void ReceiveData(byte[] data, int length) => throw new NotSupportedException($"{hash}");
}
