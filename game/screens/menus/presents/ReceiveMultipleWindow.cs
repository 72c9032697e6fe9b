using System.Collections.Generic;
using App.UI;
using Engine;
using Fwk.Graphics.UI;

namespace App.Sequence.PresentBox;

/// <summary>Lists all that was received at once. It is as high as its rows, up to the height that it was made with.</summary>
public sealed class ReceiveMultipleWindow : ReceiveWindow
{
    [Authored] private WrapContent m_WrapContent = null!;
    [Authored] private RectTransform m_Panel = null!;
    [Authored] private RectTransform m_List = null!;
    [Authored] private RectTransform m_RowTemplate = null!;

    private float m_Highest;

    public void Show(List<PresentWork> received)
    {
        Open(SoundSetting.Type.Fanfare);
        float missing = m_List.SizeDelta.Y - (received.Count * m_RowTemplate.SizeDelta.Y);
        m_Panel.SizeDelta = m_Panel.SizeDelta with { Y = m_Highest - float.Max(missing, 0) };
        m_WrapContent.Show<PresentLabel>(received.Count, (row, index) => row.Setup(received[index]));
    }

    protected override void OnCreate() => m_Highest = m_Panel.SizeDelta.Y;
}
