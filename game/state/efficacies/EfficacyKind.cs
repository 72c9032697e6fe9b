/*
 * Numbers by which EfficacyWork picks the actor call that applies or undoes an efficacy, and by
 * which ItemStrength finds an item's matching bonuses.
 */
namespace App.Work;

/// <summary>What an efficacy does, as master records name it.</summary>
public static class EfficacyKind
{
    public const int ParameterOverride = 10;
    public const int ParameterBuffer = 20;
    public const int AbnormalDefenceBuffer = 30;
    public const int AttributeAttackBuffer = 40;
    public const int AttributeDefenceBuffer = 50;
    public const int HpRecovery = 60;
    public const int MpRecovery = 70;
    public const int AbnormalRecovery = 80;
    /// <summary>
    /// EfficacyWork.Apply throws NotImplementedException for this kind and for those from 1000 up,
    /// so BeginEfficacy returns false for them.
    /// </summary>
    public const int MaxUp = 90;
    public const int Abnormal = 100;
    public const int MonsterEscape = 110;
    public const int KindTreasureBoxOpen = 1000;
    public const int KindTreasureBoxSlot = 1010;
    public const int BagUp = 1040;
    public const int VmpUp = 1050;
    public const int ExpUp = 1060;
    public const int GoldUp = 1070;
    public const int CircleRangeUp = 1080;
    public const int MagicExp = 1090;
    public const int Continue = 1100;
}
