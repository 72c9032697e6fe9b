using System.Numerics;
using Fwk.Core;

namespace App.Field.Effects;

/// <summary>Lets treasure boxes appear on blocks and fly to the player. It shows none yet.</summary>
public sealed class TreasureBoxEffectManager : SingletonBehaviour<TreasureBoxEffectManager>
{
    /// <summary>A box that the player gets.</summary>
    public void Put(string uniqId, int modelId, Vector3 position, Vector3 lookAtPosition)
    {
    }

    /// <summary>A box that the player doesn't get.</summary>
    public void PutNonEffective(int type, Vector3 position, Vector3 lookAtPosition)
    {
    }
}
