using Kxblock;

namespace App.Field.Cache;

/// <summary>The tiles of countries.</summary>
public sealed class CountryBlockCacheManager : AbstractCacheManager<CountryBlockCacheManager, TileData>;
