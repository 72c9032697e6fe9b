/*
 * Shows one treasure box on the map, as a model in 3D and as an icon otherwise. Initialize has to
 * come before SetupView, since it sets the id by which the model and icon managers hand out a view
 * and take it back. SetupView gives up the one kind before it takes the other, and ReleaseView
 * gives up both. What the box can do then, such as open, depends on which view is3D and is2D find
 * enabled.
 */
using System;
using System.Numerics;
using App.Field.Icons;
using App.Field.Models;
using Engine;

namespace App.Field.Objects;

/// <summary>A treasure box on the map. People turn their heads to it.</summary>
public sealed class TreasureBoxObjectController : Component, IFieldObject, ILookPoint
{
    private const string EffectNameOfActive = "500101001";

    /// <summary>It never faces anybody quite straight.</summary>
    private static readonly Quaternion DefaultRotation = Rotations.Euler(0, 15, 0);

    private string m_UniqId = "";
    private int m_ModelId;
    private bool m_UseActiveEffect;
    private TreasureBoxModelView? m_View;
    private TreasureBoxIconRenderer? m_Renderer;
    /// <summary>
    /// Set in OnCreate, which has to run before Initialize, as that already destroys effects
    /// through it.
    /// </summary>
    private AttachedEffect m_ActiveEffect = null!;

    public bool is3D => m_View is { IsDestroyed: false, Enabled: true };

    public bool is2D => m_Renderer is { IsDestroyed: false, Enabled: true };

    public Vector3 position => Transform.Position;

    public Vector3 lookPosition => Transform.Position;

    public void Initialize(string uniqId, int modelId, bool useActiveEffect, Vector3 position, Vector3 lookAtPosition)
    {
        DestroyEffects();
        // The old view has to go while m_UniqId still names the box it was taken for; after the
        // assignment below the managers would be given the new id.
        ReleaseView(true);
        (m_UniqId, m_ModelId, m_UseActiveEffect) = (uniqId, modelId, useActiveEffect);
        Transform.Position = position;
        // Height is dropped so that the box turns without tilting. If both points share X and Z
        // there is no direction left to look along, and DefaultRotation alone applies.
        Vector3 way = (lookAtPosition - position) with { Y = 0 };
        Transform.Rotation = (way == Vector3.Zero ? Quaternion.Identity : Rotations.Look(way, Vector3.UnitY)) * DefaultRotation;
    }

    public void SetupView(DisplayMode displayMode, Action<string>? onPointerClick)
    {
        if (displayMode == DisplayMode.Display3D)
        {
            ReleaseIcon();
            // A model that the manager already holds under this id is taken again; one is created
            // only when there is none.
            m_View = TreasureBoxModelManager.instance?.Get(m_UniqId)
                ?? TreasureBoxModelManager.instance?.Create(m_UniqId, m_UniqId, m_ModelId);
            m_View?.Transform.SetParent(Transform, false);
            LookPointManager.instance?.AddLookPoint(this);
        }
        else
        {
            ReleaseModel(true);
            m_Renderer = TreasureBoxIconManager.instance?.Get(m_UniqId, m_ModelId, position);
        }
    }

    public void ReleaseView(bool includeView)
    {
        LookPointManager.instance?.RemoveLookPoint(this);
        ReleaseModel(includeView);
        ReleaseIcon();
    }

    public void CreateEffects(DisplayMode displayMode)
    {
        if (displayMode == DisplayMode.Display3D && m_UseActiveEffect)
        {
            m_ActiveEffect.Create(EffectNameOfActive, Vector3.One);
        }
        else
        {
            // Also reached when the map leaves 3D, so an effect that still runs ends with the
            // model.
            DestroyEffects();
        }
    }

    public void DestroyEffects() => m_ActiveEffect.Destroy();

    /// <returns>Whether a body opens; an icon only hops.</returns>
    public bool SetOpen()
    {
        if (is3D)
        {
            m_View!.SetBool("Open", true);
            return true;
        }

        if (is2D)
        {
            m_Renderer!.PlayAnimation();
        }

        return false;
    }

    public void OnResetPosition(Vector3 worldShift) => Transform.Position += worldShift;

    public void Activate()
    {
        GameObject.SetActive(true);
        if (is3D)
        {
            m_View!.Activate();
        }
    }

    public void Deactivate()
    {
        if (is3D)
        {
            m_View!.Deactivate();
        }

        GameObject.SetActive(false);
    }

    protected override void OnCreate() => m_ActiveEffect = new AttachedEffect(this);

    protected override void OnDestroy()
    {
        DestroyEffects();
        ReleaseView(false);
    }

    private void ReleaseModel(bool includeView)
    {
        // The field is cleared below, so a second call stops here and the model is given back only
        // once.
        if (m_View.IsNull())
        {
            return;
        }

        if (includeView)
        {
            // Taken off this box before the manager gets it back, or it would go on following this
            // transform.
            m_View.Transform.SetParent(null, false);
        }

        m_View = null;
        TreasureBoxModelManager.instance?.Release(m_UniqId);
    }

    private void ReleaseIcon()
    {
        m_Renderer = null;
        TreasureBoxIconManager.instance?.Release(m_UniqId);
    }
}
