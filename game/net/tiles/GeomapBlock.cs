using Kxblock;

namespace App.Network.Service.Map;

/// <summary>The tiles of blocks.</summary>
public sealed class GeomapBlock() : TileRequest<TileData>(NetworkConfig.GetGeoBlocksJpEndpoint(), NetworkConfig.GetGeoBlocksWorldEndpoint());
