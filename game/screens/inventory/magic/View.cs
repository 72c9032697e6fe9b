/*
 * Shows the model's types as rows and opens MagicDetailWindow for the one that is held. Setup has
 * to come before any long tap, which searches the model; OnInitializeDetailScrollItemList ties the
 * rows' touches to that search and to the scrolling.
 */
using System.Collections.Generic;
using System.Linq;
using App.UI;
using Engine;
using Fwk.Graphics.UI;

namespace App.Sequence.MagicCustomization;

/// <summary>A row for each type of magic; who rests a finger on one reads all about it.</summary>
public sealed class View : ScreenView
{
    [Authored] private WrapContent m_DetailWrapContent = null!;
    [Authored] private ScrollRect m_DetailScroll = null!;
    [Authored] private MagicDetailWindow m_MagicDetailWindow = null!;

    private Model m_Model = null!;

    public void Setup(Model model)
    {
        m_Model = model;
        m_DetailWrapContent.Show<MagicDetailIcon>(model.magicStatusWorks.Count, (icon, index) =>
            icon.Setup(model.magicStatusWorks[index].magicWork, !model.magicStatusWorks[index].isLearned));
    }

    public override void OnClickBack()
    {
        m_DetailScroll.StopMovement();
        base.OnClickBack();
    }

    public void OnClickHelp() => HelpWindow.Show(HelpWindow.HelpType.MagicCustomization, null, null);

    public void OnLongTapIcon(GameObject row)
    {
        // The row only knows its magicWork, but the window also needs isLearned, so the entry is
        // searched by the work. If none matches, nothing opens.
        if (m_Model.magicStatusWorks.FirstOrDefault(work => work.magicWork == row.GetComponent<MagicDetailIcon>()?.magicWork) is { } shown)
        {
            m_MagicDetailWindow.Open(shown);
        }
    }

    public void OnInitializeDetailScrollItemList(List<RectTransform> items)
    {
        foreach (RectTransform item in items)
        {
            TouchReceiver touches = item.GetComponent<TouchReceiver>()!;
            // The rows take the touches, so without this a drag that begins on one wouldn't move
            // the list.
            touches.PassDragsTo(m_DetailScroll);
            touches.onBeginLongTap.AddListener(OnLongTapIcon);
        }
    }
}
