using System.Collections.Generic;
using App.Field.Effects;

namespace App.Sequence.Battle;

/// <summary>The effects that a battle shows.</summary>
public static class EffectWork
{
    /// <summary>Loads them ahead.</summary>
    public static void Load(IReadOnlyList<string> ids) => EffectManager.instance?.Load(ids, null);
}
