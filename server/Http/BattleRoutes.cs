/*
 * Maps the addresses by which the game starts, ends, continues and resumes battles, one set for
 * monsters and a second for rank bosses. The handlers only unpack the path and the body and pass
 * them with call.Turn to Fights or FightAnswers. The first use of call.Turn checks the game's
 * versions and finds the player, so a refusal there comes before any battle rule runs.
 */
using Server.Players;
using Server.Rules;
using Wire = App.Network.Entity;

namespace Server.Http;

/// <summary>Battles with monsters, and their twins with the bosses of ranks.</summary>
internal static class BattleRoutes
{
    public static void Add(GameApi api)
    {
        // Arguments are worked out from left to right, so the fight has started before Tell reads
        // the player's ailments.
        api.Post<Wire.Battle.Starting>("/my/battles", (call, wish) => Tell(call.Turn, Fights.Start(call.Turn, wish), new Wire.Battle.Battle()));
        api.Post<Wire.Battle.WinningWithTapLocation>("/my/battles/{id}/win", (call, end) => Fights.Win(call.Turn, call.Named("id"), end));
        api.Post<Wire.Battle.Losing>("/my/battles/{id}/lose", (call, end) => Fights.Lose(call.Turn, call.Named("id"), end));
        api.Post<Wire.Battle.Escaping>("/my/battles/{id}/escapePlayer", (call, end) => Fights.Escape(call.Turn, call.Named("id"), end));
        api.Post<Wire.Battle.Escaping>("/my/battles/{id}/escapeMonster", (call, end) => Fights.EscapeMonster(call.Turn, call.Named("id"), end));
        api.Post<Wire.Battle.Continuing>("/my/battles/{id}/continue", (call, wish) => FightAnswers.Continue(call.Turn, call.Named("id"), wish));
        api.Get("/my/battles/resume", call => FightAnswers.Resume(call.Turn));

        api.Post<Wire.RankBossBattle.Starting>("/my/rankBossBattles", (call, wish) =>
            Tell(call.Turn, Fights.Start(call.Turn, wish), new Wire.RankBossBattle.Battle()));
        api.Post<Wire.Battle.WinningWithTapLocation>("/my/rankBossBattles/{id}/win", (call, end) => Fights.WinBoss(call.Turn, call.Named("id"), end));
        api.Post<Wire.Battle.Losing>("/my/rankBossBattles/{id}/lose", (call, end) => Fights.LoseBoss(call.Turn, call.Named("id"), end));
        api.Post<Wire.Battle.Escaping>("/my/rankBossBattles/{id}/escapePlayer", (call, end) => Fights.EscapeBoss(call.Turn, call.Named("id"), end));
        api.Post<Wire.Battle.Continuing>("/my/rankBossBattles/{id}/continue", (call, wish) => FightAnswers.ContinueBoss(call.Turn, call.Named("id"), wish));
        api.Get("/my/rankBossBattles/resume", call => FightAnswers.ResumeBoss(call.Turn));
    }

    /// <summary>
    /// Fills the record that the caller made, so both kinds of battle share it. A boss battle is
    /// returned as its base type, yet its own fields still reach the game: Envelope.data is an
    /// object, and the serializer writes an object by its runtime type.
    /// </summary>
    private static Wire.Battle.Battle Tell(Turn turn, Fight fight, Wire.Battle.Battle battle)
    {
        (battle.id, battle.monsterId, battle.abnormal) = (fight.Id, fight.Monster, Ailments.Tell(turn));
        return battle;
    }
}
