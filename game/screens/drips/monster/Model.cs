/*
 * Supplies the shared drip list with the player's monster drips, whose energy serves as the count,
 * and posts a draw for one of them. It doesn't override HasGoldForDrip, so gold never stands in
 * the way. It also notes which new drips were shown, for the moment the screen closes.
 */
using System;
using System.Collections.Generic;
using App.Network.Entity.MonsterDrip;
using App.Network.Service.My;
using App.Sequence.Drips;
using App.Work;

namespace App.Sequence.MonsterDrip;

/// <summary>Drips that cost what monsters have left.</summary>
public sealed class Model : DripModel
{
    /// <summary>
    /// A set, because a cell may show the same drip repeatedly. DropNewPostItems only asks whether
    /// it is empty.
    /// </summary>
    private readonly HashSet<int> m_ShowedNewMonsterDripIds = [];

    public override void AddShowedItem(DripWork work)
    {
        if (work.isNew)
        {
            m_ShowedNewMonsterDripIds.Add(work.dripId);
        }
    }

    public override void DropNewPostItems()
    {
        // Spares the server a request if the player has seen nothing new.
        if (m_ShowedNewMonsterDripIds.Count > 0)
        {
            new MyMonsterDripEnergies().DropNewPost(null);
        }
    }

    protected override void Load(int limit, int offset, Action<DripEntry[], int> onFinish) => new MyMonsterDripEnergies().GetPaging(
        MyMonsterDripEnergies.Sort.Enabled,
        (drips, count) => onFinish(Array.ConvertAll(drips, static drip => new DripEntry(drip.id, drip.energy, drip.isNew)), count),
        limit,
        offset);

    protected override DripWork? Create(DripEntry entry) => MonsterDripWork.Create(entry.id, entry.count, entry.isNew);

    protected override void Post(DripWork work, Action<DripResultWork> onSuccess, Action onFailure) => new MyMonsterDripEnergies().DripPost(
        work.dripId,
        answer =>
        {
            work.SetCount(answer.remainingEnergy);
            GeneratedItem item = answer.product!.item!;
            // An answer must have an item, but a monster joins only sometimes. Without one the
            // result gets id 0 and isn't new.
            JoinedMonster? monster = answer.product.monster;
            onSuccess(new DripResultWork(
                item.id, item.count, answer.destroyedCount, answer.presentBox, item.isNew, monster?.id ?? 0, monster?.isNew ?? false));
        },
        onFailure);
}
