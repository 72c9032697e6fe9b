namespace App.Field.Maps;

/// <summary>Base of those whose lands have broad edges, which a new player's first look at the world leaves out.</summary>
/// <inheritdoc cref="AreaBlockManager{TManager, TBlock, TBuilder}"/>
public abstract class CountryEdgeBlockManager<TManager, TBlock, TBuilder> : AreaBlockManager<TManager, TBlock, TBuilder>
    where TManager : CountryEdgeBlockManager<TManager, TBlock, TBuilder>
    where TBlock : AreaBlock, new()
    where TBuilder : AreaBlockBuilder
{
    private bool m_GroundAndEdgeVisible;
    private bool m_CountryEdgeVisible = true;

    public virtual void SetVisible(bool groundAndEdgeVisible)
    {
        m_GroundAndEdgeVisible = groundAndEdgeVisible;
        SetVisibleOfGroundAndEdge(m_GroundAndEdgeVisible, m_GroundAndEdgeVisible && m_CountryEdgeVisible);
    }

    public void SetCountryEdgeVisible(bool value)
    {
        m_CountryEdgeVisible = value;
        SetVisible(m_GroundAndEdgeVisible);
    }
}
