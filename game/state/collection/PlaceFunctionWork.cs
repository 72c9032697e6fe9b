using System.Collections.Generic;
using App.Data;

namespace App.Work;

/// <summary>A place that the player has raised, such as a shop, with what it can sell.</summary>
public sealed class PlaceFunctionWork
{
    public readonly int id;
    public readonly string name;
    public readonly CostType costType;

    private readonly Dictionary<int, ShopPlace> m_ShopPlaceDictionary = [];
    private int m_Exp;

    /// <summary>A place that the master data lack has no name and sells nothing.</summary>
    public PlaceFunctionWork(int id, int exp)
    {
        this.id = id;
        m_Exp = exp;
        BlockPlaceData? data = Database.instance?.GetBlockPlaceData(id);
        name = data is null ? string.Empty : WorkText.Get(data.nameTextId);
        costType = (CostType)(data?.costType ?? 0);
        foreach ((int key, ShopPlace shopPlace) in Database.instance?.shopPlaceDictionary ?? [])
        {
            if (shopPlace.placeFunction == id)
            {
                m_ShopPlaceDictionary.Add(key, shopPlace);
            }
        }
    }

    public int exp => m_Exp;

    public Dictionary<int, ShopPlace> shopPlaceDictionary => m_ShopPlaceDictionary;

    /// <summary>The place has gained experience that the player was not told of yet.</summary>
    public bool isUpdate { get; set; }

    public void SetExpIfLarger(int exp)
    {
        if (exp > m_Exp)
        {
            m_Exp = exp;
            isUpdate = true;
        }
    }
}
