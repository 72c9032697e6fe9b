using System;
using System.Collections;
using System.Collections.Generic;
using App.General;
using Engine;
using Fwk.Scene;

namespace App.Sequence;

/// <summary>Base of the screens that have a view: makes it, opens, closes and destroys it, and takes one way out. What is a screen's own stands in <see cref="Setup"/>.</summary>
public abstract class ScreenMain<TView> : SequenceBase
    where TView : ScreenView
{
    private TView? m_View;
    private bool m_Initialized;

    /// <summary>Nothing until it is made, and when it was destroyed.</summary>
    protected TView? view => m_View.IsNull() ? null : m_View;

    /// <summary>A way out was taken: whoever asks for another one is too late.</summary>
    protected bool decided { get; set; }

    public override bool IsInitialized() => m_Initialized;

    public override bool IsFinalized() => view is null || view.IsClosed();

    public override void Open() => view?.Open();

    /// <summary>However it came to that, no way out counts any more.</summary>
    public override void Close()
    {
        decided = true;
        view?.Close();
    }

    /// <summary>To the screen from which the player came.</summary>
    public void Back() => decided = decided || SequenceManager.instance?.Back() == true;

    /// <param name="sequenceName">The screen to go on to.</param>
    /// <param name="stack">The back key leads back here.</param>
    /// <param name="parameters">What the other screen is told.</param>
    protected void GoTo(string sequenceName, bool stack, Dictionary<string, object?>? parameters = null)
    {
        if (!decided)
        {
            decided = true;
            SequenceManager.instance?.RequestChange(sequenceName, parameters, stack);
        }
    }

    /// <summary>While one of these requests runs, no touch reaches the view and the back key waits.</summary>
    protected void WaitsFor(ConnectNotifier requests)
    {
        IDisposable? backKey = null;
        requests.onBeginConnecting = () =>
        {
            view?.blocksRaycastsView = false;
            backKey = Owns(BackKey.Hold());
        };
        requests.onFinishConnecting = () =>
        {
            view?.blocksRaycastsView = true;
            backKey?.Dispose();
        };
        if (requests.connecting)
        {
            requests.BeginConnecting();
        }
    }

    /// <summary>The model has all that the view shows. Asked every frame once the view is there.</summary>
    protected virtual bool IsReady() => true;

    /// <summary>Fills the view and says who hears its buttons. The screen opens afterwards.</summary>
    protected abstract void Setup(TView view);

    protected override void OnStart() => StartRoutine(Initialize());

    protected override void OnDestroy()
    {
        if (view is { } made)
        {
            // A step within the screen is nothing to go back to any more.
            BackKey.instance?.Remove(made.GameObject);
            made.Destroy();
        }
    }

    private IEnumerator Initialize()
    {
        yield return ScreenView.Create<TView>(made => m_View = made);

        // It can't be seen yet, but touched.
        Action release = m_View!.HoldTouches();
        yield return Wait.Until(IsReady);
        try
        {
            Setup(m_View);
        }
        finally
        {
            release();
        }

        m_Initialized = true;
    }
}
