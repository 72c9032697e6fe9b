/*
 * Passes hit, particle and animation events to the receivers of the monster and of the player, and
 * checks what becomes visible and what is handed on. Both receivers work on the nested Play, a
 * screenplay without a fight: it decides by a switch whether blows hit, offers two fixed places
 * and writes down the calls it gets. The constructor loads both effects first, because the tests
 * expect them to appear at once.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using App.ActionData;
using App.Field.Effects;
using App.Sequence.Battle;
using App.Sequence.Battle.Actions;
using Engine;
using Xunit;

namespace Tests;

/// <summary>What comes of the blows that scripts strike in a fight.</summary>
public sealed class BattleActionTests : LifeTest
{
    private const string Own = "511200111";
    private const string Default = "511200110";

    private readonly Play m_Play;

    public BattleActionTests()
    {
        m_Play = new Play();
        bool isLoaded = false;
        EffectManager.LoadEffect([Own, Default], () => isLoaded = true);
        // Loading ends in a callback some frames later, so frames have to run until it has come.
        StepUntil(() => isLoaded);
    }

    /// <summary>A blow without an effect of its own shows that of its kind; the monster's before the player's eyes, as large as those see.</summary>
    [Theory]
    [InlineData(true, Own, 1)]
    [InlineData(true, "", 3)]
    [InlineData(false, Own, 1)]
    [InlineData(false, "", 1)]
    public void ABlowShowsWhereItLandsAndAMissShowsNothing(bool isMonster, string effect, float place)
    {
        // The same blow goes through either receiver; only the place and the fallback effect may
        // differ.
        IReceiver receiver = isMonster ? new MonsterActionReceiver(m_Play) : new PlayerActionReceiver(m_Play);
        HitEventEntity blow = new() { effectName = effect };
        GameObject? shown = null;
        receiver.NotifyHitStart(ref shown, new EffectParameter(blow), "Body", "");
        Assert.StartsWith(effect.Length > 0 ? effect : Default, shown!.Name, StringComparison.Ordinal);
        // One number checks both values, because Play's nodes have the same figure for each: the
        // body stands at 1 with scale 1, the screen at 3 with scale 3. A monster's blow without
        // its own effect gives 3, so it was put on the screen.
        Assert.Equal((place, place), (shown.Transform.Position.X, shown.Transform.LocalScale.X));
        // Kept apart, because the finish sets the passed variable to null and the object must
        // still be checked.
        GameObject first = shown;
        receiver.NotifyHitFinish(ref shown);
        Assert.Null(shown);
        Assert.False(first.IsActive);

        // The variable is null again by now, so a miss that made an effect would show in it.
        m_Play.Hits = false;
        receiver.NotifyHitStart(ref shown, new EffectParameter(blow), "Body", "");
        Assert.Null(shown);
    }

    [Fact]
    public void TheStagePlacesThePlayersStrokesAndOnlyTheMonsterMoves()
    {
        GameObject? shown = null;
        EffectParameter stroke = new(new ParticleEventEntity { name = Own });
        MonsterActionReceiver monster = new(m_Play);
        monster.NotifyParticleStart(ref shown, stroke, "", "AttackLocus");
        monster.NotifyAnimationStart("Attack");
        PlayerActionReceiver player = new(m_Play);
        player.NotifyParticleStart(ref shown, stroke, "", "AttackLocus");
        // The player's side refuses animations outright instead of ignoring them.
        Assert.Throws<NotSupportedException>(() => player.NotifyAnimationStart("Attack"));
        // The order tells who called: had the monster's stroke reached SetParticle too,
        // "AttackLocus" would also stand before "Attack".
        Assert.Equal(["Attack", "AttackLocus"], m_Play.Calls);
    }

    private sealed class Play : IScreenplay
    {
        private readonly Transform m_Body = new GameObject("Body").Transform;
        private readonly Transform m_Screen = new GameObject("Screen").Transform;

        public Play()
        {
            (m_Body.Position, m_Screen.Position, m_Screen.LocalScale) = (new Vector3(1, 0, 0), new Vector3(3, 0, 0), new Vector3(3));
        }

        /// <summary>
        /// Read at each blow, so a test can turn hits into misses halfway.
        /// </summary>
        public bool Hits { get; set; } = true;

        /// <summary>
        /// Holds only the name or argument, not which method was called; tests must use texts that
        /// differ.
        /// </summary>
        public List<string> Calls { get; } = [];

        public bool isEnd => true;

        public void ActivateMonsterCollision(CollisionParameter collisionParameter) => Calls.Add(collisionParameter.name);

        public void DeactivateMonsterCollision(CollisionParameter collisionParameter) => Calls.Add(collisionParameter.name);

        public void CalculateMonsterAttack(out bool success, out string effectName, out string soundName) => (success, effectName, soundName) = (Hits, Default, "");

        public void CalculatePlayerAttack(out bool success, out string effectName, out string soundName) => (success, effectName, soundName) = (Hits, Default, "");

        /// <summary>
        /// Only "Body" is known; any other name gives null, as for a model without that node.
        /// </summary>
        public Transform? GetCharacterNodeTransform(string nodeName) => nodeName == "Body" ? m_Body : null;

        /// <summary>
        /// Both sides share one body, so a difference in place can't come from the model.
        /// </summary>
        public Transform? GetMonsterNodeTransform(string nodeName) => GetCharacterNodeTransform(nodeName);

        public Transform? GetVirtualNodeTransform(string nodeName) => nodeName == IScreenplay.VirtualNodeNameOfScreen ? m_Screen : null;

        public int GetVirtualNodeLayer(string nodeName) => 0;

        public void PlayMonsterAnimation(string name) => Calls.Add(name);

        public void FinishMonsterAnimation(string name) => Calls.Add(name);

        public void SetParticle(GameObject? go, string argument) => Calls.Add(argument);

        public void SetStringEvent(string name) => Calls.Add(name);
    }
}
