/*
 * Turns clicks in the quest view into model requests, and the answers into windows. Setup connects
 * both sides and then enables the component, which OnCreate has switched off. While the model is
 * connecting, clicks on either receive button are dropped, not queued. After a receipt the view is
 * refreshed, then the reward window opens and is given the level-up check as its callback.
 */
using App.Work;
using Engine;

namespace App.Sequence.Quest;

/// <summary>Does what the player asks the view for, one thing after the other.</summary>
public sealed class Controller : Component
{
    private Model m_Model = null!;
    private View m_View = null!;

    public void Setup(Model model, View view)
    {
        (m_Model, m_View) = (model, view);
        model.onReplaced = () => view.Refresh(true);
        view.onChangeFilter = questType => model.ChangeQuestType(questType, view.Refresh);
        view.onClickGet = OnClickGetReward;
        view.onClickGetAll = OnClickGetAllRewards;
        view.onClickIcon = OnClickIcon;
        Enabled = true;
    }

    protected override void OnCreate() => Enabled = false;

    private void OnClickGetReward(IQuestIconContent content)
    {
        if (!m_Model.connecting)
        {
            // No failure callback is given, so content that is not valid or of no known type makes
            // the click do nothing.
            m_Model.ReceiveReward(content, ShowReward, null);
        }

        void ShowReward(QuestReward? reward)
        {
            if (reward is not null)
            {
                m_View.Refresh(true);
                m_View.ShowReceiveSingleWindow(reward, UpdateLvupCheck);
            }
        }
    }

    private void OnClickGetAllRewards()
    {
        if (!m_Model.connecting)
        {
            m_Model.ReceiveAll(ShowRewards);
        }

        void ShowRewards(QuestReward? reward)
        {
            // A null reward does not equal true, so both a missing answer and an empty receipt
            // lead to the warning.
            if (reward?.IsReceivedSomething() == true)
            {
                m_View.Refresh(true);
                m_View.ShowReceiveMultiWindow(reward, UpdateLvupCheck);
            }
            else
            {
                m_View.ShowWarningNoRewards();
            }
        }
    }

    private void OnClickIcon(IQuestIconContent? content)
    {
        if (content is { isValid: true })
        {
            m_View.ShowQuestDetail(content);
        }
    }

    /// <summary>A reward may have raised the player's level.</summary>
    private void UpdateLvupCheck()
    {
        if (GameWork.instance?.GetLvupInformation() is { isLvup: true } information)
        {
            m_View.ShowPlayerLvUp(information);
            // Cleared once shown, or the check after the next receipt could show the same level-up
            // again.
            GameWork.instance.ClearLvupInformation();
        }
    }
}
