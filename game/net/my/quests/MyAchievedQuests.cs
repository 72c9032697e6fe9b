using System;
using App.Network.Entity.AchievedQuest;

namespace App.Network.Service.My;

/// <summary>The quests that the player has achieved.</summary>
public sealed class MyAchievedQuests() : MyRequest("/my/achievedQuests")
{
    /// <summary>Lets the server settle what has been achieved since the last time.</summary>
    public void Post(Action<AchievedQuestResult>? onSuccess)
    {
        Begin();
        PostJson(NoBody, Data(onSuccess), null);
    }
}
