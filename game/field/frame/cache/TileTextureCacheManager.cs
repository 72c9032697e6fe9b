using Engine;

namespace App.Field.Cache;

/// <summary>The ground's images. One that is still shown when it leaves belongs to who shows it.</summary>
public sealed class TileTextureCacheManager : AbstractCacheManager<TileTextureCacheManager, Texture>
{
    protected override void OnDropped(Texture obj) => obj.Destroy();
}
