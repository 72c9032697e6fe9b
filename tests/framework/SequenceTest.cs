/*
 * Sets up a SequenceManager whose three screens are prefabs holding a TestScreen, with a BackKey
 * and a Fade beside it. Show requests a screen and steps twenty frames, after which
 * TestScreen.Calls tells in order what the screens were told. The manager makes the screens from
 * their prefabs, so a test steers them through static members, which the constructor resets before
 * anything else. Becoming ready and closing each take a coroutine that waits a frame, so a
 * transition has something to wait for.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using Engine;
using Fwk.Graphics;
using Fwk.Scene;

namespace Tests;

/// <summary>Base of tests of the screen sequence: three screens that write down what they are told, and a fade over them.</summary>
public abstract class SequenceTest : ContentTest
{
    protected SequenceTest()
    {
        TestScreen.Reset();
        Write("Kit.xml", "<kit/>");
        foreach (string name in new[] { "First", "Second", "Third" })
        {
            Write($"Prefabs/{name}.xml", "<object><TestScreen/></object>");
        }

        BackKey = new GameObject("BackKey").AddComponent<BackKey>();
        Image cover = new GameObject("Cover", isRect: true).AddComponent<Image>();
        Fade = new GameObject("Fade").AddAuthored<Fade>(("m_Image", cover));
        Manager = new GameObject("Manager").AddComponent<SequenceManager>();
        // Turns a sequence name into the path of a file written above, without its extension:
        // "First" becomes "Prefabs/First".
        Manager.AddGetSequencePrefabPathEvent(name => $"Prefabs/{name}");
    }

    protected SequenceManager Manager { get; }

    protected BackKey BackKey { get; }

    protected Fade Fade { get; }

    /// <summary>Whether the back key can leave something: false while a transition holds it.</summary>
    protected bool IsBackKeyFree
    {
        // Pushes a probe and pops it at once. If the pop is refused, the probe is taken off
        // through PopBySequence, so that reading this property leaves nothing behind on the back
        // key.
        get
        {
            GameObject probe = new("Probe");
            BackKey.Push(probe, null);
            bool isFree = BackKey.Pop(probe);
            if (!isFree)
            {
                BackKey.PopBySequence();
            }

            return isFree;
        }
    }

    protected void Show(string name, bool stack = false)
    {
        Manager.RequestChange(name, stack);
        Step(20);
    }
}

/// <summary>A screen that writes down its calls and fails in the one that the test names.</summary>
internal sealed class TestScreen : SequenceBase
{
    private string m_Screen = "";
    private bool m_IsPrepared;
    private bool m_IsClosed;

    public static List<string> Calls { get; } = [];

    /// <summary>The call that fails, as "First.Open".</summary>
    public static string FailsIn { get; set; } = "";

    /// <summary>The question that is never answered with yes, as "First.IsInitialized".</summary>
    public static string Waits { get; set; } = "";

    /// <summary>What a screen does when it is told to close.</summary>
    public static Action? Closing { get; set; }

    public static void Reset()
    {
        Closing = null;
        Calls.Clear();
        FailsIn = "";
        Waits = "";
    }

    /// <summary>
    /// Going back with a kept note is written as "First.Bootstrap(kept, back)", going forward
    /// without parameters as "First.Bootstrap()".
    /// </summary>
    public override void Bootstrap(Dictionary<string, object?>? parameters, bool forward) =>
        Note("Bootstrap", $"({parameters?.GetValueOrDefault("note")}{(forward ? "" : ", back")})");

    /// <summary>
    /// Replaces whatever comes in, so a "kept" in a later Bootstrap shows that this dictionary was
    /// handed back.
    /// </summary>
    public override void Backup(ref Dictionary<string, object?>? parameters)
    {
        Note("Backup");
        parameters = new Dictionary<string, object?> { ["note"] = "kept" };
    }

    public override void ConnectFinish(object? response, bool success) => Note("ConnectFinish", $"({response}, {success})");

    /// <summary>
    /// Being asked is not written to Calls, so expected lists don't depend on how many frames the
    /// manager asks. FailsIn can still make the question throw.
    /// </summary>
    public override bool IsInitialized()
    {
        FailIf("IsInitialized");
        return m_IsPrepared && Waits != $"{m_Screen}.IsInitialized";
    }

    public override bool IsFinalized()
    {
        FailIf("IsFinalized");
        return m_IsClosed && Waits != $"{m_Screen}.IsFinalized";
    }

    public override void Open() => Note("Open");

    /// <summary>
    /// If Note or the hook throws, CloseSteps isn't started and this call never makes IsFinalized
    /// true.
    /// </summary>
    public override void Close()
    {
        Note("Close");
        Closing?.Invoke();
        StartRoutine(CloseSteps());
    }

    protected override void OnCreate()
    {
        // The manager's sequenceName must already be this screen's at creation, because every
        // later note and every match with FailsIn or Waits is built from it.
        m_Screen = SequenceManager.instance!.sequenceName;
        FailIf("OnCreate");
    }

    protected override void OnStart()
    {
        FailIf("OnStart");
        StartRoutine(Prepare());
    }

    protected override void OnDestroy() => Note("Destroy");

    private IEnumerator Prepare()
    {
        yield return null;
        FailIf("Prepare");
        m_IsPrepared = true;
    }

    private IEnumerator CloseSteps()
    {
        yield return null;
        FailIf("CloseSteps");
        m_IsClosed = true;
    }

    /// <summary>
    /// Writes before it fails, so a failing call is in Calls too. The values are no part of the
    /// match: "First.Bootstrap" fits with any parameters.
    /// </summary>
    private void Note(string call, string values = "")
    {
        Calls.Add($"{m_Screen}.{call}{values}");
        FailIf(call);
    }

    private void FailIf(string call)
    {
        if (FailsIn == $"{m_Screen}.{call}")
        {
            throw new InvalidOperationException(call);
        }
    }
}
