using App.Data;
using Fwk.Core;

namespace App.UI
{
    /// <summary>Stands in until the text store is merged.</summary>
    public sealed class LocalizeManager : SingletonBehaviour<LocalizeManager>
    {
        public string GetServerText(int id) => Database.instance?.GetMessage(id)?.textJa ?? "NO DATA";
    }
}

namespace App.General
{
    /// <summary>Stands in until the server clock is merged.</summary>
    public sealed class TimeManager : SingletonBehaviour<TimeManager>
    {
        public int unixTime;

        public int GetUnixTime() => unixTime;
    }
}
