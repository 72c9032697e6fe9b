using System;
using System.Collections;
using System.Linq;
using App.Timeline;
using App.UI;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Graphics;
using Fwk.Scene;

namespace App.Sequence.Drips;

/// <summary>The machine on its stage, and what it shows when a drip was put into it. The player stays until the result is closed.</summary>
public class DripProduction : Component
{
    private const float DelayOfResult = 0.5f;

    [Authored] private GameObject m_DripTimelinePrefab = null!;
    [Authored] private DripResultWindow m_DripResultWindowPrefab = null!;

    private DripResultWindow? m_DripResultWindow;

    /// <summary>The stage covers the map as soon as its cameras look at it.</summary>
    public bool isShown { set => timeline.GameObject.GetComponentsInChildren<Camera>(true).ForEach(camera => camera.Enabled = value); }

    protected DripTimelineController timeline { get; private set; } = null!;

    /// <summary>Fills the machine with what may come out of a drip.</summary>
    public void ShowProducts(DripWork work) => timeline.ShowProducts([.. DripModel.GetDripRateInfos(work).Select(ToDripInfo)]);

    /// <param name="work">What went in.</param>
    /// <param name="result">What comes out.</param>
    /// <param name="message">What is said of it.</param>
    /// <param name="canDripAgain">The player could pay for another one.</param>
    /// <param name="onOneMoreDrip">He wants one.</param>
    /// <param name="onFinish">All was shown, and the machine waits as before.</param>
    public void Play(DripWork work, DripResultWork result, string message, bool canDripAgain, Action? onOneMoreDrip, Action? onFinish)
    {
        // The back key must not lead away from what was just won.
        IDisposable backKey = Owns(BackKey.Hold());
        isShown = true;
        StartRoutine(Show());

        IEnumerator Show()
        {
            DripRateInfo[] infos = DripModel.GetDripRateInfos(work);
            DripRateInfo drawn = Array.Find(infos, info => info.availableItem.itemId == result.itemWork?.itemId) ?? infos[^1];
            bool isOut = false;
            timeline.Play([.. infos.Select(ToDripInfo)], ToDripInfo(drawn), () => isOut = true);
            yield return Wait.Until(() => isOut);
            yield return Wait.Seconds(DelayOfResult);

            bool isClosed = false;
            m_DripResultWindow = GameObject.Instantiate(m_DripResultWindowPrefab, UIRoot.instance!.FindRoot(UIRoot.Main)!.Transform);
            m_DripResultWindow.Setup(result, drawn.rateRank, work, canDripAgain, message, () => isClosed = true, onOneMoreDrip);
            yield return Wait.Until(() => isClosed);
            AddLog(result);
            yield return ShowMore(result);
            ResetAll();
            backKey.Dispose();
            onFinish.Call();
        }
    }

    /// <summary>Shows at once what comes out.</summary>
    public virtual void SkipToResult() => timeline.Skip();

    /// <summary>What comes after the product.</summary>
    protected virtual IEnumerator ShowMore(DripResultWork result)
    {
        yield break;
    }

    protected virtual void ResetAll() => timeline.ResetAnimation();

    protected override void OnCreate() => timeline = GameObject.Instantiate(m_DripTimelinePrefab).GetComponent<DripTimelineController>()!;

    protected override void OnDestroy()
    {
        timeline.GameObject.Destroy();
        m_DripResultWindow?.GameObject.Destroy();
    }

    private static DripTimelineController.DripInfo ToDripInfo(DripRateInfo info) => new(info.rateRank, info.availableItem.itemId, info.rate);

    /// <summary>Says where a product went that found no room.</summary>
    private static void AddLog(DripResultWork result)
    {
        if (result is { sentPresent: true, itemWork: { } item })
        {
            InformationLogManager.instance?.AddPresentBox(item.name, item.bagCount);
        }

        if (result.destroyedCount > 0)
        {
            InformationLogManager.instance?.AddDestroyedItem();
        }
    }
}
