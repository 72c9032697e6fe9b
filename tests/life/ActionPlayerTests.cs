/*
 * Drives an ActionExecutor directly, and a Player through the host's steps, and compares what they
 * tell a Hearer. It writes "+hit" when the collision event starts and "-hit" when it finishes, and
 * the finish callbacks add "over", so one string shows the whole order. NewAction gives each
 * action a total time of 2 and that one event, which is why the Hearer's other methods are empty.
 * Its OnStart lets a test act from within a notification.
 */
using System.Collections.Generic;
using App.ActionData;
using Engine;
using Xunit;

namespace Tests;

/// <summary>When an action tells its receiver what.</summary>
public sealed class ActionPlayerTests : EngineTest
{
    private readonly Hearer m_Hearer = new();
    private readonly ActionExecutor m_Executor = new();

    public ActionPlayerTests() => m_Executor.onFinished = () => m_Hearer.Calls.Add("over");

    /// <summary>An event begins in the update that passes its begin, and ends in the one that passes its end; the action's end ends all once more.</summary>
    [Theory]
    [InlineData(0, 1, "0", "")]
    [InlineData(0, 1, "0.5", "+hit")]
    [InlineData(0, 1, "0.5 0.5", "+hit")]
    [InlineData(0, 1, "0.5 0.5 0.1", "+hit -hit")]
    [InlineData(0.5f, 0.6f, "1", "+hit -hit")]
    [InlineData(0.5f, 9, "1 1", "+hit -hit over")]
    [InlineData(-1, 0.5f, "1 1", "-hit -hit over")]
    [InlineData(1, 0.5f, "1 0.5 0.5", "-hit +hit -hit over")]
    public void EventsAreToldAsTimePassesThem(float begin, float end, string steps, string expected)
    {
        // An event's time must be passed, not just reached: with an end of 1, steps of 0.5 and 0.5
        // tell nothing, and 0.1 more tells "-hit". The action's own end counts as soon as 2 is
        // reached. A begin of -1 is never passed, so only ends are told: one at 0.5, one more with
        // the action's end.
        m_Executor.Setup(NewAction("A", begin, end), m_Hearer);
        foreach (string step in steps.Split(' '))
        {
            // The invariant culture reads "0.5" the same on every machine.
            m_Executor.Update(float.Parse(step, System.Globalization.CultureInfo.InvariantCulture));
        }

        Assert.Equal(expected, string.Join(' ', m_Hearer.Calls));
    }

    [Fact]
    public void AnActionThatIsBrokenOffEndsItsEventsButNotItself()
    {
        Player player = new GameObject("Player").AddComponent<Player>();
        player.onFinish = () => m_Hearer.Calls.Add("over");
        // Nothing is set up yet, so this has to do nothing.
        player.Play("A");
        // B is there twice on purpose: a repeated name must not break the setup.
        player.Setup(new ContentEntity { actionEntities = [NewAction("A", 0, 9), NewAction("B", 0, 9), NewAction("B", 0, 9)] }, m_Hearer);
        player.Play("A");
        Host.Step(0.5f);
        // Breaks off A, which ends its hit but tells no "over". The pause keeps B from starting in
        // the long step that follows.
        player.Play("B");
        player.pause = true;
        Host.Step(5);
        Assert.Equal("+hit -hit", string.Join(' ', m_Hearer.Calls));

        player.pause = false;
        Host.Step(1);
        // No action is called C. B stands still from here on: five more seconds neither end its
        // hit nor finish it.
        player.Play("C");
        Host.Step(5);
        Assert.Equal("+hit -hit +hit", string.Join(' ', m_Hearer.Calls));
        player.Release();
        // The actions outlast Release, so A plays to its end. The "-hit" before its "+hit" belongs
        // to B.
        player.Play("A");
        Host.Step(5);
        Assert.Equal("+hit -hit +hit -hit +hit -hit over", string.Join(' ', m_Hearer.Calls));
    }

    [Fact]
    public void AReceiverMayBeginAnotherActionOrFail()
    {
        ActionEntity next = NewAction("B", 0, 9);
        // The first start puts B in place of A in the middle of an update, and makes the next
        // start throw.
        m_Hearer.OnStart = () =>
        {
            m_Hearer.OnStart = static () => throw new System.NotSupportedException();
            m_Executor.Setup(next, m_Hearer);
        };
        m_Executor.Setup(NewAction("A", 0, 0.1f), m_Hearer);
        m_Executor.Update(5);
        // The step of 5 was long enough to finish A, but must not finish the B that has just taken
        // its place.
        Assert.Equal("B", m_Executor.actionName);
        m_Executor.Update(5);
        // The exception in B's start is reported once and doesn't keep B from finishing.
        Assert.Equal("over", m_Hearer.Calls[^1]);
        Assert.Single(Errors);
    }

    [Fact]
    public void AnActionMayBeginAnewWhileItPlays()
    {
        ActionEntity action = NewAction("A", 0, 1);
        m_Hearer.OnStart = () =>
        {
            // Cleared first, so that only the first start begins the action anew and the second
            // lets it play on.
            m_Hearer.OnStart = null;
            m_Executor.Setup(action, m_Hearer);
        };
        m_Executor.Setup(action, m_Hearer);
        m_Executor.Update(1.5f);
        // Beginning anew ends the running hit and sets the time to 0; nothing of the 1.5 is
        // carried over. The next steps reach 0.5 and 1.5, which pass the begin at 0 and the end at
        // 1.
        Assert.Equal(("+hit -hit", 0), (string.Join(' ', m_Hearer.Calls), m_Executor.elapsedTime));
        m_Executor.Update(0.5f);
        m_Executor.Update(1);
        Assert.Equal("+hit -hit +hit -hit", string.Join(' ', m_Hearer.Calls));
    }

    private static ActionEntity NewAction(string name, float begin, float end) => new()
    {
        name = name,
        totalTime = 2,
        collisionEventEntities = [new CollisionEventEntity { name = "hit", beginTime = begin, endTime = end }],
    };

    private sealed class Hearer : IReceiver
    {
        public List<string> Calls { get; } = [];

        public System.Action? OnStart { get; set; }

        public void NotifyCollisionStart(CollisionParameter collisionParameter)
        {
            // Written before OnStart runs, so the start comes ahead of anything that OnStart
            // causes, even if it throws.
            Calls.Add("+" + collisionParameter.name);
            OnStart?.Invoke();
        }

        public void NotifyCollisionFinish(CollisionParameter collisionParameter) => Calls.Add("-" + collisionParameter.name);

        public void NotifyAnimationStart(string name)
        {
        }

        public void NotifyAnimationFinish(string name)
        {
        }

        public void NotifyEffectStart(ref GameObject? effectObject, EffectParameter effectParameter, string nodeName)
        {
        }

        public void NotifyEffectFinish(ref GameObject? effectObject)
        {
        }

        public void NotifyHitStart(ref GameObject? effectObject, EffectParameter effectParameter, string nodeName, string soundId)
        {
        }

        public void NotifyHitFinish(ref GameObject? effectObject)
        {
        }

        public void NotifyParticleStart(ref GameObject? effectObject, EffectParameter effectParameter, string nodeName, string argument)
        {
        }

        public void NotifyParticleFinish(ref GameObject? effectObject)
        {
        }

        public void NotifyPlaySound(string soundId)
        {
        }

        public void NotifyString(string name)
        {
        }
    }
}
