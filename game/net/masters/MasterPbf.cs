using System;
using System.Globalization;
using App.Work;

namespace App.Network.Service.Masters;

/// <summary>One table of the master data, in the version that the game was told to use.</summary>
public sealed class MasterPbf : BaseRequest
{
    /// <param name="file">The table's, such as Skin.pbf.</param>
    public MasterPbf(string file)
    {
        baseUri = NetworkConfig.GetMasterPbfEndpoint();
        version = UserData.instance.masterDataVersion.ToString(CultureInfo.InvariantCulture);
        path = "/" + file;
    }

    /// <summary>Every failure opens a dialog, by which the player tries again.</summary>
    /// <param name="read">Makes a table of the file, beside the frames.</param>
    /// <param name="onSuccess">Gets the table.</param>
    public void Download<T>(Func<byte[], T> read, Action<T> onSuccess)
        where T : class
    {
        Clear();
        GetData(
            read,
            table =>
            {
                onSuccess(table);
                Done();
            },
            null,
            parallel: true);
    }
}
