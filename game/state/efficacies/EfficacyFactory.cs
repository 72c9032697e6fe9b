/*
 * Turns an efficacy group id into works that EfficacyExecutor can run. CreateEfficacyWork reads
 * the group, has one helper build the abnormal state and another the three pairs of class and data
 * id, and AddList leaves out what came back null. A work needs both its data record and the
 * EfficacyDefine that the record points to. CreateEfficacyBattleWork stands apart and rebuilds a
 * single battle effect.
 */
using System.Collections.Generic;
using System.Diagnostics.CodeAnalysis;
using App.Data;

namespace App.Work;

/// <summary>Makes efficacies from master records; what the master data lacks yields none.</summary>
public static class EfficacyFactory
{
    /// <summary>Appends the group's efficacies: its abnormal state first, then its three others.</summary>
    public static void CreateEfficacyWork([NotNull] ref List<EfficacyWork>? efficacyWorkList, int efficacyGroupId)
    {
        // Comes before the early return, so the caller gets a list even for group 0, as NotNull
        // promises. Entries already in a list stay; one group adds at most four.
        efficacyWorkList ??= new List<EfficacyWork>(4);
        if (efficacyGroupId == 0 || Database.instance is not { } db || db.GetEfficacyGroup(efficacyGroupId) is not { } group)
        {
            return;
        }

        AddList(efficacyWorkList, CreateEfficacyAbnormalWork(db, group.abnormalDataId));
        AddList(efficacyWorkList, CreateEfficacyWork(db, group.efficacyClass1, group.efficacyDataId1));
        AddList(efficacyWorkList, CreateEfficacyWork(db, group.efficacyClass2, group.efficacyDataId2));
        AddList(efficacyWorkList, CreateEfficacyWork(db, group.efficacyClass3, group.efficacyDataId3));
    }

    /// <summary>Takes up the efficacy of an interrupted battle with the turns that it had left.</summary>
    public static EfficacyBattleWork? CreateEfficacyBattleWork(int dataId, int turn) =>
        Database.instance is { } db
        && db.GetBattleEfficacyData(dataId) is { } data
        && db.GetEfficacyDefine(data.efficacyDefineId) is { } define
            ? new EfficacyBattleWork(data, define, turn)
            : null;

    private static EfficacyAbnormalWork? CreateEfficacyAbnormalWork(Database db, int dataId) =>
        db.GetAbnormalData(dataId) is { } data && db.GetEfficacyDefine(data.abnormalEfficacyId) is { } define
            ? new EfficacyAbnormalWork(data, define)
            : null;

    /// <summary>
    /// The class chooses the table in which dataId is looked up, so one dataId can mean different
    /// records. When a guard fails, the switch falls through to the last arm: Battle without its
    /// data gives null, just like an unknown class. Battle works made here get one turn on top of
    /// the data, so an efficacyTurn of 3 starts at 4.
    /// </summary>
    private static EfficacyWork? CreateEfficacyWork(Database db, int classId, int dataId) => classId switch
    {
        EfficacyGroup.Item when db.GetItemEfficacyData(dataId) is { } data && db.GetEfficacyDefine(data.efficacyDefineId) is { } define
            => new EfficacyItemWork(data, define),
        EfficacyGroup.Permanent when db.GetPermanentEfficacyData(dataId) is { } data && db.GetEfficacyDefine(data.efficacyDefineId) is { } define
            => new EfficacyPermanentWork(data, define),
        EfficacyGroup.Field when db.GetFieldEfficacyData(dataId) is { } data && db.GetEfficacyDefine(data.efficacyDefineId) is { } define
            => new EfficacyFieldWork(data, define),
        EfficacyGroup.Equip when db.GetEquipEfficacyData(dataId) is { } data && db.GetEfficacyDefine(data.efficacyDefineId) is { } define
            => new EfficacyEquipWork(data, define),
        EfficacyGroup.Magicbook when db.GetMagicbookEfficacyData(dataId) is { } data && db.GetEfficacyDefine(data.efficacyDefineId) is { } define
            => new EfficacyMagicbookWork(data, define),
        EfficacyGroup.Battle when db.GetBattleEfficacyData(dataId) is { } data && db.GetEfficacyDefine(data.efficacyDefineId) is { } define
            => new EfficacyBattleWork(data, define),
        _ => null,
    };

    private static void AddList(List<EfficacyWork> efficacyWorkList, EfficacyWork? efficacyWork)
    {
        if (efficacyWork is not null)
        {
            efficacyWorkList.Add(efficacyWork);
        }
    }
}
