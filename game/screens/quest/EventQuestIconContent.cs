/*
 * Takes the deadline text from the event quest, which must be loaded by then.
 */
using App.Work;

namespace App.Sequence.Quest;

public sealed class EventQuestIconContent : QuestIconContent<EventQuestWork>
{
    public override string limitTimeText => work!.limitTimeText;
}
