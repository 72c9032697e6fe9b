using System;
using System.Threading;
using App.Field.Maps;
using Engine;
using Fwk.Network;
using Fwk.Scene;

namespace Tests;

/// <summary>Steps frames until something has happened, however busy the machine is.</summary>
internal static class Waiting
{
    /// <summary>Some server still owes an answer.</summary>
    public static bool IsConnecting => IsAsking(static connector => connector.connecting);

    /// <summary>The screen is there, with all that it has asked for.</summary>
    public static bool IsOpen(string screen) =>
        SequenceManager.instance!.sequenceName == screen && SequenceManager.instance.GameObject.GetComponentInChildren<SequenceBase>()?.IsInitialized() == true;

    public static void StepUntil(this EngineHost host, Func<bool> condition)
    {
        Patience patience = new();
        while (!condition())
        {
            if (patience.IsOver)
            {
                throw new TimeoutException();
            }

            host.StepInTime();
            Thread.Sleep(1);
        }
    }

    /// <summary>Requests give up by the game's clock, which runs far ahead of a busy machine's: here a late answer still gets time to come.</summary>
    public static void StepInTime(this EngineHost host)
    {
        host.Step();
        AwaitLateAnswer();
    }

    /// <summary>Plays on for a time, in steps of a twentieth of a second.</summary>
    public static void PlayFor(this EngineHost host, float seconds)
    {
        for (float time = 0; time < seconds - 0.01f; time += 0.05f)
        {
            host.Step(0.05f);
        }
    }

    /// <summary>Plays on until all is there: dialogs and streets load beside the frames.</summary>
    public static void Rest(this EngineHost host)
    {
        for (int still = 0; still < 20; still = IsLoading() ? 0 : still + 1)
        {
            host.Step(0.05f);
            AwaitLateAnswer();
            Thread.Sleep(2);
        }
    }

    private static bool IsLoading() => MeshBuilderDirector.instance is { isBusy: true } || IsConnecting;

    private static bool IsAnswerLate() => IsAsking(static connector => connector.waitedTime > 3);

    private static bool IsAsking(Predicate<Connector> isSo) => ConnectionManager.instance?.GameObject.GetComponentsInChildren<Connector>().Exists(isSo) == true;

    private static void AwaitLateAnswer()
    {
        if (IsAnswerLate())
        {
            Thread.Sleep(30);
        }
    }
}
