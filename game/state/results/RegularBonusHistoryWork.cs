using System;
using System.Globalization;

namespace App.Work;

/// <summary>A regular bonus of the past. Its day is that of universal time, wherever the player is.</summary>
public sealed class RegularBonusHistoryWork(int vmp, int gold, int lvExp, int date)
{
    public int vmp = vmp;
    public int gold = gold;
    public int lvExp = lvExp;
    public string date = DateTimeOffset.FromUnixTimeSeconds(date).ToString("yyyy/MM/dd", CultureInfo.InvariantCulture);
}
