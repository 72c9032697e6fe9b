/*
 * Fills a table of three columns: a label, the player's value and the monster's. Setup stores the
 * model and fills the table at once; OnUpdate then rebuilds it while the model is alive, ready and
 * without error, and otherwise leaves the last rows standing. UpdateModel clears m_ContentList,
 * lets four methods append their rows in the order of display, and passes the list on. Most cells
 * for both sides come from one formatting function, applied by AddBoth to each side's ActorWork.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using App.Work;
using Engine;
using Fwk.Graphics.UI;

namespace App.Sequence.Battle;

/// <summary>A table over a running fight with all that is known of both sides, reckoned anew in every frame.</summary>
public sealed partial class DebugView : Component
{
    /// <summary>
    /// The order is binding: the place of a name is used as its AbnormalType value and as the
    /// number of its bit in AbnormalFlag.
    /// </summary>
    private static readonly string[] s_Abnormals = ["いたみ", "ねむり", "ちんもく", "まぼろし"];
    /// <summary>
    /// Bound in the same way to AttributeType and AttributeFlag, with places 0 to 11.
    /// </summary>
    private static readonly string[] s_Attributes = ["無", "打", "斬", "爆", "突", "火", "冷", "雷", "闇", "光", "地", "風"];

    [Authored] private WrapContent m_WrapContent = null!;

    /// <summary>
    /// 67 rows are there in any case; effects come on top, so 29 of their rows fit before the list
    /// has to grow.
    /// </summary>
    private readonly List<Content> m_ContentList = new(96);
    private Model m_Model = null!;

    private PlayerUnit player => m_Model.playerUnit;

    private MonsterUnit monster => m_Model.monsterUnit;

    public void Setup(Model model)
    {
        m_Model = model;
        UpdateModel();
    }

    protected override void OnUpdate()
    {
        if (m_Model is { IsDestroyed: false, ready: true, error: false })
        {
            UpdateModel();
        }
    }

    private static string Number(float value) => value.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// Calculates nothing: the total comes from the caller, so both sides of the equation can be
    /// compared. 120, 80, 20 and 1.2 give "120 = (80+20)*1.2".
    /// </summary>
    private static string Sum(int total, int own, int value, float coefficient) => $"{total} = ({own}+{value})*{Number(coefficient)}";

    private static string Parameter(ActorWork actor, ParameterType type)
    {
        ParameterFlag flag = (ParameterFlag)(1 << (int)type);
        float coefficient = actor.GetParameterBufferCoefficient(flag);
        // Only for the two maxima is the override's excess over 1 added: a buffer of 1.25 and an
        // override of 1.5 give 1.75. Attack, defence and magic show their override in rows of
        // their own, through Factor.
        coefficient += type is ParameterType.MaxHp or ParameterType.MaxMp ? actor.GetParameterOverrideCoefficient(flag) - 1 : 0;
        return Sum(actor.GetParameterTotal(type), actor.GetParameter(type), actor.GetParameterBufferValue(flag), coefficient);
    }

    private static string Factor(ActorWork actor, ParameterFlag flag) => "*" + Number(actor.GetParameterOverrideCoefficient(flag));

    private static string State(Func<AbnormalFlag, bool> has)
    {
        // Asks for the bits 1, 2, 4 and 8 in turn and stops at the first that holds, so of several
        // conditions only the earliest in s_Abnormals is named. IndexOf recovers the place from
        // the name, which requires the names to differ.
        int index = Array.FindIndex(s_Abnormals, name => has((AbnormalFlag)(1 << Array.IndexOf(s_Abnormals, name))));
        return index < 0 ? "-" : s_Abnormals[index];
    }

    /// <summary>
    /// An effect aimed at All passes whichever target is asked for, so it stands among its owner's
    /// buffs and also among the other side's debuffs.
    /// </summary>
    private static string[] Effects(Unit unit, int target) =>
        [.. unit.efficacyWorkList.Where(work => work.targetId == target || work.targetId == EfficacyTargetType.All).Select(static work => $"{work.name}({work.GetTurn()})")];

    private void UpdateModel()
    {
        m_ContentList.Clear();
        AddStrength();
        AddEffects();
        AddConditions();
        AddResistances();
        // Comes after all rows are added, because the count is handed over here and the rows are
        // then read from the list by index.
        m_WrapContent.Show<DebugViewListItem>(m_ContentList.Count, (item, index) => item.Setup(m_ContentList[index]));
    }

    /// <summary>
    /// Null becomes an empty cell, so a label alone makes a heading. The invariant culture keeps
    /// numbers the same on every device, and System.Convert is written out because App.Work has a
    /// Convert as well.
    /// </summary>
    private void Add(string label, object? ofPlayer = null, object? ofMonster = null) =>
        m_ContentList.Add(new Content(
            label, System.Convert.ToString(ofPlayer, CultureInfo.InvariantCulture) ?? "", System.Convert.ToString(ofMonster, CultureInfo.InvariantCulture) ?? ""));

    private void AddBoth(string label, Func<ActorWork, string> describe) => Add(label, describe(player.actorWork), describe(monster.actorWork));

    private void AddStrength()
    {
        Add("ユニークID", player.uniqId, monster.uniqId);
        Add("現在HP", player.currentHp, monster.currentHp);
        AddBoth("最大HP", static actor => Parameter(actor, ParameterType.MaxHp));
        // The monster's cell is a fixed 0, not a value read from it.
        Add("現在MP", player.currentMp, 0);
        AddBoth("最大MP", static actor => Parameter(actor, ParameterType.MaxMp));
        AddBoth("攻撃力", static actor => Parameter(actor, ParameterType.Attack));
        ItemWeaponWork? weapon = m_Model.playerWork.weaponWork;
        Add("武器攻撃力", weapon is null ? "-" : $"{weapon.attackValue}({string.Join('+', weapon.attributeArray.Select(static pair => pair.value))})", "-");
        // Reads the entries 0 to 2, so a weapon must have at least three attributes in its array.
        for (int i = 0; i < 3; i++)
        {
            bool isKnown = Work.Convert.DefineId2AttributeType(out AttributeType type, weapon?.attributeArray[i].id ?? 0);
            // Without a weapon the cell is a dash, whatever came of looking up id 0; an id that
            // isn't recognised is shown as Unattribute.
            Add($"　武器属性{i + 1}", weapon is null ? "-" : isKnown ? type : AttributeType.Unattribute, "-");
        }

        AddBoth("防御力", static actor => Parameter(actor, ParameterType.Defence));
        AddBoth("魔法威力", static actor => Parameter(actor, ParameterType.Magic));
    }

    /// <summary>What is lowered stands with the one who suffers from it.</summary>
    private void AddEffects()
    {
        Add("バフ");
        AddBoth("　攻撃力", static actor => Factor(actor, ParameterFlag.Attack));
        AddBoth("　防御力", static actor => Factor(actor, ParameterFlag.Defence));
        AddBoth("　魔法威力", static actor => Factor(actor, ParameterFlag.Magic));
        Add("バフ（残数）");
        AddLists(Effects(player, EfficacyTargetType.Myself), Effects(monster, EfficacyTargetType.Myself));
        Add("デバフ（残数）");
        AddLists(Effects(monster, EfficacyTargetType.Other), Effects(player, EfficacyTargetType.Other));
    }

    private void AddLists(string[] ofPlayer, string[] ofMonster)
    {
        // The longer list sets the number of rows and the shorter is filled up with dashes: three
        // effects against one make three rows. With none on either side no row is added.
        for (int i = 0; i < Math.Max(ofPlayer.Length, ofMonster.Length); i++)
        {
            Add("　効果", ofPlayer.ElementAtOrDefault(i) ?? "-", ofMonster.ElementAtOrDefault(i) ?? "-");
        }
    }

    private void AddConditions()
    {
        Add("種族", player.race, monster.race);
        Add("HP回復量", player.recoveryHp, monster.recoveryHp);
        Add("MP回復量", player.recoveryMp, 0);
        Add("生死", player.isAlive ? "生存" : "死亡", monster.isAlive ? "生存" : "死亡");
        Add("行動", player.canAction ? "可能" : "不可", monster.canAction ? "可能" : "不可");
        Add("モンスターAI");
        Add("　現在の行ID", "-", monster.aiRowId);
        Add("　選択コマンド", "-", monster.aiCommandIndex);
        Add("　アイドル", "-", monster.aiIdleMotionIndex);
        Add("　ループ数", "-", monster.aiIdleLoopCount);
        Add("　通常攻撃回数", "-", monster.GetUsedCount(0));
        // Starts at 1 because 0 is the ordinary attack, counted in the row above.
        for (int i = 1; i <= 4; i++)
        {
            Add($"　コマンド{i}回数", "-", monster.GetUsedCount(i));
        }

        Add("状態異常");
        AddBoth("　状態", static actor => State(actor.abnormalWork.Has));
        AddBoth("　変化", static actor => State(actor.abnormalWork.ReleaseTrigger));
    }

    private void AddResistances()
    {
        Add("状態異常耐性");
        // The index serves twice, as the type's value and as the place of its bit: 3 gives type 3
        // and flag 8. The attribute loops below work alike.
        for (int i = 0; i < s_Abnormals.Length; i++)
        {
            (AbnormalType type, AbnormalFlag flag) = ((AbnormalType)i, (AbnormalFlag)(1 << i));
            AddBoth("　" + s_Abnormals[i], actor => Sum(
                actor.GetAbnormalDefenceTotal(type), actor.GetAbnormalDefence(type), actor.GetAbnormalDefenceBufferValue(flag), actor.GetAbnormalDefenceBufferCoefficient(flag)));
        }

        Add("属性威力");
        for (int i = 0; i < s_Attributes.Length; i++)
        {
            (AttributeType type, AttributeFlag flag) = ((AttributeType)i, (AttributeFlag)(1 << i));
            AddBoth("　" + s_Attributes[i], actor => Sum(
                actor.GetAttributeAttackTotal(type), actor.GetAttributeAttack(type), actor.GetAttributeAttackBufferValue(flag), actor.GetAttributeAttackBufferCoefficient(flag)));
        }

        Add("属性耐性");
        for (int i = 0; i < s_Attributes.Length; i++)
        {
            (AttributeType type, AttributeFlag flag) = ((AttributeType)i, (AttributeFlag)(1 << i));
            AddBoth("　" + s_Attributes[i], actor => Sum(
                actor.GetAttributeDefenceTotal(type), actor.GetAttributeDefence(type), actor.GetAttributeDefenceBufferValue(flag),
                actor.GetAttributeDefenceBufferCoefficient(flag)));
        }
    }
}
