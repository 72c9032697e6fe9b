/*
 * Keeps the look of the active blocks in line with one DisplayMode. SetDisplayMode runs each
 * active target through Show, and a derived manager calls Show after setting up a target; Show
 * either strips it or gives it a view and effects for the mode. Clicks come back through
 * OnPointerClick to the listeners, and a moved origin reaches the targets through the
 * MapLocationObserver listener that OnStart adds and OnDestroySingleton removes.
 */
using System;
using System.Numerics;
using Engine;

namespace App.Field.Objects;

/// <summary>Base of those who own what stands on the map. The height of the camera says how all of it shows.</summary>
/// <typeparam name="T1">The manager itself.</typeparam>
/// <typeparam name="T2">What it owns.</typeparam>
public abstract class FieldObjectManager<T1, T2> : BlockManager<T1, T2>
    where T1 : FieldObjectManager<T1, T2>
    where T2 : Component, IFieldObject
{
    /// <summary>
    /// Adding or removing while there is no instance does nothing, and OnDestroySingleton clears
    /// the list, so a new manager starts without listeners.
    /// </summary>
    private Action<string>? m_OnPointerClick;
    private DisplayMode m_DisplayMode;

    protected DisplayMode displayMode => m_DisplayMode;

    /// <summary>The listener gets the id of what was touched.</summary>
    public static void AddListenerOfPointerClick(Action<string> call) => instance?.m_OnPointerClick += call;

    public static void RemoveListenerOfPointerClick(Action<string> call) => instance?.m_OnPointerClick -= call;

    public void SetDisplayMode(DisplayMode displayMode)
    {
        if (displayMode == m_DisplayMode)
        {
            return;
        }

        m_DisplayMode = displayMode;
        foreach (T2 target in activeUniqIdBlockDictionary.Values)
        {
            Show(target);
        }
    }

    public override bool Release(string uniqId)
    {
        if (Get(uniqId) is { } target)
        {
            target.DestroyEffects();
            target.ReleaseView(true);
        }

        return base.Release(uniqId);
    }

    /// <returns>Whether it was there.</returns>
    public bool SetVisible(string uniqId)
    {
        if (Get(uniqId) is not { } target)
        {
            return false;
        }

        // Comes first because AttachedEffect discards a loaded effect whose owner's object is
        // inactive.
        target.Activate();
        target.CreateEffects(m_DisplayMode);
        return true;
    }

    /// <inheritdoc cref="SetVisible"/>
    public bool SetInvisible(string uniqId)
    {
        if (Get(uniqId) is not { } target)
        {
            return false;
        }

        // Also clears the awaited name in AttachedEffect, so a load that finishes later creates
        // nothing.
        target.DestroyEffects();
        target.Deactivate();
        return true;
    }

    protected override void OnStart() => MapLocationObserver.AddListenerOfReset(OnResetPosition);

    protected override void OnDestroySingleton()
    {
        MapLocationObserver.RemoveListenerOfReset(OnResetPosition);
        m_OnPointerClick = null;
        base.OnDestroySingleton();
    }

    /// <summary>As the mode says.</summary>
    protected void Show(T2 target)
    {
        if (m_DisplayMode == DisplayMode.Off)
        {
            target.DestroyEffects();
            target.ReleaseView(true);
        }
        else
        {
            target.SetupView(m_DisplayMode, OnPointerClick);
            target.CreateEffects(m_DisplayMode);
        }
    }

    protected virtual void OnResetPosition(Vector3 worldShift)
    {
        foreach (T2 target in activeUniqIdBlockDictionary.Values)
        {
            target.OnResetPosition(worldShift);
        }

        // Deactivated blocks shift too, or their positions would still refer to the old origin.
        foreach (T2 target in deactiveUniqIdBlockDictionary.Values)
        {
            target.OnResetPosition(worldShift);
        }
    }

    /// <summary>
    /// Views are handed this method, not the delegate itself, so listeners added after SetupView
    /// are reached too.
    /// </summary>
    private void OnPointerClick(string uniqId) => m_OnPointerClick?.Invoke(uniqId);
}
