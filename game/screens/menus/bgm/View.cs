/*
 * Lists the pieces that fit the open tab. Setup listens to the toggles and opens the first tab;
 * OnListTabChange then filters the Model's list into m_BGMWorkList and resizes the wrapped list,
 * whose rows OnInitializeItem fills from it. Rows get the view itself along with their piece, and
 * IsActive answers from the Model for the open tab.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using App.UI;
using App.Work;
using Engine;
using Fwk.Graphics.UI;

namespace App.Sequence.BGMSelection;

/// <summary>The pieces of music under three tabs, one for each place where music plays.</summary>
public sealed class View : ScreenView, BGMIcon.IWork
{
    [Authored] private Text m_TextCount = null!;

    /// <summary>Says where the open tab's music plays.</summary>
    [Authored] private Localize m_Hint = null!;
    [Authored] private ScrollRect m_ScrollRect = null!;
    [Authored] private WrapContent m_BGMWrapContent = null!;
    [Authored] private Tab[] m_ListTabs = [];

    private Model m_Model = null!;
    private List<BGMWork> m_BGMWorkList = [];
    private TabType m_CurrentTabType;

    /// <summary>What a tab is for.</summary>
    public enum TabType
    {
        /// <summary>
        /// As m_CurrentTabType starts here, the first call of OnListTabChange with a real tab isn't
        /// taken for a repeat.
        /// </summary>
        None = 0,
        Field = 1,
        Battle = 2,
        Boss = 3,
    }

    /// <summary>
    /// Rows copy it in OnInitializeItemList, so a handler set after that doesn't reach them.
    /// </summary>
    public Action<BGMWork>? onClickSet { private get; set; }

    /// <summary>For which place the open tab chooses.</summary>
    public BGMWork.BGMType use => m_CurrentTabType switch
    {
        TabType.Battle => BGMWork.BGMType.Battle,
        TabType.Boss => BGMWork.BGMType.Boss,
        _ => BGMWork.BGMType.Field,
    };

    public void Setup(Model model)
    {
        m_Model = model;
        foreach (Tab tab in m_ListTabs)
        {
            tab.toggle.OnValueChanged.AddListener(isOn =>
            {
                // A toggle also reports being switched off; only the one that goes on decides the
                // list.
                if (isOn)
                {
                    OnListTabChange(tab.type);
                }
            });
        }

        // Needs at least one tab: an empty array throws here.
        OnListTabChange(m_ListTabs[0].type);
    }

    /// <summary>It is the one chosen for the open tab.</summary>
    public bool IsActive(BGMWork work) => m_Model.IsCurrent(work, use);

    public override void OnClickBack()
    {
        m_ScrollRect.StopMovement();
        base.OnClickBack();
    }

    public void OnClickHelp() => HelpWindow.Show(HelpWindow.HelpType.BGMSelection, null, null);

    /// <summary>The rows are there.</summary>
    public void OnInitializeItemList(List<RectTransform> items) =>
        items.ForEach(item => item.GameObject.GetComponentInChildren<BGMIcon>(true)!.onClickSet = onClickSet);

    /// <summary>A row shows another piece.</summary>
    public void OnInitializeItem(RectTransform item, int wrapIndex, int realIndex)
    {
        // An index outside the list leaves the row as it is.
        if (realIndex >= 0 && realIndex < m_BGMWorkList.Count)
        {
            item.GameObject.GetComponentInChildren<BGMIcon>(true)!.Setup(m_BGMWorkList[realIndex], this);
        }
    }

    private void OnListTabChange(TabType type)
    {
        // Choosing the open tab again keeps the list and its scroll position.
        if (type == m_CurrentTabType)
        {
            return;
        }

        // Must come first, since the hint and the filter below read use, which follows from it.
        // The battle tab gives JUKEBOX_HINT_BATTLE.
        m_CurrentTabType = type;
        m_Hint.id = $"JUKEBOX_HINT_{use.ToString().ToUpperInvariant()}";
        m_BGMWorkList = [.. m_Model.bgmWorkList.Where(work => work.IsType(use)).OrderBy(static work => work.id)];
        m_TextCount.Content = m_BGMWorkList.Count.ToString(CultureInfo.InvariantCulture) + Texts.Get("JUKEBOX_MUSIC_COUNT_U");
        // A list still gliding would carry its motion into the new tab, which begins at the top,
        // position 1.
        m_ScrollRect.StopMovement();
        m_ScrollRect.VerticalNormalizedPosition = 1;
        m_BGMWrapContent.Resize(m_BGMWorkList.Count);
        m_BGMWrapContent.Enabled = true;
    }

    /// <summary>A tab and what it is for.</summary>
    private sealed class Tab
    {
        [Authored] private Toggle m_Toggle = null!;
        [Authored] private TabType m_Type;

        public Toggle toggle => m_Toggle;

        public TabType type => m_Type;
    }
}
