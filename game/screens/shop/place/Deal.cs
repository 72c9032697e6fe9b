using System.Collections.Generic;
using System.Linq;

namespace App.Sequence.ItemShop;

/// <summary>What the player agrees to buy or to sell. It stays as it is, whatever is chosen afterwards.</summary>
/// <param name="rows">Those of which nothing is chosen don't count.</param>
public sealed class Deal(IEnumerable<ShopWork> rows)
{
    public (ShopWork Row, int Count)[] entries { get; } = [.. rows.Where(static row => row.value > 0).Select(static row => (row, row.value))];

    public int total => entries.Sum(static entry => entry.Row.price * entry.Count);
}
