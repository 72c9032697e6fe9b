using System.Linq;
using App.Timeline;
using Engine;
using Fwk.Core;

namespace App.Sequence.TestTimeline;

/// <summary>Buttons that make the production, play it, and take it away.</summary>
public sealed class View : ScreenView
{
    private const int SampleItem = 310000001;
    private const int Samples = 5;

    [Authored] private GameObject m_TimelineTemplate = null!;
    private DripTimelineController? m_TimelineController;

    public void OnClickGenerate()
    {
        OnClickDestroy();
        m_TimelineController = Utilities.Instantiate(m_TimelineTemplate, null)!.GetComponent<DripTimelineController>();
    }

    /// <summary>The first of five products comes out.</summary>
    public void OnClickPlay()
    {
        if (m_TimelineController is { } controller)
        {
            DripTimelineController.DripInfo[] infos = [.. Enumerable.Range(1, Samples).Select(static rank => new DripTimelineController.DripInfo(rank, SampleItem, 1))];
            controller.Play(infos, infos[0], null);
        }
    }

    public void OnClickDestroy()
    {
        m_TimelineController?.GameObject.Destroy();
        m_TimelineController = null;
    }

    /// <summary>Its cameras would go on over the next screen.</summary>
    protected override void OnDestroy() => OnClickDestroy();
}
