using Kxplace;

namespace App.Network.Service.Map;

/// <summary>The tiles of places.</summary>
public sealed class GeomapPlace() : TileRequest<TileData>(NetworkConfig.GetGeoPlacesJpEndpoint(), NetworkConfig.GetGeoPlacesWorldEndpoint());
