using System.Globalization;
using System.Numerics;
using App.Data;

namespace App.Field.Models;

/// <summary>The bodies of monsters.</summary>
public sealed class MonsterModelManager : BaseModelManager<MonsterModelManager, MonsterModelView>
{
    /// <summary>None when the id is in use.</summary>
    /// <param name="uniqId">The monster's.</param>
    /// <param name="name">The monster's.</param>
    /// <param name="monsterData">What kind it is.</param>
    /// <param name="cityBlockUniqId">The block on which it stands.</param>
    public MonsterModelView? Create(string uniqId, string name, MonsterData monsterData, string cityBlockUniqId) => Create(uniqId, name, new ModelLook(
        monsterData.prefabId,
        string.Create(CultureInfo.InvariantCulture, $"act_mon{monsterData.actionFile:D3}"),
        new Vector2(monsterData.shadowRadiusX, monsterData.shadowRadiusY),
        new TouchColliderGenerator(monsterData),
        new VisibleColliderGenerator(monsterData)));

    public override string GetDebugName() => "Monster";
}
