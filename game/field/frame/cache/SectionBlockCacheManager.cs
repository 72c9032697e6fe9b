using Kxblock;

namespace App.Field.Cache;

/// <summary>The tiles of sections.</summary>
public sealed class SectionBlockCacheManager : AbstractCacheManager<SectionBlockCacheManager, TileData>;
