/*
 * Gives a list row its quest by passing reads on to the work that Setup was given. Until then
 * isValid is false, and the properties that go through the work throw, so check isValid first.
 */
using App.General;
using App.Work;

namespace App.Sequence.Quest;

/// <summary>The place of a quest in its list.</summary>
public abstract class QuestIconContent<TWork> : IQuestIconContent, IListPlace<TWork>
    where TWork : QuestWork
{
    /// <summary>
    /// Held by reference, so what PagingQuest.Update changes in the work shows at the next read.
    /// </summary>
    private TWork? m_Work;

    public TWork? work => m_Work;

    public bool isValid => m_Work is not null;

    public bool isNew => m_Work!.isNew;

    public bool isAchieved => m_Work!.isAchieved;

    public bool isReceived => m_Work!.isReceived;

    public int questId => m_Work!.questId;

    public int completeConditionType => m_Work!.completeConditionType;

    public int rewardVmp => m_Work!.rewardVmp;

    public int rewardGold => m_Work!.rewardGold;

    public int rewardExp => m_Work!.rewardExp;

    public int rewardWalkStone => m_Work!.rewardWalkStone;

    public int rewardTreasureBoxKey => m_Work!.rewardTreasureBoxKeyCount;

    public long currentConditionValue => m_Work!.currentConditionValue;

    public long completeConditionValue => m_Work!.completeConditionValue;

    public string title => m_Work!.title;

    public string description => m_Work!.description;

    /// <summary>
    /// Stays empty unless a subclass overrides it; QuestIcon hides the period at length 0.
    /// </summary>
    public virtual string limitTimeText => "";

    public ItemWork? rewardItem => m_Work!.rewardItem;

    public void Setup(TWork work) => m_Work = work;
}
