using System.Collections.Generic;
using Server.Players;
using Wire = App.Network.Entity.Abnormal;

namespace Server.Rules;

/// <summary>The abnormal state that a battle can leave. It passes by itself.</summary>
public static class Ailments
{
    public static Boost? Current(Turn turn) => turn.Player.Ailment is { } ailment && !ailment.IsOver(turn.Now) ? ailment : null;

    /// <summary>What a battle tells of its end; 0 is none. One that was there before goes on from when it began, and may be over by now.</summary>
    public static void Leave(Turn turn, int id, bool isNew)
    {
        if (turn.Tables.Ailments.GetValueOrDefault(id) is not { } ailment)
        {
            turn.Player.Ailment = null;
        }
        else if (isNew || turn.Player.Ailment?.Id != id)
        {
            turn.Player.Ailment = new Boost { Id = id, Since = turn.Now, Seconds = turn.Tables.AilmentKinds[ailment.AbnormalId].Time };
        }
    }

    public static bool TryCure(Turn turn, int bits)
    {
        if (Current(turn) is not { } ailment || (turn.Tables.Effects[turn.Tables.Ailments[ailment.Id].AbnormalEfficacyId].Bit & bits) == 0)
        {
            return false;
        }

        turn.Player.Ailment = null;
        return true;
    }

    public static Wire.Abnormal? Tell(Turn turn) =>
        Current(turn) is { } ailment ? new Wire.Abnormal { id = ailment.Id, applied = ailment.Since, expire = ailment.Seconds } : null;
}
