using System.Collections.Generic;

namespace App.UI;

/// <summary>What a rank brings, as its master record names it.</summary>
public enum RankQuestIconKind
{
    None = 0,
    Circle = 1,
    Exp = 2,
    Gold = 3,
    Vmp = 4,
    WalkStone = 5,
    Item = 6,
    Visit = 7,
    RangeTap = 8,
    VmpUp = 9,
    Reset = 10,
    Remote = 11,
    AccessoryShop = 12,
    VmpShop = 13,
    OrbShop = 14,
}

/// <summary>Compares the kinds by number.</summary>
public sealed class RankQuestIconKindEqualityComparer : IEqualityComparer<RankQuestIconKind>
{
    public bool Equals(RankQuestIconKind x, RankQuestIconKind y) => x == y;

    public int GetHashCode(RankQuestIconKind obj) => (int)obj;
}
