using System.Collections.Generic;
using System.Linq;
using Server.Players;
using Wire = App.Network.Entity;

namespace Server.Rules;

/// <summary>Effects in force on the map.</summary>
public static class Boosts
{
    public static IEnumerable<Effect> InForce(Turn turn) =>
        turn.Player.Boosts.Where(boost => !boost.IsOver(turn.Now)).Select(boost => Effects.OnMap(turn.Tables, boost.Id));

    /// <summary>Begins anew if it is in force already.</summary>
    public static void Begin(Turn turn, Effect effect)
    {
        turn.Player.Boosts.RemoveAll(boost => boost.Id == effect.Source || boost.IsOver(turn.Now));
        turn.Player.Boosts.Add(new Boost { Id = effect.Source, Since = turn.Now, Seconds = effect.Seconds });
    }

    /// <summary>An amount with what the effects in force add to it.</summary>
    public static int Raise(Turn turn, EffectKind kind, int amount) =>
        (int)(amount * (1 + InForce(turn).Where(effect => effect.Kind == kind).Sum(effect => effect.Part)));

    public static Wire.FieldEfficacy.FieldEfficacy[] Tell(Turn turn) =>
    [
        .. turn.Player.Boosts.Where(boost => !boost.IsOver(turn.Now))
            .Select(boost => new Wire.FieldEfficacy.FieldEfficacy { fieldEfficacyDataId = boost.Id, applied = boost.Since, expire = boost.Seconds }),
    ];
}
