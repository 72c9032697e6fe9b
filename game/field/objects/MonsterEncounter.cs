using App.Field.Maps;
using App.Network.Entity.Encount;
using Fwk.Core;

namespace App.Field;

/// <summary>Asks which monsters stand on the blocks around the camera. It asks nothing yet.</summary>
public sealed class MonsterEncounter : SingletonBehaviour<MonsterEncounter>
{
    public void SetEnabled(bool value) => Enabled = value;

    /// <summary>Asks in the next frame.</summary>
    public void EncounterMonsterOfCityBlocksForcibly()
    {
    }

    /// <param name="encount">Who is met on a block; none changes nothing.</param>
    /// <param name="tap">A tap has brought it.</param>
    public void OnEncount(Encount? encount, bool tap)
    {
    }

    /// <summary>The block is gone, and whoever stands on it.</summary>
    public void RemoveMonsterWorkByCityBlockUniqId(CityBlockManager cityBlockManager, string cityBlockUniqId)
    {
    }

    /// <summary>The origin has moved.</summary>
    public void ForcePositionUpdate(CityBlockManager cityBlockManager)
    {
    }
}
