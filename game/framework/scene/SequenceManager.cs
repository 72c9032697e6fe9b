using System.Collections.Generic;
using Engine;
using Fwk.Core;

namespace Fwk.Scene;

/// <summary>Owns the one current screen and replaces it on request, one transition after the other.</summary>
public sealed partial class SequenceManager : SingletonBehaviour<SequenceManager>
{
    private readonly Queue<Request> m_RequestQueue = new();
    private SequenceBase? m_CurrentSequence;
    private Bootstrap? m_CurrentBootstrap;
    private bool m_IsPlaying;

    /// <summary>The current screen was told to open.</summary>
    private bool m_IsOpen;

    /// <summary>The running transition is the reset's own.</summary>
    private bool isOnWayToFirst => isResetting && m_TransitionNumber > m_ResetNumber;

    private event ChangeSceneEvent? m_ChangeSceneEvent;

    private event GetConnectionInformationEvent? m_GetConnectionInformationEvent;

    private event GetSequencePrefabPathEvent? m_GetSequencePrefabPathEvent;

    private event IsFadeEvent? m_IsFadeEvent;

    private event PreCreateEvent? m_PreCreateEvent;

    private event PreDestoryEvent? m_PreDestroyEvent;

    /// <summary>The name of the current screen, or an empty one before the first.</summary>
    public string sequenceName => m_CurrentBootstrap?.name ?? "";

    /// <summary>For development: the game reads local tables and shows no web pages.</summary>
    public bool debugNoCommunication { get; set; }

    /// <param name="stack">Leaves a way back to the present screen for the back key.</param>
    public void RequestChange(string sequenceName, bool stack) => RequestChange(sequenceName, null, stack);

    public void RequestChange(string sequenceName, Dictionary<string, object?>? bootstrapParameters, bool stack) =>
        EnqueueRequest(new Bootstrap(sequenceName, bootstrapParameters), stack, true);

    /// <summary>Does what the back key would do if no window were in its way; false when there is nowhere to go back to.</summary>
    public bool Back() => BackKey.instance is { } backKey && backKey.PopBySequence();

    /// <summary>Returns to a screen that was left with a way back.</summary>
    public void Backward(object? parameters)
    {
        if (parameters is Bootstrap bootstrap)
        {
            EnqueueRequest(bootstrap, false, false);
        }
    }

    /// <summary>On the way to the first screen, which <see cref="Reset"/> has asked for.</summary>
    public bool isResetting { get; private set; }

    /// <summary>
    /// Drops all pending requests, as a reset does. A running transition goes on, but nobody waits any more for its server work, nor for the screens
    /// of before: their answers may never come.
    /// </summary>
    public void ClearRequest()
    {
        m_RequestQueue.Clear();
        if (!isOnWayToFirst)
        {
            m_ResetNumber = m_TransitionNumber;
        }
    }

    /// <summary>Begins anew with a screen. Until it is made no other is, and no request counts: what is left of the game may still ask for something.</summary>
    public void Reset(string sequenceName)
    {
        ClearRequest();
        if (!m_IsOpen && !m_CurrentSequence.IsNull())
        {
            // It would go on setting itself up from what is gone.
            m_CurrentSequence.GameObject.SetActive(false);
        }

        if (!isOnWayToFirst)
        {
            m_RequestQueue.Enqueue(new Request(new Bootstrap(sequenceName, null), false, true));
            isResetting = true;
            Next();
        }
    }

    public void AddChangeSceneEvent(ChangeSceneEvent e) => m_ChangeSceneEvent += e;

    public void RemoveChangeSceneEvent(ChangeSceneEvent e) => m_ChangeSceneEvent -= e;

    public void AddGetConnectionInformationEvent(GetConnectionInformationEvent e) => m_GetConnectionInformationEvent += e;

    public void RemoveGetConnectionInformationEvent(GetConnectionInformationEvent e) => m_GetConnectionInformationEvent -= e;

    public void AddGetSequencePrefabPathEvent(GetSequencePrefabPathEvent e) => m_GetSequencePrefabPathEvent += e;

    public void RemoveGetSequencePrefabPathEvent(GetSequencePrefabPathEvent e) => m_GetSequencePrefabPathEvent -= e;

    public void AddIsFadeEvent(IsFadeEvent e) => m_IsFadeEvent += e;

    public void RemoveIsFadeEvent(IsFadeEvent e) => m_IsFadeEvent -= e;

    public void AddPreCreateEvent(PreCreateEvent e) => m_PreCreateEvent += e;

    public void RemovePreCreateEvent(PreCreateEvent e) => m_PreCreateEvent -= e;

    public void AddPreDestroyEvent(PreDestoryEvent e) => m_PreDestroyEvent += e;

    public void RemovePreDestroyEvent(PreDestoryEvent e) => m_PreDestroyEvent -= e;

    protected override void OnDestroySingleton()
    {
        m_RequestQueue.Clear();
        Utilities.SafeDestroy(ref m_CurrentSequence);
    }

    private void EnqueueRequest(Bootstrap bootstrap, bool stack, bool forward)
    {
        if (!isResetting)
        {
            m_RequestQueue.Enqueue(new Request(bootstrap, stack, forward));
            Next();
        }
    }

    /// <summary>What to show: a screen and what it is told.</summary>
    private sealed record Bootstrap(string name, Dictionary<string, object?>? parameters);

    private sealed record Request(Bootstrap bootstrap, bool stack, bool forward);
}
