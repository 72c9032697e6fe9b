using Fwk.Core;

namespace App.Field.Cache;

/// <summary>The ground's images. It keeps none yet.</summary>
public sealed class TileTextureCacheManager : SingletonBehaviour<TileTextureCacheManager>
{
    public void ReleaseAll()
    {
    }
}
