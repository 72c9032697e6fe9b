using Kxplace;

namespace App.Field.Cache;

/// <summary>The tiles of places.</summary>
public sealed class PlaceCacheManager : AbstractCacheManager<PlaceCacheManager, TileData>;
