using System;
using System.Collections.Generic;
using System.Linq;
using MasterData;

namespace Server.Rules;

/// <summary>Levels, and how much HP and MP a player can have.</summary>
public static class Strength
{
    private const int HpBit = 16;
    private const int MpBit = 32;

    public static playerLevelRecord Level(Turn turn) => turn.Tables.Levels.Last(level => level.LvExp <= turn.Player.Experience || level.Lv == 1);

    public static int MaxHp(Turn turn) => Max(turn, HpBit, Level(turn).MaxHp + turn.Player.ExtraHp);

    public static int MaxMp(Turn turn) => Max(turn, MpBit, Level(turn).MaxMp + turn.Player.ExtraMp);

    /// <summary>True when a new level was reached, which fills HP and MP.</summary>
    public static bool AddExperience(Turn turn, int amount)
    {
        int before = Level(turn).Lv;
        turn.Player.Experience = (int)Math.Min((long)turn.Player.Experience + amount, int.MaxValue);
        if (Level(turn).Lv == before)
        {
            return false;
        }

        Fill(turn);
        return true;
    }

    public static void Fill(Turn turn) => (turn.Player.Hp, turn.Player.Mp) = (MaxHp(turn), MaxMp(turn));

    /// <summary>What made the player stronger may be gone, such as a piece taken off or an effect that has ended.</summary>
    public static void Limit(Turn turn) =>
        (turn.Player.Hp, turn.Player.Mp) = (Math.Min(turn.Player.Hp, MaxHp(turn)), Math.Min(turn.Player.Mp, MaxMp(turn)));

    /// <summary>How much was really added.</summary>
    public static int AddHp(Turn turn, int amount)
    {
        int before = turn.Player.Hp;
        turn.Player.Hp = Math.Clamp(before + amount, before, Math.Max(before, MaxHp(turn)));
        return turn.Player.Hp - before;
    }

    /// <inheritdoc cref="AddHp"/>
    public static int AddMp(Turn turn, int amount)
    {
        int before = turn.Player.Mp;
        turn.Player.Mp = Math.Clamp(before + amount, before, Math.Max(before, MaxMp(turn)));
        return turn.Player.Mp - before;
    }

    /// <summary>As the game reckons it: what is worn adds, and it and the effects on the map raise the sum by their parts.</summary>
    private static int Max(Turn turn, int bit, int own)
    {
        IEnumerable<Effect> worn = Outfits.Effective(turn).SelectMany(item => Effects.Of(turn.Tables, item))
            .Where(effect => effect.Kind == EffectKind.Raise && (effect.Bits & bit) != 0);
        float part = 1;
        foreach (Effect effect in worn)
        {
            own += effect.Value;
            part += effect.Part;
        }

        part += Boosts.InForce(turn).Where(effect => effect.Kind == EffectKind.RaiseForAWhile && (effect.Bits & bit) != 0).Sum(effect => effect.Part);
        return (int)MathF.Round(own * part);
    }
}
