using System.Globalization;

namespace App.Sequence.Quest;

/// <summary>How far the player is with a quest, as the server tells it.</summary>
/// <param name="id">The quest.</param>
/// <param name="isNew">The player has not seen it yet.</param>
/// <param name="achieved">When it was achieved, or 0.</param>
/// <param name="rewardReceived">When the reward was received, or 0.</param>
/// <param name="completeCount">What was done of what it asks for, in digits.</param>
public readonly record struct QuestState(int id, bool isNew, int achieved, int rewardReceived, string completeCount)
{
    public long progress => long.Parse(completeCount, CultureInfo.InvariantCulture);
}
