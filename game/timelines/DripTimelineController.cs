using System;
using System.Collections.Generic;
using System.Linq;
using App.General;
using App.Sound;
using App.UI;
using App.Work;
using Engine;
using Fwk.Audio;
using Fwk.Core;

namespace App.Timeline;

/// <summary>Plays the drip machine: all that a drip may bring whirls about in it, as often as it is likely, and then one comes out.</summary>
public sealed class DripTimelineController : Component
{
    private const string Execution = "ExecutionBlock";

    [Authored] private Transform m_DripIconsRoot = null!;
    [Authored] private DripTimelineIcon m_ResultDripIcon = null!;
    [Authored] private TimelineController m_TimelineController = null!;
    [Authored] private ToggleTimelineTrack? m_ElectricToggle;
    [Authored] private ToggleTimelineTrack? m_ReactWellToggle;
    [Authored] private ToggleTimelineTrack? m_ExtractWellToggle;

    /// <summary>What shines behind a product, from the rarest rank on.</summary>
    [Authored] private ToggleGroupGameObject? m_CompleteToggle;
    [Authored] private DripCombinationSetting m_DripCombinationSettings = null!;

    private DripTimelineIcon[] m_Icons = [];
    private IKitAudioHandle? m_StartAudioHandle;

    /// <param name="infos">All that it may bring, from the rarest on.</param>
    /// <param name="resultInfo">What it brings.</param>
    /// <param name="onFinish">Called when that is out.</param>
    public void Play(IReadOnlyList<DripInfo> infos, DripInfo resultInfo, Action? onFinish)
    {
        StopSE();
        ShowProducts(infos);
        Show(m_ResultDripIcon, resultInfo);
        if (m_DripCombinationSettings.GetDripCombination(resultInfo.rateRank) is { } combination)
        {
            m_ElectricToggle?.SetValue(combination.electric);
            m_ReactWellToggle?.SetValue(combination.reactWell);
            m_ExtractWellToggle?.SetValue(combination.extractWell);
            m_CompleteToggle?.SetIndex((int)combination.dripRank);
        }

        PlaySE();
        m_TimelineController.PlayBlock(Execution, () =>
        {
            StopSE();
            onFinish.Call();
        });
    }

    /// <summary>Fills the machine with what may come out.</summary>
    public void ShowProducts(IReadOnlyList<DripInfo> infos)
    {
        if (m_Icons.Length == 0 || infos.Count == 0)
        {
            return;
        }

        IEnumerable<DripInfo> shuffled = ShareOut(infos, m_Icons.Length).OrderBy(static _ => EngineHost.Current.Random.Range(0f, 1));
        foreach ((DripTimelineIcon icon, DripInfo info) in m_Icons.Zip(shuffled))
        {
            Show(icon, info);
        }
    }

    /// <summary>The product is out at once, and who waits for it is told. Once it is out, nothing happens.</summary>
    public void Skip()
    {
        StopSE();
        m_TimelineController.SkipBlock(Execution);
    }

    /// <summary>Back to the machine that waits for a drop.</summary>
    public void ResetAnimation()
    {
        StopSE();
        m_TimelineController.Stop();
    }

    /// <summary>The machine makes room for a monster.</summary>
    public void PlayFriendMonster()
    {
        StopSE();
        m_TimelineController.PlayBlock("ShowMonsterBlock", null);
    }

    public void PlaySE() => m_StartAudioHandle = SoundManager.instance.Play("SE_DRIP_START");

    public void StopSE()
    {
        m_StartAudioHandle?.Stop();
        m_StartAudioHandle = null;
    }

    protected override void OnCreate() => m_Icons = [.. m_DripIconsRoot.GameObject.GetComponentsInChildren<DripTimelineIcon>(true)];

    protected override void OnDestroy() => StopSE();

    private static void Show(DripTimelineIcon icon, DripInfo info)
    {
        if (info.itemWork is { } item)
        {
            icon.Setup(item);
        }
    }

    /// <summary>Gives each row as many places as it is likely, but one at least; the last takes what is left.</summary>
    private static List<DripInfo> ShareOut(IReadOnlyList<DripInfo> infos, int places)
    {
        List<DripInfo> shared = [];
        float total = infos.Sum(static info => info.rate);
        int last = Math.Min(places, infos.Count) - 1;
        for (int i = 0; i <= last; i++)
        {
            int count = i == last ? places : Math.Max((int)Math.Round(places * (infos[i].rate / total), MidpointRounding.AwayFromZero), 1);
            shared.AddRange(Enumerable.Repeat(infos[i], Math.Max(count, 0)));
            total -= infos[i].rate;
            places -= count;
        }

        return shared;
    }

    /// <summary>A product of a drip.</summary>
    /// <param name="rateRank">How unlikely it is; 0 is the rarest.</param>
    /// <param name="itemId">What it is.</param>
    /// <param name="rate">1 for certain.</param>
    public sealed class DripInfo(int rateRank, int itemId, float rate)
    {
        public int rateRank { get; } = rateRank;

        public float rate { get; } = rate;

        public ItemWork? itemWork { get; } = ItemFactory.CreateItemWork(itemId, 1, false);
    }
}
