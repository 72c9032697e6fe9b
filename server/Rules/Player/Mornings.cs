using System.Linq;
using Server.Players;

namespace Server.Rules;

/// <summary>What a new day brings: fresh quests, HP and MP, and a present with the first login.</summary>
public static class Mornings
{
    private const int LoginReason = 520001006;
    private const int DaysOfGifts = 7;

    /// <summary>
    /// At the beginning of every request; does nothing on a day that has begun already. The one before may come again, when the
    /// clock is set right or the player has flown over the date line.
    /// </summary>
    public static void Greet(Turn turn)
    {
        DeedBook deeds = turn.Player.Deeds;
        if (deeds.Day == turn.Today || deeds.Day == turn.Today + 1)
        {
            return;
        }

        deeds.Day = turn.Today;
        deeds.Today.Clear();
        foreach (Quest quest in Quest.Daily(turn.Tables))
        {
            turn.Player.Quests.Remove(quest.Id);
        }

        // Whoever still has a list of last evening is told that one has expired, not that it was received.
        turn.Player.Presents.RemoveAll(present => present.Until + PresentBox.Week <= turn.Now);
        Deeds.Count(turn, Deed.DayPlayed);
        Strength.Fill(turn);
        int day = (int)((Deeds.Ever(turn, Deed.DayPlayed) - 1) % DaysOfGifts) + 1;
        (string what, Amount amount) = turn.Numbers.All("present", $"login day {day}").Single();
        PresentBox.Give(turn, PresentBox.Read(what, amount.From), LoginReason, PresentBox.Week);
    }
}
