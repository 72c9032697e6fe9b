/*
 * Fetches the daily quests as one array without paging, unlike challenge quests; rewards and new
 * marks come from QuestRequest.
 */
using System;
using App.Network.Entity.DailyQuest;

namespace App.Network.Service.My;

/// <summary>The quests of the day.</summary>
public sealed class MyDailyQuests() : QuestRequest("/my/dailyQuests")
{
    public void Get(Action<PlayerDailyQuest[]>? onSuccess)
    {
        Begin();
        GetJson(Values(onSuccess), null);
    }
}
