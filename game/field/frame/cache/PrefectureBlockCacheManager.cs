using Kxblock;

namespace App.Field.Cache;

/// <summary>The tiles of prefectures.</summary>
public sealed class PrefectureBlockCacheManager : AbstractCacheManager<PrefectureBlockCacheManager, TileData>;
