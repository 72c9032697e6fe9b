namespace App.Work;

/// <summary>The icon ids that master records hold for efficacies and abnormal states.</summary>
public enum EfficacyIconType
{
    AbnormalDot = 101,
    AbnormalSleep = 102,
    AbnormalSilence = 103,
    AbnormalHallucination = 104,
    UpAttack = 201,
    UpDefence = 202,
    UpMagic = 203,
    UpMaxHp = 204,
    UpMaxMp = 205,
    UpVmp = 206,
    UpExp = 207,
    UpGold = 208,
    UpCircle = 209,
    DownAttack = 301,
    DownDefence = 302,
    DownMagic = 303,
}
