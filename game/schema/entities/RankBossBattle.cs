namespace App.Network.Entity.RankBossBattle;

/// <summary>Starts the battle against a rank boss.</summary>
public class Starting
{
    public string playerRankBossMonsterId = string.Empty;
}

/// <summary>A rank-boss battle that has started.</summary>
public class Battle : Entity.Battle.Battle;

/// <inheritdoc/>
public class UsedPocketItem : Entity.Battle.UsedPocketItem;

/// <inheritdoc/>
public class AbnormalResult : Entity.Battle.AbnormalResult;

/// <inheritdoc/>
public class Losing : Entity.Battle.Losing;

/// <inheritdoc/>
public class Winning : Entity.Battle.Winning;

/// <inheritdoc/>
public class WinningWithTapLocation : Entity.Battle.WinningWithTapLocation;

/// <inheritdoc/>
public class Escaping : Entity.Battle.Escaping;

/// <inheritdoc/>
public class EfficacyResuming : Entity.Battle.EfficacyResuming;

/// <inheritdoc/>
public class MonsterResuming : Entity.Battle.MonsterResuming;

/// <inheritdoc/>
public class PlayerResuming : Entity.Battle.PlayerResuming;

/// <inheritdoc/>
public class Continuing : Entity.Battle.Continuing;

/// <inheritdoc/>
public class MonsterResumingResult : Entity.Battle.MonsterResumingResult;

/// <inheritdoc/>
public class PlayerLocation : Entity.Battle.PlayerLocation;

/// <inheritdoc/>
public class RemainingPocketItem : Entity.Battle.RemainingPocketItem;

/// <inheritdoc/>
public class BadgeResult : Entity.Battle.BadgeResult;
