/*
 * Brings map tiles onto the scene layer by layer and takes them away again, each layer being set
 * up and torn down on its own. A Setup call looks in the layer's cache first and starts a request
 * only on a miss; either way the result ends in a HandOn step that builds the objects and offers
 * the data to the cache. The ids noted while building are what a later teardown gives back. The
 * block levels share BlockLayer and differ only in the delegates given to them, while the ground's
 * image is handled here because it has a delay and a texture to own.
 */
using System.Collections.Generic;
using App.Field.Cache;
using App.Field.Maps;
using App.Field.Networks;
using Engine;

namespace App.Field;

/// <summary>Holds one tile of each layer of the map: the ground's image, five levels of blocks, places. What it has brought it takes away again.</summary>
public sealed class MapLoader : Component, IBlock
{
    private readonly BlockLayer<CityBlockCacheManager> m_CityBlock;
    private readonly BlockLayer<SectionBlockCacheManager> m_SectionBlock;
    private readonly BlockLayer<MunicipalityBlockCacheManager> m_MunicipalityBlock;
    private readonly BlockLayer<PrefectureBlockCacheManager> m_PrefectureBlock;
    private readonly BlockLayer<CountryBlockCacheManager> m_CountryBlock;
    private readonly PlaceLayer m_Place;
    private readonly TileBlockConnector m_TileBlockConnector;
    /// <summary>
    /// Null until an image has been handed on, and again after teardown; cells chosen in the
    /// meantime are dropped, not remembered.
    /// </summary>
    private TileBlockRenderer? m_TileBlockRenderer;
    private List<string>? m_TileBlockIdList;

    public MapLoader()
    {
        // The static lambdas capture nothing and look the manager up at each call, so without a
        // manager the building step does nothing. This level alone needs a lambda for destroying
        // too, since its lattice goes along with its blocks.
        m_CityBlock = new(this, static (ref ids, tile, at) => CityBlockManager.instance?.Create(ref ids, tile, at), static (ref ids, at) =>
        {
            CityBlockManager.RemoveLatticeIfInstanceExists(at);
            CityBlockManager.DestroyIfInstanceExists(ref ids, at);
        });
        m_SectionBlock = new(
            this, static (ref ids, tile, at) => SectionBlockManager.instance?.Create(ref ids, tile, at), SectionBlockManager.DestroyIfInstanceExists);
        m_MunicipalityBlock = new(
            this, static (ref ids, tile, at) => MunicipalityBlockManager.instance?.Create(ref ids, tile, at), MunicipalityBlockManager.DestroyIfInstanceExists);
        m_PrefectureBlock = new(
            this, static (ref ids, tile, at) => PrefectureBlockManager.instance?.Create(ref ids, tile, at), PrefectureBlockManager.DestroyIfInstanceExists);
        m_CountryBlock = new(
            this, static (ref ids, tile, at) => CountryBlockManager.instance?.Create(ref ids, tile, at), CountryBlockManager.DestroyIfInstanceExists);
        m_Place = new(this);
        m_TileBlockConnector = new(this);
    }

    /// <summary>
    /// Reuse brings nothing back by itself: the Setup calls decide what is shown.
    /// </summary>
    public void Activate()
    {
    }

    /// <summary>
    /// Takes no tile away, so whoever gives the loader back must call the Teardown methods for
    /// that.
    /// </summary>
    public void Deactivate()
    {
    }

    /// <param name="isInDomesticArea">Which servers know the tile.</param>
    /// <param name="tileCoordAndZoomLevel">The tile.</param>
    /// <param name="fDelaySec">Seconds until it is asked for, unless it is there already.</param>
    public void SetupTileBlock(bool isInDomesticArea, TileCoord tileCoordAndZoomLevel, float fDelaySec)
    {
        if (TileTextureCacheManager.instance?.Find(tileCoordAndZoomLevel) is { } texture)
        {
            // A request for an earlier tile may still be pending, and its answer would replace
            // this image with the wrong one.
            m_TileBlockConnector.Disconnect();
            HandOn(texture, tileCoordAndZoomLevel);
        }
        else
        {
            // The lambda keeps the coordinate asked for, so the answer is built and cached under
            // that tile.
            m_TileBlockConnector.Initialize(isInDomesticArea, tileCoordAndZoomLevel, answer => HandOn(answer, tileCoordAndZoomLevel), fDelaySec);
        }
    }

    /// <summary>
    /// On a cache hit the blocks are built before this returns, otherwise when the answer comes.
    /// </summary>
    public void SetupCityBlock(bool isInDomesticArea, TileCoord tileCoord) => m_CityBlock.Setup(isInDomesticArea, tileCoord);

    public void SetupSectionBlock(bool isInDomesticArea, TileCoord tileCoord) => m_SectionBlock.Setup(isInDomesticArea, tileCoord);

    public void SetupMunicipalityBlock(bool isInDomesticArea, TileCoord tileCoord) => m_MunicipalityBlock.Setup(isInDomesticArea, tileCoord);

    public void SetupPrefectureBlock(bool isInDomesticArea, TileCoord tileCoord) => m_PrefectureBlock.Setup(isInDomesticArea, tileCoord);

    public void SetupCountryBlock(bool isInDomesticArea, TileCoord tileCoord) => m_CountryBlock.Setup(isInDomesticArea, tileCoord);

    public void SetupPlace(bool isInDomesticArea, TileCoord tileCoord) => m_Place.Setup(isInDomesticArea, tileCoord);

    /// <summary>True when that has taken an image away.</summary>
    public bool TeardownTileBlock()
    {
        // Comes first, so that a late answer can't build the image again after it was taken away.
        m_TileBlockConnector.Disconnect();
        m_TileBlockRenderer = null;
        return TileBlockManager.DestroyIfInstanceExists(ref m_TileBlockIdList);
    }

    /// <summary>Takes the signs of places with it, which stand on blocks.</summary>
    public void TeardownCityBlock(TileCoord tileCoord)
    {
        m_Place.TeardownIcons();
        m_CityBlock.Teardown(tileCoord);
    }

    /// <summary>
    /// The coordinate isn't compared with the one set up, so the caller must pass the same tile.
    /// </summary>
    public void TeardownSectionBlock(TileCoord tileCoord) => m_SectionBlock.Teardown(tileCoord);

    public void TeardownMunicipalityBlock(TileCoord tileCoord) => m_MunicipalityBlock.Teardown(tileCoord);

    public void TeardownPrefectureBlock(TileCoord tileCoord) => m_PrefectureBlock.Teardown(tileCoord);

    public void TeardownCountryBlock(TileCoord tileCoord) => m_CountryBlock.Teardown(tileCoord);

    public void TeardownPlace() => m_Place.Teardown();

    /// <summary>Chooses the cells of the ground's image that show.</summary>
    public void UpdateTileBlock(int bit) => m_TileBlockRenderer?.UpdateMeshIfChanged(bit);

    protected override void OnDestroy()
    {
        // The loader doesn't remember which tiles it holds, so None fills the coordinate below;
        // the id lists kept by the layers still go to their destroy delegates.
        TeardownTileBlock();
        TeardownCityBlock(TileCoord.None);
        TeardownSectionBlock(TileCoord.None);
        TeardownMunicipalityBlock(TileCoord.None);
        TeardownPrefectureBlock(TileCoord.None);
        TeardownCountryBlock(TileCoord.None);
    }

    private void HandOn(Texture? texture, TileCoord tileCoord)
    {
        // A null answer changes nothing here, whereas BlockLayer passes null on to its builder and
        // its cache.
        if (texture is not null && TileBlockManager.instance is { } manager)
        {
            manager.Create(ref m_TileBlockIdList, ref m_TileBlockRenderer, texture, tileCoord);
            TileTextureCacheManager.instance?.Cache(tileCoord, texture, true);
            // The texture lives on if the renderer shows it or the cache holds it. When the cache
            // has another copy for this tile and the renderer doesn't use this one, both
            // comparisons hold and nobody else here would release it.
            if (m_TileBlockRenderer?.texture != texture && TileTextureCacheManager.instance?.Find(tileCoord) != texture)
            {
                // Another loader was faster.
                texture.Destroy();
            }
        }
    }
}
