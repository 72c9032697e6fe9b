/*
 * Shows one type of magic with a row for each of its ranks. Open fills the window before it
 * appears: Setup sorts the type's levels, draws the ranks from them and hands both to the
 * MagicDetailItem rows, which depend on that order. The rows are kept in m_ItemList from one
 * opening to the next.
 */
using System.Collections.Generic;
using System.Linq;
using App.Data;
using App.Sound;
using App.UI;
using App.Work;
using Engine;
using Fwk.Core;

namespace App.Sequence.MagicCustomization;

/// <summary>All ranks of one type of magic: what each spell does, and what the next one takes.</summary>
public sealed class MagicDetailWindow : KeptWindow
{
    [Authored] private Image m_ImageIcon = null!;
    [Authored] private Text m_TextName = null!;
    [Authored] private Text m_TextDescription = null!;
    [Authored] private GameObject m_ObjectMaster = null!;
    [Authored] private ScrollRect m_ScrollRect = null!;
    [Authored] private GameObject m_TemplateItemPrefab = null!;
    [Authored] private MagicIconSpriteSetting m_MagicIconSpriteSetting = null!;

    private readonly List<MagicDetailItem> m_ItemList = [];

    public void Open(MagicStatusWork work)
    {
        Setup(work);
        SoundManager.instance.Play("SE_POPUP_MESSAGE");
        Open(Close);
    }

    public void Close() => Decide(null);

    private void Setup(MagicStatusWork work)
    {
        MagicWork magic = work.magicWork;
        // Goes by isLearned, not by experience. Null becomes rank 0 below, so that each row shows
        // as unknown and none says what it takes.
        MagicWork.BattleParameter? highest = work.isLearned ? magic.GetMaxParameter() : null;
        m_TextName.Content = magic.typeName;
        m_TextDescription.Content = TextTag.Replace(m_TextDescription, highest?.description ?? Texts.Get("MAGIC_NOT_LEARNED"));
        m_ObjectMaster.SetActive(work.isLearned && magic.isMaster);
        m_MagicIconSpriteSetting.SetBookSprite(m_ImageIcon, magic.magicTypeId);

        // Model takes its types from the keys of this same dictionary, so the type is found.
        PlayerMagic[] levels = [.. Database.instance!.playerMagicTypeDictionary![magic.magicTypeId].Values.OrderBy(static level => (level.rank, level.lv))];
        int[] ranks = [.. levels.Select(static level => (int)level.rank).Distinct()];
        while (m_ItemList.Count < ranks.Length)
        {
            m_ItemList.Add(Utilities.Instantiate<MagicDetailItem>(m_TemplateItemPrefab, m_ScrollRect.Content)!);
        }

        // Rows are never removed, only hidden: after a type with 5 ranks, one with 3 leaves rows 3
        // and 4 switched off.
        for (int i = 0; i < m_ItemList.Count; i++)
        {
            m_ItemList[i].GameObject.SetActive(i < ranks.Length);
            if (i < ranks.Length)
            {
                m_ItemList[i].Setup(magic, levels, ranks[i], highest?.rank ?? 0, i == ranks.Length - 1);
            }
        }

        // 1 is the top; otherwise the window would open where the last type was left.
        m_ScrollRect.VerticalNormalizedPosition = 1;
    }
}
