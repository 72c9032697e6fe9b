using System;
using App.UI;
using Engine;
using Fwk.Core;

namespace App.Sequence.PresentBox;

/// <summary>A present in the list, with the button that receives it.</summary>
public sealed class ListItemArrived : Component
{
    [Authored] private PresentLabel m_Label = null!;
    [Authored] private Text m_TextReceivablePeriod = null!;
    [Authored] private GameObject m_Look = null!;

    private PresentWork? m_PresentWork;
    private Action<string>? m_OnClickReceive;

    public void Setup(PresentWork work, Action<string> onClickReceive)
    {
        m_PresentWork = work;
        m_OnClickReceive = onClickReceive;

        // Announced, but not told of: its place stays empty.
        m_Look.SetActive(work.isActive);
        if (work.isActive)
        {
            m_Label.Setup(work);
            m_TextReceivablePeriod.Content = Texts.Get("PRESENT_UNTIL", work.period);
        }
    }

    public void OnClickReceive()
    {
        if (m_PresentWork is { isActive: true })
        {
            m_OnClickReceive.Call(m_PresentWork.id);
        }
    }
}
