/*
 * Pins down when the engine calls a component's callbacks, how objects end, how routines go on and
 * what transforms compute. Most tests build objects, directly or with Template, act on them and
 * call the inherited Step to run frames. Recorder writes its callbacks to the static s_Calls in
 * the order they come, and its hooks let a test act from within one. What callbacks and routines
 * throw is caught by the engine and read from the inherited Errors.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.Numerics;
using Engine;
using Xunit;

namespace Tests;

public sealed class ObjectLifeTests : EngineTest
{
    /// <summary>
    /// Static because the engine creates the recorders and gives them no reference to the test.
    /// xUnit runs the tests of one class one after another, so their entries don't mix.
    /// </summary>
    private static readonly List<string> s_Calls = [];

    public ObjectLifeTests()
    {
        // xUnit constructs the class anew for each test, so this drops what the previous one
        // recorded.
        s_Calls.Clear();
    }

    [Fact]
    public void InstantiateCreatesAndEnablesParentsFirstBeforeItReturns()
    {
        GameObject template = Template("Root", "Child", "Grandchild");

        GameObject copy = GameObject.Instantiate(template);

        // Create goes through the whole tree before the first Enable, so a component being enabled
        // can rely on its children having been created. No Step has run, and the template itself
        // has recorded nothing.
        Assert.Equal(["Root(Clone).Create", "Child.Create", "Grandchild.Create", "Root(Clone).Enable", "Child.Enable", "Grandchild.Enable"], s_Calls);
        Assert.True(copy.IsActive);
        Assert.False(template.IsActive);
    }

    [Fact]
    public void UnderAnInactiveParentOnlyEnableWaits()
    {
        GameObject parent = new("Parent");
        parent.SetActive(false);

        // The copy is made below a parent and is expected under its plain name, while copies made
        // without a parent are expected with "(Clone)".
        GameObject.Instantiate(Template("Root"), parent.Transform);
        Assert.Equal(["Root.Create"], s_Calls);

        parent.SetActive(true);
        Assert.Equal(["Root.Create", "Root.Enable"], s_Calls);
    }

    [Fact]
    public void WhoIsCreatedSeesTheTreeAsItWillBeAndMayStartRoutines()
    {
        GameObject template = Template("Root", "Child");
        template.AddComponent<StartsInCreation>();

        StartsInCreation copy = GameObject.Instantiate(template).GetComponent<StartsInCreation>()!;
        // Two recorders, the root's own and the child's, are found from within the root's
        // OnCreate: the tree is already complete although the child's OnCreate is still to come.
        Assert.Equal(2, copy.Found);
        Assert.Equal(["Root(Clone).Enable", "Child.Enable"], s_Calls[^2..]);
        // The routine was started before its object was enabled; one frame must still take it past
        // its first yield.
        Step();
        Assert.True(copy.HasContinued);
    }

    [Fact]
    public void WhatTheTemplateHasSwitchedOffIsCreatedWhenItIsFirstSwitchedOn()
    {
        GameObject template = Template("Root", "Child");
        // The switch is set on the template and carried over to the copy, whose child therefore
        // gets no Create while the root does.
        template.Transform.GetChild(0).GameObject.SetActive(false);

        GameObject copy = GameObject.Instantiate(template);
        Assert.DoesNotContain("Child.Create", s_Calls);

        copy.Transform.GetChild(0).GameObject.SetActive(true);
        Assert.Equal(["Child.Create", "Child.Enable"], s_Calls[^2..]);
    }

    [Fact]
    public void WhatIsMovedOutOfSomethingSwitchedOffIsCreatedThen()
    {
        GameObject template = Template("Root", "Off", "Child");
        template.Transform.GetChild(0).GameObject.SetActive(false);
        Transform copy = GameObject.Instantiate(template).Transform;
        s_Calls.Clear();

        // The child was never switched off itself, only the parent above it. Moving it below the
        // active root makes it active for the first time, so both callbacks come within SetParent,
        // without a Step.
        copy.GetChild(0).GetChild(0).SetParent(copy, false);
        Assert.Equal(["Child.Create", "Child.Enable"], s_Calls);
    }

    [Fact]
    public void StartComesOnceBeforeTheFirstUpdateAndNeverWhileDisabled()
    {
        Recorder recorder = new GameObject("Root").AddComponent<Recorder>();
        // Switched off before any frame has run, so Start is still owed when the recorder is
        // switched on again.
        recorder.Enabled = false;
        Step();
        Assert.DoesNotContain("Root.Start", s_Calls);

        recorder.Enabled = true;
        Step(2);
        // Two frames give three entries after Enable: Start and Update in the first, Update alone
        // in the second.
        Assert.Equal(["Root.Enable", "Root.Start", "Root.Update", "Root.Update"], s_Calls[^4..]);
    }

    [Fact]
    public void DestroyedObjectsAreGoneAtOnceAndEndParentsFirst()
    {
        GameObject root = GameObject.Instantiate(Template("Root", "Child"));
        Transform child = root.Transform.GetChild(0);
        s_Calls.Clear();

        // Destroy works in two stages: the whole tree counts as null and can't be found from here
        // on, but the callbacks wait for the next frame.
        root.Destroy();
        Assert.True(root.IsNull());
        Assert.True(child.IsNull());
        Assert.Null(GameObject.Find("Child"));
        Assert.Empty(s_Calls);

        Step();
        // The tree is walked twice, parents first each time: Disable for everyone, then Destroy
        // for everyone.
        Assert.Equal(["Root(Clone).Disable", "Child.Disable", "Root(Clone).Destroy", "Child.Destroy"], s_Calls);
        // Calls on an ended object must neither throw nor change anything, so the position stays
        // at zero.
        root.SetActive(false);
        root.Transform.LocalPosition = Vector3.One;
        Assert.Equal(Vector3.Zero, root.Transform.LocalPosition);
    }

    [Fact]
    public void AChildMovedOutOfAnEndingTreeLivesOn()
    {
        GameObject pool = new("Pool");
        GameObject root = new("Root");
        GameObject child = new("Child", root.Transform);
        child.AddComponent<Recorder>();
        // The root's Disable comes before any Destroy in the tree, so the child can still be moved
        // to a living parent at this point.
        root.AddComponent<Recorder>().Disabled = () => child.Transform.SetParent(pool.Transform, false);
        s_Calls.Clear();

        root.Destroy();
        Step();

        Assert.False(child.IsNull());
        Assert.Same(pool.Transform, child.Transform.Parent);
        Assert.DoesNotContain("Child.Destroy", s_Calls);
        // Cleared so that the Update looked for can only come from a frame after the root has
        // ended.
        s_Calls.Clear();
        Step();
        Assert.Contains("Child.Update", s_Calls);
    }

    [Fact]
    public void AFailingCallbackIsLoggedWithItsPathAndTheFrameGoesOn()
    {
        GameObject root = new("Root");
        GameObject child = new("Child", root.Transform);
        Recorder failing = child.AddComponent<Recorder>();
        failing.Updated = () => throw new InvalidOperationException("broken");
        Recorder other = new GameObject("Other").AddComponent<Recorder>();
        int updates = 0;
        other.Updated = () => updates++;

        // The failing recorder throws in all twenty frames. The first failure is logged with its
        // path, the repeats shrink to one entry that says "10 times", and the other object still
        // gets its twenty updates.
        Step(20);

        Assert.Equal(20, updates);
        Assert.Equal(2, Errors.Count);
        Assert.Contains("Root/Child (Recorder.Update)", Errors[0], StringComparison.Ordinal);
        Assert.Contains("10 times", Errors[1], StringComparison.Ordinal);
    }

    [Fact]
    public void AComponentWhoseCreationFailsIsDisabled()
    {
        GameObject root = new("Root");
        // The exception doesn't leave AddComponent: the component is returned, but switched off,
        // and one error is logged.
        FailsAtCreation failing = root.AddComponent<FailsAtCreation>();
        Assert.False(failing.Enabled);
        Assert.Single(Errors);
    }

    [Fact]
    public void RoutinesRunTheirFirstStepAtOnceAndEndWithTheirObject()
    {
        Recorder owner = new GameObject("Root").AddComponent<Recorder>();
        List<string> steps = [];
        // StartRoutine runs up to the first real wait. Outer yields Inner, which is entered at
        // once, so "inner 1" is there before any frame.
        Routine outer = owner.StartRoutine(Outer());
        Assert.Equal(["inner 1"], steps);

        Step();
        // Inner ends in this frame and Outer goes on in the same one, then waits for 100 seconds
        // and never gets to its next entry.
        Assert.Equal(["inner 1", "inner 2", "outer"], steps);

        // Switching the object off disposes the iterator there and then, which runs its finally
        // block without another frame.
        owner.GameObject.SetActive(false);
        Assert.True(outer.IsDone);
        Assert.Equal("outer disposed", steps[^1]);

        IEnumerator Outer()
        {
            try
            {
                yield return Inner();
                steps.Add("outer");
                yield return Wait.Seconds(100);
                steps.Add("never");
            }
            finally
            {
                steps.Add("outer disposed");
            }
        }

        IEnumerator Inner()
        {
            steps.Add("inner 1");
            yield return null;
            steps.Add("inner 2");
        }
    }

    [Fact]
    public void WhoWaitsForARoutineGoesOnInTheStepInWhichItEndsAlsoWhenItFailed()
    {
        Recorder owner = new GameObject("Root").AddComponent<Recorder>();
        int continuedAt = -1;
        Routine failing = owner.StartRoutine(Fail());
        owner.StartRoutine(Follow());

        Step(3);
        // Frames count from 1: after three steps Time.Frame is 3, so Follow must have gone on in
        // frame 1, the one in which Fail threw. A failed routine thus releases who waits for it
        // just as a finished one does.
        Assert.Equal(Time.Frame - 2, continuedAt);
        Assert.Single(Errors);

        IEnumerator Fail()
        {
            yield return null;
            throw new InvalidOperationException("broken");
        }

        IEnumerator Follow()
        {
            yield return failing;
            continuedAt = Time.Frame;
        }
    }

    [Fact]
    public void ARoutineNeverGoesOnBecauseItsObjectEnds()
    {
        // Each of these ends Inner and Outer together. Inner still has most of its 100 seconds to
        // wait, so if its end counted as done, Outer would wrongly go on and set hasGoneOn.
        Action<Recorder>[] endings = [owner => owner.GameObject.SetActive(false), owner => owner.StopAllRoutines(), owner => owner.GameObject.Destroy()];
        foreach (Action<Recorder> end in endings)
        {
            Recorder owner = new GameObject("Root").AddComponent<Recorder>();
            bool hasGoneOn = false;
            owner.StartRoutine(Outer());
            Step();
            end(owner);
            Step(2);
            Assert.False(hasGoneOn);

            IEnumerator Outer()
            {
                yield return owner.StartRoutine(Inner());
                hasGoneOn = true;
            }
        }

        static IEnumerator Inner()
        {
            yield return Wait.Seconds(100);
        }
    }

    [Fact]
    public void WhoLeavesWhileItIsCreatedTakesNobodysTurn()
    {
        GameObject template = Template("Root");
        // Leaving is put before Next, so Next is the one that would be passed over if the leaving
        // sibling shifted places during the walk through the children.
        GameObject leaving = GameObject.CreateTemplate("Leaving", isRect: false);
        leaving.AddComponent<EndsAtCreation>();
        leaving.Transform.SetParent(template.Transform, false);
        Template("Next").Transform.SetParent(template.Transform, false);

        GameObject.Instantiate(template);

        Assert.Contains("Next.Enable", s_Calls);
    }

    [Fact]
    public void WhatIsMadeWhileSomethingEndsEndsWithIt()
    {
        GameObject root = new("Root");
        int updates = 0;
        root.AddComponent<Recorder>().Disabled = () =>
        {
            // One object is made below the ending root and one without a parent, both while the
            // scene is being replaced. Neither may live long enough for a single Update in the
            // three frames that follow.
            new GameObject("Child", root.Transform).AddComponent<Recorder>().Updated = () => updates++;
            new GameObject("Other").AddComponent<Recorder>().Updated = () => updates++;
        };

        Host.Scenes.Load("Default");
        Step(3);

        Assert.Equal(0, updates);
    }

    [Fact]
    public void WhatALateAnswerHangsBelowAGoneObjectEndsWithTheFrame()
    {
        GameObject gone = new("Gone");
        gone.Destroy();
        // After this frame the object has ended completely, so what follows hangs things below
        // something long gone, not below something still ending.
        Step();
        s_Calls.Clear();

        int held = 2;
        GameObject.Instantiate(Template("Copy"), gone.Transform).GetComponent<Recorder>()!.Owns(new Ending(() => held--));
        new GameObject("New", gone.Transform).AddComponent<Recorder>().Owns(new Ending(() => held--));
        Step();

        // Create comes at once, but there is no Enable, and so no Disable either. Destroy follows
        // in the next frame, and with it each owner disposes its Ending, which takes held from 2
        // to 0.
        Assert.Equal(["Copy.Create", "New.Create", "Copy.Destroy", "New.Destroy"], s_Calls);
        Assert.Equal(0, held);
    }

    [Fact]
    public void ACopiedComponentIsFoundBesideOnesThatEnd()
    {
        GameObject root = new("Root");
        Recorder ending = root.AddComponent<Recorder>();
        Recorder second = root.AddComponent<Recorder>();
        // The first recorder is ending but no frame has removed it yet. Instantiate copies the
        // whole object and has to return the counterpart of the second recorder, although the
        // first may be missing from the copy.
        ending.Destroy();

        Assert.Equal("Root(Clone)", GameObject.Instantiate(second).Name);
    }

    [Fact]
    public void WhatIsOwnedByAnEndingComponentIsDisposedAtOnce()
    {
        Recorder owner = new GameObject("Root").AddComponent<Recorder>();
        List<string> disposed = [];
        // Disposing the outer Ending hands the owner another one while it is already ending.
        // Nothing would come back for that one later, so Owns has to dispose it itself, and just
        // once.
        owner.Owns(new Ending(() => owner.Owns(new Ending(() => disposed.Add("late")))));
        owner.Destroy();
        Step();

        Assert.Equal(["late"], disposed);

        // Its own end has come, but not yet that of all the tree.
        GameObject root = new("Root");
        Recorder first = root.AddComponent<Recorder>();
        new GameObject("Child", root.Transform).AddComponent<Recorder>().Destroyed = () => first.Owns(new Ending(() => disposed.Add("later")));
        root.Destroy();
        Step();
        Assert.Equal(["late", "later"], disposed);
    }

    [Fact]
    public void WhoListensWhenAnEventIsRaisedHearsItWhateverTheOthersDo()
    {
        Event raised = new();
        List<string> heard = [];
        // Kept in a variable because removing a listener needs the same delegate that was added.
        Action last = () => heard.Add("last");
        raised.AddListener(First);
        raised.AddListener(last);
        raised.AddListener(() => heard.Add("other"));
        raised.Invoke();
        raised.Invoke();

        // A raise goes to those who listened when it began. In the first, "last" is still heard
        // although First has just removed it, and "new" isn't. The second has one "new", because
        // the one added during it must wait for a third.
        Assert.Equal(["first", "last", "other", "first", "other", "new"], heard);

        void First()
        {
            heard.Add("first");
            raised.RemoveListener(last);
            raised.AddListener(() => heard.Add("new"));
        }
    }

    [Fact]
    public void AnswersArriveOnALaterFrame()
    {
        int arrivedAt = 0;
        Step();
        // Posted in frame 1, so it has to run in frame 2 and not at once.
        Host.Post(() => arrivedAt = Time.Frame);
        Step();
        Assert.Equal(2, arrivedAt);
    }

    [Fact]
    public void SteadyFramesAllocateNothing()
    {
        for (int i = 0; i < 100; i++)
        {
            new GameObject("Object").AddComponent<Silent>();
        }

        // Lets one-time costs such as Start pass before measuring; the second ten frames must then
        // allocate not a single byte on this thread.
        Step(10);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Step(10);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void TransformsCarryPlaceTurnAndSize()
    {
        Transform parent = new GameObject("Parent").Transform;
        Transform child = new GameObject("Child", parent).Transform;
        parent.LocalPosition = new Vector3(10, 0, 0);
        parent.LocalEulerAngles = new Vector3(0, 90, 0);
        parent.LocalScale = new Vector3(2);
        child.LocalPosition = new Vector3(0, 0, 1);

        // Left-handed: a quarter turn about y takes forward to the right.
        AssertNear(new Vector3(12, 0, 0), child.Position);
        AssertNear(new Vector3(0, 0, 1), parent.InverseTransformPoint(child.Position));
        AssertNear(Vector3.UnitX, child.Forward);

        // Without false as second argument, SetParent keeps the place in the world, so the local
        // values take over what the parent contributed.
        child.SetParent(null);
        AssertNear(new Vector3(12, 0, 0), child.LocalPosition);
        AssertNear(new Vector3(0, 90, 0), child.LocalEulerAngles);
        AssertNear(new Vector3(2), child.LocalScale);

        Vector3 angles = new(30, 200, 10);
        // The tolerance grows with the length of the expected vector, here about 202, so the
        // angles may be off by about 0.2 degrees.
        AssertNear(angles, Rotations.ToEuler(Rotations.Euler(angles)), 1e-3f);
        AssertNear(Vector3.Normalize(new Vector3(1, 2, 3)), Vector3.Transform(Vector3.UnitZ, Rotations.Look(new Vector3(1, 2, 3), Vector3.UnitY)));
    }

    [Fact]
    public void RectanglesFollowTheirParentsWhenAsked()
    {
        RectTransform parent = (RectTransform)new GameObject("Parent", null, isRect: true).Transform;
        parent.SizeDelta = new Vector2(1000, 500);
        RectTransform child = (RectTransform)new GameObject("Child", parent, isRect: true).Transform;
        child.AnchorMin = Vector2.Zero;
        child.AnchorMax = Vector2.One;
        child.OffsetMin = new Vector2(10, 20);
        child.OffsetMax = new Vector2(-30, -40);

        // The anchors span the parent, so the offsets are margins: 1000 - 10 - 30 = 960 and 500 -
        // 20 - 40 = 440. The uneven margins move the middle by (10 - 30) / 2 and (20 - 40) / 2,
        // hence -10 each.
        Assert.Equal(new Vector2(960, 440), child.Rect.Size);
        AssertNear(new Vector3(-10, -10, 0), child.Position);

        parent.SizeDelta = new Vector2(500, 500);
        // No frame runs in between: the rectangle is worked out on asking, 500 - 10 - 30 = 460.
        Assert.Equal(new Vector2(460, 440), child.Rect.Size);
    }

    /// <summary>
    /// Builds a chain in which each name hangs below the one before, with a Recorder on each, and
    /// returns the topmost. Needs at least one name. Templates are inactive, so building one
    /// records nothing.
    /// </summary>
    private static GameObject Template(params string[] names)
    {
        GameObject? root = null;
        Transform? parent = null;
        foreach (string name in names)
        {
            GameObject target = GameObject.CreateTemplate(name, isRect: false);
            target.AddComponent<Recorder>();
            if (parent is not null)
            {
                target.Transform.SetParent(parent, false);
            }

            parent = target.Transform;
            root ??= target;
        }

        return root!;
    }

    /// <summary>
    /// The tolerance is absolute up to length 1 and relative beyond: for (12, 0, 0) it is 0.0012.
    /// </summary>
    private static void AssertNear(Vector3 expected, Vector3 actual, float tolerance = 1e-4f) =>
        Assert.True(Vector3.Distance(expected, actual) < tolerance * MathF.Max(1, expected.Length()), $"expected {expected}, got {actual}");

    /// <summary>
    /// Writes its entry before it runs the hook, so the entry is there even when the hook throws or
    /// sets off further callbacks.
    /// </summary>
    private sealed class Recorder : Component
    {
        public Action? Updated { get; set; }

        public Action? Disabled { get; set; }

        public Action? Destroyed { get; set; }

        protected override void OnCreate() => Record("Create");

        protected override void OnEnable() => Record("Enable");

        protected override void OnStart() => Record("Start");

        protected override void OnUpdate()
        {
            Record("Update");
            Updated?.Invoke();
        }

        protected override void OnDisable()
        {
            Record("Disable");
            Disabled?.Invoke();
        }

        protected override void OnDestroy()
        {
            Record("Destroy");
            Destroyed?.Invoke();
        }

        private void Record(string call) => s_Calls.Add($"{Name}.{call}");
    }

    /// <summary>
    /// Runs its action on every Dispose, so being disposed twice would show as a second entry or a
    /// count below zero.
    /// </summary>
    private sealed class Ending(Action end) : IDisposable
    {
        public void Dispose() => end();
    }

    private sealed class FailsAtCreation : Component
    {
        protected override void OnCreate() => throw new InvalidOperationException("broken");
    }

    private sealed class EndsAtCreation : Component
    {
        protected override void OnCreate() => GameObject.Destroy();
    }

    private sealed class StartsInCreation : Component
    {
        public int Found { get; private set; }

        public bool HasContinued { get; private set; }

        protected override void OnCreate()
        {
            // Read here and not later, since the test is about what can be seen during creation.
            Found = GameObject.GetComponentsInChildren<Recorder>().Count;
            StartRoutine(Continue());
        }

        private IEnumerator Continue()
        {
            yield return null;
            HasContinued = true;
        }
    }

    /// <summary>
    /// Its callbacks allocate nothing themselves, unlike Recorder's strings, so what is measured
    /// comes from the engine. The position changes in each frame to keep the transforms busy.
    /// </summary>
    private sealed class Silent : Component
    {
        private int m_Frames;

        protected override void OnUpdate() => m_Frames++;

        protected override void OnLateUpdate() => Transform.LocalPosition = new Vector3(m_Frames, 0, 0);
    }
}
