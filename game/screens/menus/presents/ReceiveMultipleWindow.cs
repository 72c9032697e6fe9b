using System.Collections.Generic;
using App.UI;
using Engine;
using Fwk.Graphics.UI;

namespace App.Sequence.PresentBox;

/// <summary>Lists all that was received at once.</summary>
public sealed class ReceiveMultipleWindow : ReceiveWindow
{
    [Authored] private WrapContent m_WrapContent = null!;

    public void Show(List<PresentWork> received)
    {
        Open(SoundSetting.Type.Fanfare);
        m_WrapContent.Show<PresentLabel>(received.Count, (row, index) => row.Setup(received[index]));
    }
}
