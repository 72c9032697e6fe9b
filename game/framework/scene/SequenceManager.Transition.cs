using System;
using System.Collections;
using System.Collections.Generic;
using Engine;
using Fwk.Graphics;

namespace Fwk.Scene;

// A transition: close, destroy, change scene, create, open, uncover. Each step is a routine of its own, so that a failure ends
// that step only: the transition always comes to its end, gives back its locks and lets the next request run.
public sealed partial class SequenceManager
{
    private object? m_ConnectionResponse;
    private ConnectionState m_ConnectionState;
    private int m_TransitionNumber;
    private int m_ResetNumber = -1;

    private enum ConnectionState
    {
        None,
        Wait,
        Success,
        Failure,
    }

    private void Next()
    {
        if (m_IsPlaying || !m_RequestQueue.TryDequeue(out Request? request))
        {
            return;
        }

        m_IsPlaying = true;
        m_TransitionNumber++;
        Connect(request);
        StartRoutine(Change(request));
    }

    /// <summary>Starts the screen's server work, which runs beside all steps; only the last one waits for it.</summary>
    private void Connect(Request request)
    {
        m_ConnectionState = ConnectionState.None;
        m_ConnectionResponse = null;
        if (m_GetConnectionInformationEvent is not { } connect)
        {
            return;
        }

        int number = m_TransitionNumber;
        bool isStarted = Guard.Call(
            () => connect(
                request.bootstrap.name,
                request.forward,
                response => EndConnection(ConnectionState.Success, response),
                () => EndConnection(ConnectionState.Failure, null)),
            false);
        if (isStarted && m_ConnectionState == ConnectionState.None)
        {
            m_ConnectionState = ConnectionState.Wait;
        }

        void EndConnection(ConnectionState state, object? response)
        {
            // Work that a reset has cut off may still answer, when another screen is already waiting for its own.
            if (number == m_TransitionNumber)
            {
                m_ConnectionState = state;
                m_ConnectionResponse = response;
            }
        }
    }

    private IEnumerator Change(Request request)
    {
        yield return StartRoutine(CloseCurrent(request.bootstrap.name));
        yield return StartRoutine(DestroyCurrent(request));
        yield return StartRoutine(ChangeScene(request.bootstrap.name));
        yield return StartRoutine(Create(request));
        yield return StartRoutine(OpenCurrent());
        yield return StartRoutine(Uncover());
        m_IsPlaying = false;
        Next();
    }

    private IEnumerator CloseCurrent(string nextName)
    {
        if (m_CurrentSequence.IsNull())
        {
            yield break;
        }

        SequenceBase screen = m_CurrentSequence;
        int failures = CountFailures(screen);
        if (m_IsOpen)
        {
            Guard.Call(screen.Close, screen);
        }

        // Not before: a closing screen takes its own entries off the stack.
        using IDisposable backKey = BackKey.Hold();
        yield return WaitFor(screen, screen.IsFinalized, m_TransitionNumber - 1, failures);
        if (m_IsFadeEvent is { } isFade && Guard.Call(() => isFade(sequenceName, nextName), false) && Fade.instance is { } fade)
        {
            fade.Out();
            yield return Wait.While(() => fade.isPlaying);
        }
    }

    private IEnumerator DestroyCurrent(Request request)
    {
        if (m_CurrentSequence.IsNull())
        {
            yield break;
        }

        SequenceBase screen = m_CurrentSequence;

        // What it has put there while it closed would answer a later press, or take the place of the way back.
        BackKey.instance?.Remove(screen.GameObject);

        // After a reset there is no way back.
        if (request is { forward: true, stack: true } && m_TransitionNumber > m_ResetNumber && m_CurrentBootstrap is { } left)
        {
            Dictionary<string, object?>? parameters = left.parameters;
            Guard.Call(() => screen.Backup(ref parameters), screen);
            BackKey.instance?.PushBySequence(screen.GameObject, left with { parameters = parameters }, Backward);
        }

        if (m_PreDestroyEvent is { } preDestroy)
        {
            Guard.Call(() => preDestroy(screen.Name));
        }

        // Until the next screen has the camera, what the old one had put away would stand right before it.
        EngineHost.Current.KeepPicture();
        screen.GameObject.Destroy();
        yield return null;
        m_CurrentSequence = null;
        m_IsOpen = false;
    }

    private IEnumerator ChangeScene(string nextName)
    {
        if (m_ChangeSceneEvent?.Invoke(nextName) is { } steps)
        {
            yield return steps;
        }
    }

    private IEnumerator Create(Request request)
    {
        if (isResetting && !isOnWayToFirst)
        {
            // Nobody would ever see it.
            yield break;
        }

        m_CurrentBootstrap = request.bootstrap;
        if (m_PreCreateEvent is { } preCreate)
        {
            Guard.Call(() => preCreate(request.bootstrap.name));
        }

        isResetting = false;

        if (m_GetSequencePrefabPathEvent is { } getPath)
        {
            string path = getPath(request.bootstrap.name);
            Operation<GameObject> load = EngineHost.Current.Content.LoadAsync<GameObject>(path);
            yield return load;
            if (isResetting)
            {
                // Once more, since it began to load.
                yield break;
            }

            if (load.Result is { } template)
            {
                Create(template, path, request);
            }
            else
            {
                Log.Error($"There is no screen {path}: {load.Error}");
            }
        }

        yield return null;
    }

    private void Create(GameObject template, string path, Request request)
    {
        GameObject made = GameObject.Instantiate(template, Transform);
        made.Name = $"Sequence[{path}]";
        m_CurrentSequence = made.GetComponent<SequenceBase>();
        if (m_CurrentSequence is { } screen)
        {
            Guard.Call(() => screen.Bootstrap(request.bootstrap.parameters, request.forward), screen);
        }
    }

    private IEnumerator OpenCurrent()
    {
        if (m_CurrentSequence.IsNull())
        {
            yield break;
        }

        SequenceBase screen = m_CurrentSequence;
        using (BackKey.Hold())
        {
            yield return Wait.While(() => m_ConnectionState == ConnectionState.Wait && m_TransitionNumber > m_ResetNumber);
            if (m_ConnectionState != ConnectionState.None)
            {
                object? response = m_ConnectionResponse;
                m_ConnectionResponse = null;
                Guard.Call(() => screen.ConnectFinish(response, m_ConnectionState == ConnectionState.Success), screen);
            }

            yield return WaitFor(screen, screen.IsInitialized, m_TransitionNumber, 0);
        }

        // A reset ends the wait for a screen that isn't all there yet.
        m_IsOpen = m_TransitionNumber > m_ResetNumber || Guard.Call(screen.IsInitialized, false, screen);
        if (m_IsOpen)
        {
            Log.Info($"{sequenceName} opens.");
            Guard.Call(screen.Open, screen);
        }
    }

    /// <summary>Also when there is no screen: what lies over it, such as a dialog, must not stay out of reach.</summary>
    private IEnumerator Uncover()
    {
        bool isSkipped = isResetting && m_CurrentSequence.IsNull();
        if (!isSkipped && m_IsFadeEvent is not null && Fade.instance is { } fade)
        {
            using IDisposable backKey = BackKey.Hold();
            fade.In();
            yield return Wait.While(() => fade.isPlaying);
        }
    }

    /// <summary>Until the screen says yes. One that has failed since may never say it; one from before a reset may wait for an answer that never comes.</summary>
    private Wait WaitFor(SequenceBase screen, Func<bool> question, int madeInTransition, int failures) =>
        Wait.Until(() => madeInTransition <= m_ResetNumber || CountFailures(screen) > failures || Guard.Call(question, true, screen));

    /// <summary>Of the whole screen: its model and controller stand beside it.</summary>
    private static int CountFailures(SequenceBase screen)
    {
        int count = 0;
        IReadOnlyList<Component> components = screen.GameObject.Components;
        for (int i = 0; i < components.Count; i++)
        {
            count += components[i].FailureCount;
        }

        return count;
    }
}
