/*
 * Lists the products of a drip with their rates in the order of DripModel.GetDripRateInfos, so the
 * lightest weight comes first. Setup can be called for one drip after another: rows are kept and
 * filled again. A long tap on a row opens the details of its item.
 */
using System.Collections.Generic;
using System.Globalization;
using App.UI;
using App.Work;
using Engine;
using Fwk.Graphics.UI;

namespace App.Sequence.Drips;

/// <summary>All that a drip may bring, and how likely each is; of a monster's also how likely that comes along.</summary>
public sealed class DripSummaryCard : Component
{
    private const float MAX_FRIEND_RATE = 100;

    [Authored] private RectTransform m_Content = null!;
    [Authored] private DrippableIcon m_DrippableIconPrefab = null!;
    [Authored] private GameObject m_RootMonsterFriendRate = null!;
    [Authored] private Text m_TextFriendMosterRate = null!;

    private readonly List<DrippableIcon> m_DrippableIcons = [];

    public void Setup(DripWork work)
    {
        DripRateInfo[] infos = DripModel.GetDripRateInfos(work);
        // Rows are added but not removed. After a drip with 5 products, one with 3 makes no new
        // row, and the loop below switches the last two off.
        while (m_DrippableIcons.Count < infos.Length)
        {
            m_DrippableIcons.Add(CreateRow());
        }

        for (int i = 0; i < m_DrippableIcons.Count; i++)
        {
            DrippableIcon icon = m_DrippableIcons[i];
            icon.GameObject.SetActive(i < infos.Length);
            if (i < infos.Length && ItemFactory.CreateItemWork(infos[i].availableItem.itemId, infos[i].availableItem.itemValue, false) is { } item)
            {
                icon.Setup(item, infos[i].rate, infos[i].rateRank);
            }
        }

        m_RootMonsterFriendRate.SetActive(work is MonsterDripWork);
        if (work is MonsterDripWork { friendRate: float rate })
        {
            // The rate is already in percent: 12.5 is written as 12.50, and 100 without decimals.
            m_TextFriendMosterRate.Content = rate.ToString(rate >= MAX_FRIEND_RATE ? "0" : "0.00", CultureInfo.InvariantCulture) + Texts.Get("SYSTEM_ICON_SIGN_PERCENT");
        }
    }

    private static void OnLongTapIcon(DrippableIcon row)
    {
        if (row.itemWork is { } item)
        {
            ItemDetail.Show(item, null);
        }
    }

    private DrippableIcon CreateRow()
    {
        DrippableIcon row = GameObject.Instantiate(m_DrippableIconPrefab, m_Content);
        // The listener reads the item from the row when it is tapped, so it needs no renewal when
        // the row gets another product.
        row.GetComponent<TouchReceiver>()!.onBeginLongTap.AddListener(_ => OnLongTapIcon(row));
        return row;
    }
}
