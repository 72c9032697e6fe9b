using Kxblock;

namespace App.Field.Cache;

/// <summary>The tiles of municipalities.</summary>
public sealed class MunicipalityBlockCacheManager : AbstractCacheManager<MunicipalityBlockCacheManager, TileData>;
