using System.Linq;
using Server.World;

namespace Server.Rules;

/// <summary>The circle around the player.</summary>
public static class Circle
{
    /// <summary>Whether it touches the block; a little late is near enough.</summary>
    public static bool Touches(Turn turn, Lot lot) =>
        turn.Place is { } place && lot.DistanceTo(place) <= Radius(turn) + turn.Numbers["visit", "metres"];

    public static bool IsWide(Turn turn) => Boosts.InForce(turn).Any(effect => effect.Kind == EffectKind.WiderCircle);

    private static double Radius(Turn turn)
    {
        double radius = Ranks.Of(turn).PlayerCircle, part = 1;
        foreach (Effect effect in Boosts.InForce(turn).Where(effect => effect.Kind == EffectKind.WiderCircle))
        {
            radius += effect.Value;
            part += effect.Part;
        }

        return radius * part;
    }
}
