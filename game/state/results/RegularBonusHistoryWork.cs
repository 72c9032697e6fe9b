using System.Globalization;
using App.General;

namespace App.Work;

/// <summary>A regular bonus of the past, with its day in the player's time.</summary>
public sealed class RegularBonusHistoryWork(int vmp, int gold, int lvExp, int date)
{
    public int vmp = vmp;
    public int gold = gold;
    public int lvExp = lvExp;
    public string date = TimeManager.instance?.UnixTimeToDate(date).ToString("yyyy/MM/dd", CultureInfo.InvariantCulture) ?? string.Empty;
}
