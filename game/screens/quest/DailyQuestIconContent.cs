/*
 * Gives daily quests their own type, which Model maps to QuestType.Daily.
 */
using App.Work;

namespace App.Sequence.Quest;

public sealed class DailyQuestIconContent : QuestIconContent<DailyQuestWork>;
