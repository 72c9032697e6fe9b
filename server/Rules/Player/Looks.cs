using System.Collections.Generic;
using System.Linq;
using MasterData;

namespace Server.Rules;

/// <summary>Bodies to choose from: the first ones at once, others for what the player has done.</summary>
public static class Looks
{
    /// <summary>Whoever has one colour of a body has them all; the game adds the others.</summary>
    public static int[] All(Turn turn) =>
        [.. turn.Tables.Looks.Where(look => look.InitialSkin || turn.Player.Looks.Contains(look.Id)).OrderBy(look => look.SortNum).Select(look => look.Id)];

    public static bool Has(MasterTables tables, IEnumerable<int> owned, int look) =>
        tables.Looks.FirstOrDefault(row => row.Id == look) is { } wish
        && tables.Looks.Any(row => row.ColorGroupId == wish.ColorGroupId && (row.InitialSkin || owned.Contains(row.Id)));

    /// <summary>A present tells of a new one.</summary>
    public static void Earn(Turn turn)
    {
        foreach (skinRecord look in turn.Tables.Looks.Where(look => !turn.Player.Looks.Contains(look.Id)))
        {
            foreach ((string what, Amount amount) in turn.Numbers.All("look", look.Id.ToString()))
            {
                long done = what switch
                {
                    "metres walked" => Deeds.Ever(turn, Deed.Metre),
                    "neighborhoods" => Deeds.Ever(turn, Deed.NeighborhoodOpen),
                    _ => turn.Player.Monsters.Values.Count(monster => monster.Friends > 0),
                };
                if (done >= amount.From)
                {
                    turn.Player.Looks.Add(look.Id);
                    PresentBox.Give(turn, new Gift(Stones: 1, Look: look.Id), 0, PresentBox.Month);
                }
            }
        }
    }
}
