using System.Collections.Generic;
using Engine;

namespace App.Field;

/// <summary>An object for each tile, on which hangs what was made of it.</summary>
public sealed class TileParents
{
    private readonly Dictionary<TileCoord, Transform> m_Tiles = [];

    /// <param name="root">What all of them hang on.</param>
    /// <param name="tileCoord">The tile.</param>
    /// <param name="isNew">Whoever asks has to place it.</param>
    public Transform Get(Transform root, TileCoord tileCoord, out bool isNew)
    {
        isNew = !m_Tiles.TryGetValue(tileCoord, out Transform? tile);
        if (tile is null)
        {
            m_Tiles.Add(tileCoord, tile = new GameObject(tileCoord.ToString(), root).Transform);
        }

        return tile;
    }

    public void DestroyEmpty()
    {
        foreach ((TileCoord tileCoord, Transform tile) in m_Tiles)
        {
            if (tile.ChildCount == 0)
            {
                m_Tiles.Remove(tileCoord);
                tile.GameObject.Destroy();
            }
        }
    }

    public Dictionary<TileCoord, Transform>.Enumerator GetEnumerator() => m_Tiles.GetEnumerator();
}
