/*
 * Gives challenge quests their own type, by which Model finds their list.
 */
using App.Work;

namespace App.Sequence.Quest;

public sealed class ChallengeQuestIconContent : QuestIconContent<ChallengeQuestWork>;
