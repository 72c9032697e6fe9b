/*
 * Defines the two records that MagicWork keeps for each rank. An AllParameter is made once in the
 * MagicWork constructor from the top level of a rank, whatever the player has learned. A
 * BattleParameter is made by CalculateParameter from the level that the experience reaches, and a
 * new one replaces it when the experience is calculated again.
 */
using App.Data;

namespace App.Work;

public sealed partial class MagicWork
{
    /// <summary>A rank as it is at its highest level.</summary>
    public sealed class AllParameter(string magicName, int rank, int magicPower)
    {
        public readonly string magicName = magicName;
        public readonly int rank = rank;
        public readonly int magicPower = magicPower;
    }

    /// <summary>A rank as the player masters it, for the battle.</summary>
    public sealed class BattleParameter
    {
        public readonly string actionId;
        public readonly string name;
        public readonly string description;
        public readonly float coefficient;
        /// <summary>
        /// MagicWork compares this with the levels in the master data to tell whether a rank, or
        /// the whole type, is finished.
        /// </summary>
        public readonly int lv;
        public readonly int rank;
        public readonly int exp;
        public readonly int magicPower;
        public readonly bool isRecovery;
        public readonly AttributePair[] attributeArray;
        public readonly int targetId;
        public readonly int accuracy;
        public readonly int efficacyGroupId;

        internal BattleParameter(PlayerMagic level, Command command)
        {
            // Progress comes from the level: action, coefficient, lv, rank and exp. Texts, power,
            // attributes, target and accuracy come from the command that the level points to.
            actionId = level.actionId;
            name = WorkText.Get(command.nameId);
            description = WorkText.Get(command.descriptionId);
            coefficient = level.correctionValue;
            lv = level.lv;
            rank = level.rank;
            exp = level.exp;
            magicPower = command.magicPower;
            isRecovery = command.commandType == (int)CommandType.MagicRecovery;
            attributeArray =
            [
                new(command.attributeId1, command.attributeValue1),
                new(command.attributeId2, command.attributeValue2),
                new(command.attributeId3, command.attributeValue3),
            ];
            targetId = command.targetId;
            accuracy = command.attackAccuracy;
            efficacyGroupId = command.efficacyGroupId;
        }
    }
}
