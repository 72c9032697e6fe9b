using App.Work;

namespace App.Sequence.Battle;

/// <summary>One side of a fight.</summary>
public interface IUnit
{
    /// <summary>Lets this side's efficacies act.</summary>
    /// <param name="efficacyGroupId">Those of a blow, a spell or an item.</param>
    /// <param name="other">Against whom.</param>
    void CalculateEfficacy(int efficacyGroupId, ActorWork other);

    /// <summary>Forgets what the last efficacies did.</summary>
    void ClearEfficacyResult();

    /// <summary>Whether something else has hold of this side than when it was last asked.</summary>
    /// <param name="abnormalFlag">What it is now.</param>
    /// <param name="abnormalMessage">Tells of it; empty when a state has ended.</param>
    bool CheckAbnormalChanged(out AbnormalFlag abnormalFlag, out string abnormalMessage);

    /// <summary>What is left of the damage that a monster of the race deals.</summary>
    float GetRateDefenceCoefficient(int race);

    /// <summary>Chooses this side's next shot.</summary>
    /// <param name="actionId">The action that shows it; empty when there is none.</param>
    /// <param name="commandName">What to call it; empty when it goes without saying.</param>
    void GetShot(out string actionId, out string commandName);

    /// <returns>This damage was the end.</returns>
    bool SetDamage(int value);

    /// <summary>Brings the efficacies that last for some turns nearer to their end.</summary>
    void UpdateTurn(int deltaTurn);

    /// <summary>A state that has ended counts as new until then.</summary>
    void EndTurn();

    string uniqId { get; }

    int currentHp { get; }

    int currentMp { get; }

    int maxHp { get; }

    int maxMp { get; }

    int defence { get; }

    int race { get; }

    /// <summary>What the last efficacies gave back.</summary>
    int recoveryHp { get; }

    int recoveryMp { get; }

    /// <summary>Under which its abnormal state is shown.</summary>
    int abnormalWorkIndex { get; }

    bool canAction { get; }

    /// <summary>Nothing keeps it from the shot that it has chosen.</summary>
    bool canShotAction { get; }

    bool isAlive { get; }

    bool isDead { get; }

    /// <summary>Damage over time is told in words.</summary>
    bool showMessageOfAbnormalDotDamage { get; }

    ActorWork actorWork { get; }
}
