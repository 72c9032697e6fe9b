/*
 * Shows one place as a model from PlaceModelManager or as an icon from PlaceIconManager, both
 * looked up by m_UniqId. PlaceObjectManager calls Initialize, which drops the old view and stores
 * the new data, and then Show, which leads to SetupView and CreateEffects. SetupView releases the
 * other form before it takes one. An inactive place also gets an attached effect in 3D.
 */
using System;
using System.Numerics;
using App.Data;
using App.Field.Icons;
using App.Field.Models;
using Engine;

namespace App.Field.Objects;

/// <summary>A place on the map, such as a shop. One that isn't open yet is marked.</summary>
public sealed class PlaceObjectController : Component, IFieldObject
{
    private const string EffectNameOfInactive = "500100601";

    private string m_UniqId = "";
    private string m_Name = "";
    private bool m_Active;
    private Vector3 m_Scale = Vector3.One;
    private BlockPlaceData m_BlockPlaceData = null!;
    private PlaceModelView? m_View;
    private AttachedEffect m_InactiveEffect = null!;

    public Vector3 position => Transform.Position;

    public void Initialize(string uniqId, string name, BlockPlaceData blockPlaceData, bool active, Vector3 position, Vector3 scale)
    {
        // Only a place that was inactive and stays so keeps its effect here; the CreateEffects
        // that follows in Show replaces or destroys it.
        if (m_Active || active)
        {
            DestroyEffects();
        }

        // Comes before the new values are stored because both managers are asked to release by the
        // old m_UniqId.
        ReleaseView(true);
        (m_UniqId, m_Name, m_BlockPlaceData, m_Active, m_Scale) = (uniqId, name, blockPlaceData, active, scale);
        Transform.Position = position;
    }

    public void SetupView(DisplayMode displayMode, Action<string>? onPointerClick)
    {
        if (displayMode == DisplayMode.Display3D)
        {
            PlaceIconManager.instance?.Release(m_UniqId);
            m_View = PlaceModelManager.instance?.Get(m_UniqId) ?? Create();
            if (m_View is not null)
            {
                m_View.Transform.SetParent(Transform, false);
                // The scale goes on the model alone, so this object's own Transform, on which the
                // effect hangs, keeps its own.
                m_View.Transform.LocalScale = m_Scale;
                m_View.onPointerClick = onPointerClick;
            }
        }
        else
        {
            // Any mode but Display3D gets an icon, so Off must not come here; Show in
            // FieldObjectManager handles it with ReleaseView.
            ReleaseModel(true);
            int spriteIndex = m_Active ? m_BlockPlaceData.spriteIndexActive : m_BlockPlaceData.spriteIndexInactive;
            PlaceIconManager.instance?.Get(m_UniqId, spriteIndex, m_Active, position, onPointerClick);
        }
    }

    public void ReleaseView(bool includeView)
    {
        ReleaseModel(includeView);
        PlaceIconManager.instance?.Release(m_UniqId);
    }

    public void CreateEffects(DisplayMode displayMode)
    {
        if (displayMode == DisplayMode.Display3D && !m_Active)
        {
            m_InactiveEffect.Create(EffectNameOfInactive, Vector3.One);
        }
        else
        {
            DestroyEffects();
        }
    }

    public void DestroyEffects() => m_InactiveEffect.Destroy();

    public void OnResetPosition(Vector3 worldShift) => Transform.Position += worldShift;

    public void Activate()
    {
        GameObject.SetActive(true);
        if (m_View is { IsDestroyed: false, Enabled: true })
        {
            m_View.Activate();
        }
    }

    public void Deactivate()
    {
        if (m_View is { IsDestroyed: false, Enabled: true })
        {
            m_View.Deactivate();
        }

        GameObject.SetActive(false);
    }

    /// <summary>
    /// Must have run before the effect methods are used, since they go through this instance.
    /// </summary>
    protected override void OnCreate() => m_InactiveEffect = new AttachedEffect(this);

    protected override void OnDestroy()
    {
        DestroyEffects();
        ReleaseView(false);
    }

    private PlaceModelView? Create()
    {
        PlaceModelView? view = PlaceModelManager.instance?.Create(m_UniqId, m_Name, m_BlockPlaceData, m_Active);
        view?.SetEnabledOfCollider(m_Active);
        return view;
    }

    private void ReleaseModel(bool includeView)
    {
        // Without a model there is nothing to give back, so a repeated call doesn't reach
        // PlaceModelManager.
        if (m_View.IsNull())
        {
            return;
        }

        if (includeView)
        {
            m_View.Transform.SetParent(null, false);
        }

        m_View = null;
        PlaceModelManager.instance?.Release(m_UniqId);
    }
}
