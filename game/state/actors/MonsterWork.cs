/*
 * Turns a monster's master record into a fighter with base values, defences and a list of battle
 * actions. The constructor does all of this in one go: it looks up the record, copies what others
 * read, sets the base values, collects the actions and calculates last. Afterwards the identity
 * and category fields are fixed, while appearance, city block and create type are left for the
 * caller to set. Two works are equal when their uniqId is the same, whatever their monsterId.
 */
using System.Collections.Generic;
using System.Globalization;
using App.Data;

namespace App.Work;

/// <summary>A monster as a fighter, made from its master record.</summary>
public sealed class MonsterWork : ActorWork
{
    public readonly string uniqId;
    public readonly int monsterId;
    public readonly int dataCategory;
    public readonly MonsterSearchCategory searchCategory;
    public readonly bool battleEnabled;
    public readonly string textureName;
    /// <summary>
    /// Only the reference is fixed: AddAiParameter is public and can lengthen the list after
    /// construction.
    /// </summary>
    public readonly List<AiParameter> aiParameterList = [];

    private readonly string m_Name;
    private readonly MonsterData m_Data;

    /// <summary>A monster that the master data lacks has no strength and does nothing, but can be shown.</summary>
    public MonsterWork(string uniqId, int monsterId, MonsterSearchCategory searchCategory)
    {
        // Without a database or a record an empty MonsterData steps in, so the lines below need no
        // null checks.
        MonsterData data = Database.instance?.GetMonsterData(monsterId) ?? new MonsterData();
        this.uniqId = uniqId;
        this.monsterId = monsterId;
        this.searchCategory = searchCategory;
        m_Data = data;
        dataCategory = data.category;
        battleEnabled = data.battleEnable;
        m_Name = WorkText.Get(data.nameTextId);
        textureName = WorkText.Picture("MonIcon", data.prefabId);

        // Reads m_Data, so it has to come after that field is assigned.
        SetBaseValues();
        AddAiParameter("ATTACK", data.normalAtkActId, data.normalAtkId);
        AddAiParameter("SKILL", data.actionId1, data.commandId1);
        AddAiParameter("SKILL", data.actionId2, data.commandId2);
        AddAiParameter("SKILL", data.actionId3, data.commandId3);
        AddAiParameter("SKILL", data.actionId4, data.commandId4);
        // Comes last, when the base values are in place.
        CalculateAll();
    }

    /// <summary>What a monster was made for.</summary>
    public enum CreateType
    {
        None,
        BattleResume,
        BattleTest,
    }

    public override string name => m_Name;

    public MonsterData data => m_Data;

    /// <summary>The map shows the monster now.</summary>
    public bool appearance { get; set; }

    public string cityBlockUniqId { get; set; } = string.Empty;

    public CreateType createType { get; set; }

    /// <summary>Without an index or a command there is no action.</summary>
    public void AddAiParameter(string actionName, int actonIndex, int commandId)
    {
        // A record with fewer than four skills leaves zeros in the rest, and those are skipped
        // here, so the list has no gaps.
        if (actonIndex != 0 && commandId != 0)
        {
            // The first action has no number: index 1 gives "SKILL", index 2 gives "SKILL_2".
            string actionId = actonIndex == 1 ? actionName : string.Create(CultureInfo.InvariantCulture, $"{actionName}_{actonIndex}");
            aiParameterList.Add(new AiParameter(actionId, commandId));
        }
    }

    public override bool Equals(object? obj) => obj is MonsterWork other && other.uniqId == uniqId;

    /// <summary>
    /// Uses the same field as Equals, so equal works share a hash code.
    /// </summary>
    public override int GetHashCode() => uniqId.GetHashCode();

    private void SetBaseValues()
    {
        SetParameter(ParameterType.Attack, m_Data.attack);
        SetParameter(ParameterType.Defence, m_Data.defence);
        SetParameter(ParameterType.MaxHp, m_Data.maxHp);

        SetAbnormalDefence(AbnormalType.Dot, m_Data.abnormalDot);
        SetAbnormalDefence(AbnormalType.Sleep, m_Data.abnormalSleep);
        SetAbnormalDefence(AbnormalType.Silence, m_Data.abnormalSilence);
        SetAbnormalDefence(AbnormalType.Hallucination, m_Data.abnormalHallucination);

        // The position in the array is the attribute type, so AttributeDefences.Of has to keep the
        // order of the enum.
        int[] attributeDefences = AttributeDefences.Of(m_Data);
        for (int i = 0; i < attributeDefences.Length; i++)
        {
            SetAttributeDefence((AttributeType)i, attributeDefences[i]);
        }
    }

    /// <summary>An action that the monster plays in battle, and the command that says what it does.</summary>
    public readonly struct AiParameter(string actionId, int commandId)
    {
        public readonly string actionId = actionId;
        public readonly int commandId = commandId;
    }
}
