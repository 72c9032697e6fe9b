using App.Network.Entity.BlockState;
using Fwk.Core;
using Fwk.Math;

namespace App.Field;

/// <summary>Sets chests on blocks of sections that the player has reached. There are none yet.</summary>
public sealed class CriterionBoxManager : SingletonBehaviour<CriterionBoxManager>
{
    /// <returns>Whether it waits until the player has reached its section.</returns>
    public bool AddToCityBlock(string cityBlockId, string sectionBlockId, Vector2d location, CriterionBoxStateResult result) => false;

    /// <summary>The block was opened, and with it the chest.</summary>
    public void RemoveFromCityBlock(string cityBlockId)
    {
    }

    public void AddSectionBlock(string uniqId)
    {
    }
}
