using App.Field;
using App.UI;

namespace App.Sequence.Home;

/// <summary>Knows the rank boss who is out on the map.</summary>
public sealed class BossMonsterInformation : RankQuestWindow.IBossMonsterInformation
{
    private static RankBossMonsterSortWork? Boss => RankBossMonsterEncounter.instance?.rankBossMonsterSortWork;

    /// <returns>Whether one is out.</returns>
    public bool GetMonsterId(out int monsterId)
    {
        monsterId = Boss?.monsterId ?? 0;
        return Boss is not null;
    }

    /// <inheritdoc cref="GetMonsterId"/>
    public bool GetMonsterUniqId(out string monsterUniqId)
    {
        monsterUniqId = Boss?.monsterUniqId ?? "";
        return Boss is not null;
    }

    public bool IsAlive(int monsterId) => Boss?.monsterId == monsterId;
}
