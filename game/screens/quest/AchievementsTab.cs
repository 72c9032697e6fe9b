using System.Globalization;
using Engine;

namespace App.Sequence.Quest;

/// <summary>The tab of a quest type, with the number of rewards that wait there.</summary>
public sealed class AchievementsTab
{
    [Authored] private Text m_Count = null!;
    [Authored] private Toggle m_Toggle = null!;
    [Authored] private View.TabType m_Type;
    [Authored] private GameObject m_ImageCount = null!;

    public Toggle toggle => m_Toggle;

    public View.TabType type => m_Type;

    public int countItem
    {
        set
        {
            m_ImageCount.SetActive(value > 0);
            m_Count.Content = value.ToString(CultureInfo.InvariantCulture);
        }
    }
}
