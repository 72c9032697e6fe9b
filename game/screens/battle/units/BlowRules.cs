using System;
using App.Work;
using Engine;

namespace App.Sequence.Battle;

/// <summary>What the blows of both sides are made of.</summary>
internal static class BlowRules
{
    /// <summary>No two blows are quite alike.</summary>
    public static float Draw() => EngineHost.Current.Random.Range(0.95f, 1.05f);

    /// <summary>Who sees what isn't there strikes beside it.</summary>
    public static int GetAccuracy(ActorWork attacker, int accuracy)
    {
        AbnormalWork abnormal = attacker.abnormalWork;
        return (int)MathF.Round((abnormal.Has(AbnormalFlag.Hallucination) ? 1f + abnormal.coefficient : 1f) * accuracy);
    }

    /// <summary>What the attacker's strength does, apart from the attributes of his blow.</summary>
    /// <param name="attacker">Whose attack may be raised or lowered.</param>
    /// <param name="attack">How strong he is.</param>
    /// <param name="rate">How well the blow suits him, or the defender.</param>
    /// <param name="unattributeDefence">How many percent of it the defender shakes off.</param>
    /// <param name="defender">Whose defence takes some of it away.</param>
    public static float CalculateStrength(ActorWork attacker, int attack, float rate, int unattributeDefence, IUnit defender)
    {
        float attackCoefficient = attacker.GetParameterOverrideCoefficient(ParameterFlag.Attack);
        float defenceCoefficient = defender.actorWork.GetParameterOverrideCoefficient(ParameterFlag.Defence);
        float strength = attack * rate * ((unattributeDefence * -0.01f) + 1f) * attackCoefficient * 0.5f;
        return MathF.Max(strength + (defender.defence * defenceCoefficient * -0.25f), 0f);
    }
}
