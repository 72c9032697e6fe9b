using System;
using System.Globalization;

namespace App.Work;

/// <summary>A regular bonus of the past, with its day in the player's time.</summary>
public sealed class RegularBonusHistoryWork(int vmp, int gold, int lvExp, int date)
{
    public int vmp = vmp;
    public int gold = gold;
    public int lvExp = lvExp;
    public string date = DateTimeOffset.FromUnixTimeSeconds(date).ToLocalTime().ToString("yyyy/MM/dd", CultureInfo.InvariantCulture);
}
