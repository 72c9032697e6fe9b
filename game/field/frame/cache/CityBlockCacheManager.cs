using Kxblock;

namespace App.Field.Cache;

/// <summary>The tiles of city blocks.</summary>
public sealed class CityBlockCacheManager : AbstractCacheManager<CityBlockCacheManager, TileData>;
