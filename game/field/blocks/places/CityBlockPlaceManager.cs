using System.Collections.Generic;
using Engine;
using Fwk.Core;
using Fwk.Math;

namespace App.Field;

/// <summary>
/// Brings places together with the city blocks that they stand on. The map tells of places, the player's state of a block says which one is its,
/// and either may come first.
/// </summary>
public sealed class CityBlockPlaceManager : SingletonBehaviour<CityBlockPlaceManager>
{
    private const int Capacity = 256;

    /// <summary>A block and its place are both there: the block's id, the place, and whether it shows with an effect.</summary>
    [Authored] private Event<string, PlaceWork, bool> m_OnActivation = new();

    /// <summary>The place of this id goes with its block.</summary>
    [Authored] private Event<string> m_OnDeactivation = new();

    private readonly Dictionary<string, PlaceWork> m_PlaceWorkDictionary = new(Capacity);

    /// <summary>Blocks that wait for a place, by its id.</summary>
    private readonly Dictionary<string, string> m_ReservationDictionary = new(Capacity);

    private readonly Dictionary<string, string> m_CityBlockUniqId2PlaceUniqIdDictionary = new(Capacity);

    public void AddPlace(string placeUniqId, string name, int functionId, Vector2d location)
    {
        if (!m_PlaceWorkDictionary.TryGetValue(placeUniqId, out PlaceWork? place))
        {
            m_PlaceWorkDictionary.Add(placeUniqId, place = new PlaceWork(placeUniqId, name, functionId, location));
        }

        if (m_ReservationDictionary.Remove(placeUniqId, out string? cityBlockUniqId))
        {
            m_OnActivation.Invoke(cityBlockUniqId, place, false);
        }
    }

    /// <summary>Drops a place for good, and what shows it. The map may tell of it again.</summary>
    public void RemovePlace(string placeUniqId)
    {
        if (m_PlaceWorkDictionary.Remove(placeUniqId))
        {
            m_OnDeactivation.Invoke(placeUniqId);
        }
    }

    public PlaceWork? GetPlaceWork(string placeUniqId) => m_PlaceWorkDictionary.GetValueOrDefault(placeUniqId);

    /// <summary>A block's state names its place. Each time it does, the place takes on how the block is now.</summary>
    /// <param name="cityBlockUniqId">The block.</param>
    /// <param name="placeUniqId">The place.</param>
    /// <param name="withEffect">It has just opened.</param>
    public void AddCityBlock(string cityBlockUniqId, string placeUniqId, bool withEffect)
    {
        m_CityBlockUniqId2PlaceUniqIdDictionary.TryAdd(cityBlockUniqId, placeUniqId);
        if (m_PlaceWorkDictionary.TryGetValue(placeUniqId, out PlaceWork? place))
        {
            m_OnActivation.Invoke(cityBlockUniqId, place, withEffect);
        }
        else
        {
            m_ReservationDictionary.TryAdd(placeUniqId, cityBlockUniqId);
        }
    }

    /// <summary>The block has another shape now: its place takes that on.</summary>
    public void UpdateCityBlock(string cityBlockUniqId)
    {
        if (m_CityBlockUniqId2PlaceUniqIdDictionary.TryGetValue(cityBlockUniqId, out string? placeUniqId)
            && m_PlaceWorkDictionary.TryGetValue(placeUniqId, out PlaceWork? place))
        {
            m_OnActivation.Invoke(cityBlockUniqId, place, false);
        }
    }

    /// <summary>The block is gone, and what stood on it. The place stays known: the block may come back before the map tells of it again.</summary>
    public void RemoveCityBlock(string cityBlockUniqId)
    {
        if (!m_CityBlockUniqId2PlaceUniqIdDictionary.Remove(cityBlockUniqId, out string? placeUniqId))
        {
            return;
        }

        if (m_ReservationDictionary.TryGetValue(placeUniqId, out string? waiting) && waiting == cityBlockUniqId)
        {
            m_ReservationDictionary.Remove(placeUniqId);
        }

        if (m_PlaceWorkDictionary.ContainsKey(placeUniqId))
        {
            m_OnDeactivation.Invoke(placeUniqId);
        }
    }

    protected override void OnDestroySingleton()
    {
        m_PlaceWorkDictionary.Clear();
        m_ReservationDictionary.Clear();
        m_CityBlockUniqId2PlaceUniqIdDictionary.Clear();
    }
}
