using System;
using System.Globalization;
using App.UI;

namespace App.Work;

/// <summary>Texts and picture names that the works take over from master records.</summary>
internal static class WorkText
{
    public static string Get(int textId) => LocalizeManager.instance?.GetServerText(textId) ?? string.Empty;

    /// <summary>The text's tags that ask for an item get this one.</summary>
    public static string GetOfItem(int textId, int itemId) =>
        Get(textId).Replace("[VALUE:0]", itemId.ToString(CultureInfo.InvariantCulture), StringComparison.Ordinal);

    public static string Picture(string kind, int id) => string.Create(CultureInfo.InvariantCulture, $"{kind}_{id:D9}");
}
