/*
 * Tells the quest lists apart; View.TabType numbers them differently.
 */
namespace App.Sequence.Quest;

public enum QuestType
{
    None = 0,
    Challenge = 1,
    Daily = 2,
    Event = 3,
}
