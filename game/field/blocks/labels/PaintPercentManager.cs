using System;
using System.Collections.Generic;
using System.Numerics;
using Fwk.Math;

namespace App.Field.Icons;

/// <summary>Labels the lands of the map seen from far off: what each is called, and how much of it the player has opened.</summary>
public sealed partial class PaintPercentManager : BlockManager<PaintPercentManager, PaintPercentRenderer>
{
    private readonly Dictionary<string, Work> m_WorkDictionary = new(256);
    private Category m_Category;

    public enum Category
    {
        None,
        Sections,
        Municipalities,
        Prefectures,
        Countries,
    }

    /// <summary>Labels a land, unless it has a label.</summary>
    /// <param name="uniqId">The land's.</param>
    /// <param name="name">With the names of the lands around it, from the largest, between bars.</param>
    /// <param name="percent">From 0 to 100.</param>
    /// <param name="location">Latitude and longitude.</param>
    /// <param name="firstOpen">The percent shows from the start.</param>
    /// <param name="openMode">It always does: the label takes no taps.</param>
    /// <param name="onPointerClick">A tap wants the percent to show, or to be hidden.</param>
    /// <param name="category">The label shows only among its like.</param>
    public void Get(
        string uniqId, string name, int percent, Vector2d location, bool firstOpen, bool openMode, Action<bool>? onPointerClick, Category category)
    {
        if (m_WorkDictionary.ContainsKey(uniqId))
        {
            return;
        }

        PaintPercentRenderer renderer = CreateIfNotExist(out _, uniqId);
        renderer.Transform.SetParent(Transform, false);
        renderer.Initialize(name, percent, location, firstOpen, openMode, onPointerClick);
        renderer.UpdateRenderer(CameraController.instance?.viewpoint.Rotation ?? Quaternion.Identity);
        renderer.GameObject.SetActive(false);
        m_WorkDictionary.Add(uniqId, new Work(uniqId, renderer, category));
        m_IsArranged = false;
    }

    public override bool Release(string uniqId)
    {
        m_IsArranged &= !m_WorkDictionary.Remove(uniqId);
        return base.Release(uniqId);
    }

    /// <summary>Shows the labels of one kind of land only.</summary>
    public void SetCategory(Category category)
    {
        m_Category = category;
        Arrange();
    }

    /// <summary>Shows or hides a land's percent.</summary>
    public void SetOpen(string uniqId, bool open)
    {
        m_WorkDictionary.GetValueOrDefault(uniqId).renderer?.SetOpen(open);
        m_IsArranged = false;
    }

    public void SetPercent(string uniqId, int percent) => m_WorkDictionary.GetValueOrDefault(uniqId).renderer?.SetPercent(percent);

    public override int GetDeactiveBlockCapacity() => 64;

    public override string GetName() => "PaintPercent";

    protected override void OnStart() => MapLocationObserver.AddListenerOfReset(OnResetPosition);

    protected override void OnLateUpdate()
    {
        if (m_WorkDictionary.Count > 0 && CameraController.instance is { } camera)
        {
            Quaternion rotation = camera.viewpoint.Rotation;
            foreach (Work work in m_WorkDictionary.Values)
            {
                work.renderer.UpdateRenderer(rotation);
            }

            ArrangeIfChanged(camera.viewpoint);
        }
    }

    protected override void OnDestroySingleton()
    {
        MapLocationObserver.RemoveListenerOfReset(OnResetPosition);
        m_WorkDictionary.Clear();
        base.OnDestroySingleton();
    }

    private void OnResetPosition(Vector3 worldShift)
    {
        foreach (Work work in m_WorkDictionary.Values)
        {
            work.renderer.OnResetPosition();
        }
    }

    private readonly record struct Work(string uniqId, PaintPercentRenderer renderer, Category category);
}
