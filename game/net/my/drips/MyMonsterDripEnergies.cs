using System;
using App.Network.Entity.MonsterDrip;

namespace App.Network.Service.My;

/// <summary>The drips that pay with the energy of monsters.</summary>
public sealed class MyMonsterDripEnergies() : DripRequest<MonsterDrip, MonsterDripResult>("/my/monsterDripEnergies")
{
    /// <summary>The player has seen the new ones.</summary>
    public void DropNewPost(Action? onSuccess)
    {
        Begin("dropNew");
        PostJson(NoBody, Nothing(onSuccess), null);
    }
}
