/*
 * Lays the entries out in rows and swaps the page for the detail window when a friend is tapped.
 * Setup reads the totals once, so the Model must have its first answer by then. Scrolling asks the
 * Model for more entries, and what comes is drawn by refreshing the rows, which go through the
 * private Setup again.
 */
using System;
using System.Globalization;
using App.Field;
using App.UI;
using App.Work;
using Engine;
using Fwk.Graphics.UI;
using Environment = App.Field.Environments.Environment;

namespace App.Sequence.MonsterDictionary;

/// <summary>The book, four entries to a row, and one of them on a stage in its place.</summary>
public sealed class View : ScreenView
{
    [Authored] private GameObject m_Page = null!;
    [Authored] private Text m_TextTotalJoinCount = null!;
    [Authored] private Text m_TextTotalMonsterCount = null!;
    [Authored] private ScrollRect m_ScrollRect = null!;
    [Authored] private WrapContent m_WrapContent = null!;
    /// <summary>
    /// Has to equal the rows' own listItemCount, by which the private Setup counts.
    /// </summary>
    [Authored] private int m_ItemCountInRow = 4;
    [Authored] private GameObject m_Empty = null!;
    [Authored] private DetailWindow m_DetailWindow = null!;

    private Model m_Model = null!;

    public void Setup(Model model)
    {
        m_Model = model;
        m_TextTotalJoinCount.Content = model.totalCountJoinTypes.ToString(CultureInfo.InvariantCulture);
        m_TextTotalMonsterCount.Content = model.totalCount.ToString(CultureInfo.InvariantCulture);
        m_Empty.SetActive(model.totalCount == 0);
        // Rounds up so that a part-filled last row counts: 10 entries at 4 to a row give 13 / 4 =
        // 3 rows, and no entries give none.
        m_WrapContent.Show<ListRow>((model.totalCount + m_ItemCountInRow - 1) / m_ItemCountInRow, Setup);
        // The scroll position is 1 at the top, while LoadData wants 1 at the end. The clamp
        // catches a list pulled past its edge.
        m_ScrollRect.OnValueChanged.AddListener(position => model.LoadData(Math.Clamp(1 - position.Y, 0, 1), m_WrapContent.Refresh));

        // A stage is lit the same by day and by night.
        Environment.instance?.ChangeSceneSetting(EnvironmentType.Daytime);
    }

    public override void OnClickBack()
    {
        m_ScrollRect.StopMovement();
        base.OnClickBack();
    }

    public void OnClickHelp() => HelpWindow.Show(HelpWindow.HelpType.MonsterDictionary, null, null);

    /// <summary>
    /// The back key leads here too, since OnClickIcon hands this method to Open.
    /// </summary>
    public void OnClickCloseDetailWindow()
    {
        m_DetailWindow.Close();
        m_Page.SetActive(true);
    }

    protected override void OnDestroy() => Environment.instance?.ResetSceneSetting();

    private void Setup(ListRow row, int rowIndex)
    {
        for (int i = 0; i < row.listItemCount; i++)
        {
            MonsterIcon icon = row.GetListItem<MonsterIcon>(i)!;
            int index = (rowIndex * row.listItemCount) + i;
            // Slots past the end are switched off, and GetContent would throw for them: of 10
            // entries, row 2 shows 8 and 9 and hides 10 and 11.
            icon.GameObject.SetActive(index < m_Model.totalCount);
            if (index < m_Model.totalCount)
            {
                icon.Setup(m_Model.GetContent(index), OnClickIcon, m_ScrollRect);
            }
        }
    }

    /// <summary>Only friends show themselves more closely. The page would cover their stage.</summary>
    private void OnClickIcon(MonsterDexWork work)
    {
        if (work.isFriend)
        {
            m_ScrollRect.StopMovement();
            m_Page.SetActive(false);
            m_DetailWindow.Open(work, OnClickCloseDetailWindow);
        }
    }
}
