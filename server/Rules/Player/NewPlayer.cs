/*
 * Makes a beginner by running the game's ordinary rules on a fresh player. Make refuses a bad name
 * or look first, then wraps the player in a Turn so that wallet, bag, outfits, slots and presents
 * go through the same methods as later in the game. The finished player is returned, not stored.
 */
using System;
using System.Globalization;
using System.Linq;
using Server.Players;

namespace Server.Rules;

/// <summary>Who begins, and with what.</summary>
public static class NewPlayer
{
    private const int OpeningReason = 520001001;

    /// <summary>The longest letters are emoji of couples. Anything can be piled up on one.</summary>
    private const int LongestLetter = 16;

    public static Player Make(Rulebook rules, int id, string name, int look, int now, Random luck)
    {
        CheckName(rules, name);
        // Nothing is owned yet, so only bodies with at least one colour that is free from the
        // start pass.
        if (!Looks.Has(rules.Tables, [], look))
        {
            throw new Refusal(Code.BadRequest);
        }

        Numbers numbers = rules.Numbers;
        Player player = new() { Id = id, Uuid = Guid.NewGuid().ToString("N"), Name = name, Look = look, BagSize = numbers["new player", "bag"] };
        Turn turn = new(rules, player, now, luck);
        Wallet.AddGold(turn, numbers["new player", "gold"]);
        Wallet.AddPoints(turn, numbers["new player", "points"]);
        // Rows whose name starts with a digit are item ids, with From as the number of pieces;
        // names such as gold or bag are skipped.
        foreach ((string what, Amount amount) in numbers.All("new player", "").Where(row => char.IsAsciiDigit(row.What[0])))
        {
            Bag.Add(turn, int.Parse(what, CultureInfo.InvariantCulture), amount.From);
            Outfits.TakeInHand(turn, int.Parse(what, CultureInfo.InvariantCulture));
        }

        foreach (int type in rules.Tables.FirstMagic.Select(magic => magic.MagicType))
        {
            player.Magic[type] = new MagicSkill();
            player.MagicSlots.Add(type);
        }

        for (int i = 0; i < numbers["new player", "chest slots"]; i++)
        {
            ChestSlots.Add(turn, SlotKind.First);
        }

        PresentBox.Give(turn, PresentBox.Read("walk stones", numbers["present", "opening gift", "walk stones"]), OpeningReason, PresentBox.Month);
        // The first day begins like any other, which also fills HP and MP, left unset above.
        Mornings.Greet(turn);
        return player;
    }

    /// <summary>Letters are counted as people count them.</summary>
    public static void CheckName(Rulebook rules, string name)
    {
        int most = rules.Numbers["limit", "letters of a name"];
        // The order counts: null is caught before Length is read, and the cap on chars comes
        // before the letters are counted. With a limit of 10, 161 chars are refused even if they
        // form one letter.
        if (string.IsNullOrWhiteSpace(name) || name.Length > most * LongestLetter || new StringInfo(name).LengthInTextElements > most || name.Any(char.IsControl))
        {
            throw new Refusal(Code.InvalidName);
        }
    }
}
