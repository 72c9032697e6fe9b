using App.ActionData;
using Engine;

namespace App.Sequence.Battle;

/// <summary>What the actions of both sides ask of whoever stages them.</summary>
public interface IScreenplay
{
    /// <summary>The node before the player's eyes: what hangs on it shows on the screen.</summary>
    const string VirtualNodeNameOfScreen = "-スクリーン";

    /// <summary>Opens a place at which strokes meet the monster.</summary>
    void ActivateMonsterCollision(CollisionParameter collisionParameter);

    void DeactivateMonsterCollision(CollisionParameter collisionParameter);

    /// <summary>Lets the monster's blow land, or miss.</summary>
    /// <param name="success">Whether it shows anything.</param>
    /// <param name="effectName">Unless the action names one of its own.</param>
    /// <param name="soundName">The same for the sound.</param>
    void CalculateMonsterAttack(out bool success, out string effectName, out string soundName);

    /// <summary>Lets the player's blow land, or miss.</summary>
    /// <inheritdoc cref="CalculateMonsterAttack"/>
    void CalculatePlayerAttack(out bool success, out string effectName, out string soundName);

    Transform? GetCharacterNodeTransform(string nodeName);

    Transform? GetMonsterNodeTransform(string nodeName);

    /// <summary>A node that no model has, but the fight.</summary>
    Transform? GetVirtualNodeTransform(string nodeName);

    int GetVirtualNodeLayer(string nodeName);

    void PlayMonsterAnimation(string name);

    void FinishMonsterAnimation(string name);

    /// <summary>Places what an action has made, as its argument says.</summary>
    void SetParticle(GameObject? go, string argument);

    void SetStringEvent(string name);

    /// <summary>Nothing is left to look at: effects end at once.</summary>
    bool isEnd { get; }
}
