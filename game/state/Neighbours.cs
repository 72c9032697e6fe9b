using App.Data;
using Fwk.Core;

namespace App.UI;

/// <summary>Stands in until the text store is merged.</summary>
public sealed class LocalizeManager : SingletonBehaviour<LocalizeManager>
{
    public string GetServerText(int id) => Database.instance?.GetMessage(id)?.textJa ?? "NO DATA";
}
