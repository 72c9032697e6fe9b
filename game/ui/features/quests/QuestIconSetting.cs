using System;
using Engine;

namespace App.UI;

/// <summary>The colours of quests by what they ask for.</summary>
public sealed class QuestIconSetting : DataAsset
{
    [Authored] private IconSetting[] m_Settings = [];

    /// <summary>By the number of a <see cref="QuestUtilities.QuestConditionType"/>.</summary>
    [Authored] private QuestConditionType[] m_QuestConditionTypes = [];

    public enum QuestConditionType
    {
        None = 0,
        Battle = 1,
        Accumulation = 2,
        Growth = 3,
        ActionTimes = 4,
    }

    /// <summary>The first of all when the condition has none of its own.</summary>
    public IconSetting GetIconSetting(int completeConditionType)
    {
        IconSetting? setting = null;
        if (completeConditionType > 0 && completeConditionType < m_QuestConditionTypes.Length)
        {
            setting = Array.Find(m_Settings, candidate => candidate.questType == m_QuestConditionTypes[completeConditionType]);
        }

        return setting ?? (m_Settings.Length > 0 ? m_Settings[0] : new IconSetting());
    }

    public sealed class IconSetting
    {
        [Authored] private QuestConditionType m_QuestType;
        [Authored] private Color m_Color = Color.White;

        public QuestConditionType questType => m_QuestType;

        public Color color => m_Color;
    }
}
