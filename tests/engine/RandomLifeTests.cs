/*
 * Plays 3000 seeded rounds in which actors switch, move, copy and destroy one another, between
 * frames and from within callbacks. Act picks a deed; the engine answers it with callbacks, which
 * pass through Actor.Hear, and Hear checks that the callback was due and may call Act again.
 * m_Depth bounds that recursion. Check compares what the actors have heard with what their tree
 * implies. Random choices are drawn from m_Random, so the seed in a failure message replays its
 * round.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using Engine;
using Xunit;

namespace Tests;

/// <summary>Objects that do anything to each other from within their callbacks: whatever the order, each hears what it should, and nothing is left behind.</summary>
public sealed class RandomLifeTests : EngineTest
{
    /// <summary>
    /// Act stops once more actors than this have been created in a round. Ended ones stay in
    /// m_Actors and count too.
    /// </summary>
    private const int MostActors = 60;

    private readonly List<Actor> m_Actors = [];
    private GameObject[] m_Templates = [];
    private Random m_Random = new(0);
    /// <summary>
    /// How many calls of Act are nested; at 3 a further one does nothing.
    /// </summary>
    private int m_Depth;

    [Fact]
    public void EveryCallbackComesWhenItIsDueAndOnce()
    {
        for (int seed = 0; seed < 3000; seed++)
        {
            m_Random = new Random(seed);
            m_Actors.Clear();
            m_Templates = [MakeTemplate(3), MakeTemplate(4)];
            MakeActor(null);
            for (int frame = 0; frame < 12; frame++)
            {
                Act(null);
                Act(null);
                Check(seed);
                Step();
                Check(seed);
            }

            // Makes Act return at once, so that no callback can create or move anything while the
            // round is cleared away.
            m_Depth = int.MaxValue;
            // Copied into an array first, because destroying may change the list of roots during
            // the walk.
            foreach (GameObject root in (GameObject[])[.. Host.Scenes.Active.Roots])
            {
                root.Destroy();
            }

            Step();
            m_Depth = 0;
            // Actors join the list in OnCreate, so one that was never switched on isn't expected
            // to have ended.
            Assert.All(m_Actors, actor => Assert.True(actor.IsOver && actor.Held == 0, $"seed {seed}: {actor.Number} is left behind"));
            // Assertions that fail inside a callback are caught by the engine and only come to
            // light here.
            Assert.Empty(Errors);
        }
    }

    private GameObject MakeTemplate(int count)
    {
        List<GameObject> made = [];
        for (int i = 0; i < count; i++)
        {
            GameObject target = GameObject.CreateTemplate("Actor", isRect: false);
            // The name must match the field in Actor, and the copies get its value too. Four in
            // five start enabled.
            target.AddComponent<Actor>().Author(("m_Test", this)).Enabled = m_Random.Next(5) > 0;
            if (i > 0)
            {
                target.SetActive(m_Random.Next(4) > 0);
                // The parent is one of those made earlier, so the result is a single tree with
                // made[0] on top.
                target.Transform.SetParent(made[m_Random.Next(i)].Transform, false);
            }

            made.Add(target);
        }

        return made[0];
    }

    private void MakeActor(Transform? parent) => GameObject.Instantiate(m_Templates[m_Random.Next(2)], parent);

    private void Check(int seed)
    {
        foreach (Actor actor in m_Actors)
        {
            bool isActive = true;
            // An object counts as gone when anything above it is. Its Disable may still wait for
            // the next frame, so its switch isn't compared.
            bool isGone = actor.IsNull();
            for (Transform? at = actor.Transform; at is not null; at = at.Parent)
            {
                isActive &= at.GameObject.ActiveSelf;
                isGone |= at.IsNull();
            }

            Assert.True(isGone || actor.IsOn == (isActive && actor.Enabled), $"seed {seed}: {actor.Number} is switched {(actor.IsOn ? "on" : "off")}");
        }
    }

    /// <summary>Also on what has gone: that does no harm.</summary>
    private void Act(Actor? self)
    {
        if (m_Depth > 2 || m_Actors.Count is 0 or > MostActors)
        {
            return;
        }

        m_Depth++;
        // From within a callback, at least half of the deeds hit the actor that is being called,
        // which is the hardest case.
        Actor one = self is not null && m_Random.Next(2) == 0 ? self : m_Actors[m_Random.Next(m_Actors.Count)];
        Actor other = m_Actors[m_Random.Next(m_Actors.Count)];
        switch (m_Random.Next(10))
        {
            case 0:
                one.GameObject.SetActive(!one.GameObject.ActiveSelf);
                break;
            case 1:
                one.Enabled = !one.Enabled;
                break;
            case 2:
                // The two may be the same, or one may lie below the other; this too has to pass
                // without an error.
                one.Transform.SetParent(other.Transform, false);
                break;
            case 3:
                one.Transform.SetParent(null, false);
                break;
            // The extra draw halves the chance of destroying, and when it fails nothing happens,
            // so that rounds don't die out early.
            case 4 when m_Random.Next(2) == 0:
                one.GameObject.Destroy();
                break;
            case 5 when m_Random.Next(2) == 0:
                one.Destroy();
                break;
            case 6:
                MakeActor(m_Random.Next(3) == 0 ? null : other.Transform);
                break;
            case 7:
                new GameObject("Empty", one.Transform).Transform.SetParent(other.Transform, false);
                break;
            case 8:
                one.Hold();
                break;
            case 9:
                one.StartRoutine(one.HoldForSomeFrames());
                break;
        }

        m_Depth--;
    }

    private sealed class Actor : Component, IDisposable
    {
        [Authored] private RandomLifeTests m_Test = null!;

        private bool m_IsCreated;
        private bool m_IsStarted;

        public int Number { get; private set; }

        public bool IsOn { get; private set; }

        public bool IsOver { get; private set; }

        public int Held { get; private set; }

        public void Hold()
        {
            // Counted before Owns, which disposes at once when the actor has already ended; the
            // count then returns to where it was.
            Held++;
            Owns(this);
        }

        public void Dispose() => Held--;

        public IEnumerator HoldForSomeFrames()
        {
            Held++;
            try
            {
                yield return null;
                // A disabled component's routine may go on, but an enabled one must be running, so
                // not below something switched off.
                Hear(IsRunning || !Enabled);
                yield return null;
            }
            finally
            {
                Held--;
            }
        }

        /// <summary>
        /// Each callback works out isDue from the state before it, then sets the new state, and
        /// only then calls Hear, because Hear may bring further callbacks to this same actor.
        /// </summary>
        protected override void OnCreate()
        {
            Number = m_Test.m_Actors.Count;
            m_Test.m_Actors.Add(this);
            bool isDue = !m_IsCreated;
            m_IsCreated = true;
            Hear(isDue);
        }

        protected override void OnEnable()
        {
            bool isDue = m_IsCreated && !IsOn && !IsOver;
            IsOn = true;
            Hear(isDue);
        }

        protected override void OnStart()
        {
            bool isDue = IsOn && !m_IsStarted;
            m_IsStarted = true;
            Hear(isDue);
        }

        protected override void OnUpdate() => Hear(IsOn && m_IsStarted);

        protected override void OnLateUpdate() => Hear(IsOn && m_IsStarted);

        protected override void OnDisable()
        {
            bool isDue = IsOn;
            IsOn = false;
            Hear(isDue);
        }

        protected override void OnDestroy()
        {
            // An actor must have been switched off before it is destroyed.
            bool isDue = m_IsCreated && !IsOn && !IsOver;
            IsOver = true;
            Hear(isDue);
        }

        private void Hear(bool isDue)
        {
            Assert.True(isDue, $"{Number} hears what isn't due");
            if (m_Test.m_Random.Next(4) == 0)
            {
                m_Test.Act(this);
            }
        }
    }
}
