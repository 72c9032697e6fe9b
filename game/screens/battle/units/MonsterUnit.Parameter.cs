/*
 * Joins an action id with the values of one command, read once when the MonsterUnit is built, so
 * that GetShot can pick it and CalculateAttack can use it without going back to the database.
 */
using App.Data;
using App.Work;

namespace App.Sequence.Battle;

public sealed partial class MonsterUnit
{
    /// <summary>Something that the monster can do.</summary>
    public sealed class Parameter(string actionId, Command command)
    {
        public readonly string actionId = actionId;
        public readonly string commandName = WorkText.Get(command.nameId);
        public readonly float powerRate = command.powerRate;
        /// <summary>
        /// The order of the three slots matters, because the first to yield a real attribute
        /// decides how the blow looks. A slot whose id does not convert is skipped when the damage
        /// is added up.
        /// </summary>
        public readonly AttributePair[] attributeArray =
        [
            new(command.attributeId1, command.attributeValue1),
            new(command.attributeId2, command.attributeValue2),
            new(command.attributeId3, command.attributeValue3),
        ];

        public readonly int targetId = command.targetId;
        public readonly int accuracy = command.attackAccuracy;
        public readonly int efficacyGroupId = command.efficacyGroupId;

        /// <summary>A <see cref="CommandType"/>.</summary>
        public readonly int commandType = command.commandType;

        /// <summary>Silence keeps the monster from it.</summary>
        public readonly bool isMagic = command.commandType is (int)CommandType.MagicAttack or (int)CommandType.MagicRecovery;
    }
}
