/*
 * Names the looks of a popup; each number is an index into m_Prefabs, so both must keep the same
 * order.
 */
namespace App.Sequence.Battle.Effects;

public sealed partial class PopupLabelManager
{
    public enum Kind
    {
        CriticalNormal = 0,
        CriticalResist = 1,
        CriticalWeak = 2,
        DamageDot = 3,
        DamageNormal = 4,
        DamageResist = 5,
        DamageWeak = 6,
        Guard = 7,
        Miss = 8,
        RecoveryHP = 9,
        RecoveryMP = 10,
    }
}
