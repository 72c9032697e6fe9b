using App.Data;

namespace App.Work;

/// <summary>Tells whether using an item now would have any effect, on the map or in battle.</summary>
public sealed class PlayerCondition(PlayerCondition.IFieldTarget? fieldTarget, PlayerCondition.IPlayerTarget? playerTarget, bool isFieldMap)
{
    /// <summary>How much of an item would take effect.</summary>
    public enum Effect
    {
        None,
        All,
        Overlap,
    }

    /// <summary>Knows which field efficacies are active.</summary>
    public interface IFieldTarget
    {
        bool ContainsEfficacyKind(int efficacyKind);
    }

    /// <summary>Knows how the player is.</summary>
    public interface IPlayerTarget
    {
        int currentHp { get; }

        int currentMp { get; }

        int maxHp { get; }

        int maxMp { get; }

        bool ContainsAbnormal(AbnormalFlag flag);

        bool ContainsParameterOverride(ParameterFlag flag);
    }

    public Effect CanUseItem(ItemWork itemWork)
    {
        if (!(isFieldMap ? itemWork.isMapEnable : itemWork.isBattleEnable)
            || Database.instance is not { } db
            || db.GetEfficacyGroup(itemWork.efficacyGroupId) is not { } group)
        {
            return Effect.None;
        }

        bool? first = TakesEffect(db, group.efficacyClass1, group.efficacyDataId1);
        bool? second = TakesEffect(db, group.efficacyClass2, group.efficacyDataId2);
        bool? third = TakesEffect(db, group.efficacyClass3, group.efficacyDataId3);
        if (first != true && second != true && third != true)
        {
            return Effect.None;
        }

        return first == false || second == false || third == false ? Effect.Overlap : Effect.All;
    }

    /// <summary>Gives no answer for an efficacy that isn't there or doesn't count.</summary>
    private bool? TakesEffect(Database db, int classId, int dataId) => classId switch
    {
        EfficacyGroup.Item => TakesEffect(db.GetEfficacyDefine(db.GetItemEfficacyData(dataId)?.efficacyDefineId ?? 0)),
        EfficacyGroup.Field => TakesEffect(db.GetEfficacyDefine(db.GetFieldEfficacyData(dataId)?.efficacyDefineId ?? 0)),
        EfficacyGroup.Permanent or EfficacyGroup.Magicbook or EfficacyGroup.Battle => true,
        _ => null,
    };

    private bool? TakesEffect(EfficacyDefine? define)
    {
        switch (define?.efficacyKind)
        {
            case null:
                return null;
            case EfficacyKind.ParameterOverride:
                return playerTarget?.ContainsParameterOverride((ParameterFlag)define.bit) == false;
            case EfficacyKind.HpRecovery:
                return playerTarget?.currentHp < playerTarget?.maxHp;
            case EfficacyKind.MpRecovery:
                return playerTarget?.currentMp < playerTarget?.maxMp;
            case EfficacyKind.AbnormalRecovery:
                return playerTarget?.ContainsAbnormal((AbnormalFlag)define.bit) == true;
            case EfficacyKind.VmpUp:
            case EfficacyKind.ExpUp:
            case EfficacyKind.GoldUp:
            case EfficacyKind.CircleRangeUp:
                return fieldTarget?.ContainsEfficacyKind(define.efficacyKind) == false;
            default:
                // Nothing that the player has now stands against the others, such as an escape or a key.
                return true;
        }
    }
}
