/*
 * Supplies the shared drip list with the player's item drips and posts a draw for one of them.
 * Load turns the server's answer into DripEntry values, and Create makes an ItemDripWork from
 * each.
 */
using System;
using App.Network.Service.My;
using App.Sequence.Drips;
using App.Work;

namespace App.Sequence.ItemDrip;

/// <summary>Drips that cost pieces of an item, and gold.</summary>
public sealed class Model : DripModel
{
    /// <summary>
    /// Gold equal to the price is enough. Any other kind of drip gets false.
    /// </summary>
    public override bool HasGoldForDrip(DripWork work) => work is ItemDripWork drip && GameWork.instance!.gold >= drip.useGold;

    protected override void Load(int limit, int offset, Action<DripEntry[], int> onFinish) => new MyItemDrips().GetPaging(
        MyItemDrips.Sort.Enabled,
        (drips, count) => onFinish(Array.ConvertAll(drips, static drip => new DripEntry(drip.id, drip.count, drip.isNew)), count),
        limit,
        offset);

    protected override DripWork? Create(DripEntry entry) => ItemDripWork.Create(entry.id, entry.count, entry.isNew);

    protected override void Post(DripWork work, Action<DripResultWork> onSuccess, Action onFailure) => new MyItemDrips().DripPost(
        work.dripId,
        answer =>
        {
            // Count and gold are brought up to date before onSuccess, so that what follows reckons
            // with what is left.
            work.SetCount(answer.remainingItemCount);
            GameWork.instance!.gold = answer.remainingGold;
            onSuccess(new DripResultWork(answer.id, answer.count, answer.destroyedCount, answer.presentBox, answer.isNew));
        },
        onFailure);
}
