using System;
using App.UI;
using Engine;
using Fwk.Core;
using Fwk.Graphics.UI;
using Fwk.Graphics.UI.Animation;

namespace App.Sequence.Quest;

/// <summary>A row of the list: a quest with its reward, and how far the player is with it. It stays blank until its quest has come.</summary>
public sealed class QuestIcon : Component
{
    /// <summary>What stands beside the bar of an achieved quest needs so much room.</summary>
    private const float ButtonRoom = 280;
    private const float Margin = 32;

    /// <summary>The stroke between the two numbers, and the room around them.</summary>
    private const float NumberSpace = 42;

    private static readonly Color s_ReceivedColor = new(0.5f, 0.5f, 0.5f, 1);

    [Authored] private TweenAnimation m_ShowAnimation = null!;
    [Authored] private GameObject m_ImageNew = null!;

    /// <summary>Lies over a quest whose reward was received.</summary>
    [Authored] private GameObject m_ImageClear = null!;
    [Authored] private GameObject m_ImageAlreadyGet = null!;

    /// <summary>The ground of a quest whose reward waits.</summary>
    [Authored] private GameObject m_ImageWaiting = null!;
    [Authored] private GameObject m_ImagePublicationPeriod = null!;
    [Authored] private Image m_ImageIcon = null!;
    [Authored] private RawImage m_RawImageIcon = null!;
    [Authored] private Image m_ImageIconBG = null!;

    /// <summary>The full bar of an achieved quest.</summary>
    [Authored] private GameObject m_ImageAchieved = null!;
    [Authored] private RectTransform m_Progress = null!;

    /// <summary>Leaves so much room as the numbers beside it need.</summary>
    [Authored] private RectTransform m_ProgressBar = null!;
    [Authored] private Slider m_ProgressSlider = null!;
    [Authored] private Text m_TextTitle = null!;
    [Authored] private Text m_TextName = null!;
    [Authored] private Text m_TextCount = null!;
    [Authored] private Text m_TextProgressDenominator = null!;
    [Authored] private Text m_TextProgressNumerator = null!;
    [Authored] private Text m_TextPublicationPeriod = null!;
    [Authored] private GameObject m_BtnGet = null!;
    [Authored] private GraphicsGroup m_GraphicsGroup = null!;
    [Authored] private SpriteSetting m_QuestIconSpriteSetting = null!;
    [Authored] private SpriteSetting m_QuestIconBackgroundSetting = null!;
    [Authored] private ItemIconSpriteSetting m_ItemIconBGSpriteSetting = null!;

    private IQuestIconContent? m_Content;

    public Action<IQuestIconContent>? onClickGet { private get; set; }

    /// <summary>The row was pressed for long.</summary>
    public Action<IQuestIconContent?>? onClickIcon { private get; set; }

    public void Setup(IQuestIconContent content)
    {
        m_Content = content;

        // Only rows that wait for their quest look for it in every frame.
        Enabled = !content.isValid;
        if (content.isValid)
        {
            Draw(content);
            m_ShowAnimation.Skip();
        }
        else
        {
            m_ShowAnimation.Stop();
        }
    }

    public void OnClickGet()
    {
        if (m_Content is { isValid: true })
        {
            onClickGet.Call(m_Content);
        }
    }

    public void OnLongTap() => onClickIcon.Call(m_Content);

    protected override void OnUpdate()
    {
        if (m_Content is { isValid: true })
        {
            Enabled = false;
            Draw(m_Content);
            m_ShowAnimation.Begin(false);
        }
    }

    private void Draw(IQuestIconContent content)
    {
        bool isWaiting = content is { isAchieved: true, isReceived: false };
        m_ImageClear.SetActive(content.isReceived);
        m_ImageNew.SetActive(content is { isNew: true, isReceived: false });
        m_ImageWaiting.SetActive(isWaiting);
        m_BtnGet.SetActive(isWaiting);
        m_ImageAlreadyGet.SetActive(content is { isAchieved: true, isReceived: true });
        m_TextTitle.Content = TextTag.Replace(m_TextTitle, content.title);
        m_TextName.Content = TextTag.Replace(m_TextName, content.RewardName());
        m_TextCount.Content = ItemUtilities.GetCountText(content.RewardCount());
        m_ImagePublicationPeriod.SetActive(content.limitTimeText.Length > 0);
        m_TextPublicationPeriod.Content = content.limitTimeText;
        QuestUtilities.SetupIcon(
            content.GetQuestIconKind(),
            content.rewardItem,
            m_ImageIcon,
            m_RawImageIcon,
            m_ImageIconBG,
            m_ItemIconBGSpriteSetting,
            m_QuestIconSpriteSetting,
            m_QuestIconBackgroundSetting);
        DrawProgress(content);
        m_GraphicsGroup.multiplyColor = content.isReceived ? s_ReceivedColor : Color.White;
    }

    private void DrawProgress(IQuestIconContent content)
    {
        long complete = content.completeConditionValue;
        m_TextProgressNumerator.Content = Write(content.currentConditionValue);
        m_TextProgressDenominator.Content = Write(complete);
        m_ImageAchieved.SetActive(content.isAchieved);
        m_Progress.OffsetMax = m_Progress.OffsetMax with { X = content.isAchieved ? -ButtonRoom : -Margin };
        float numbers = m_TextProgressNumerator.PreferredSize.X + m_TextProgressDenominator.PreferredSize.X + NumberSpace;
        m_ProgressBar.OffsetMax = m_ProgressBar.OffsetMax with { X = -numbers };
        m_ProgressSlider.Value = complete == 0 ? 0 : (float)content.currentConditionValue / complete;

        string Write(long value) => QuestUtilities.ToString((QuestUtilities.QuestConditionType)content.completeConditionType, complete, value);
    }
}
