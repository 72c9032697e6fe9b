/*
 * Keeps the view of one monster in step with the display mode: a model in 3D, an icon otherwise,
 * both held by their managers under m_UniqId. OnCreate has to come first, then Initialize, then
 * SetupView, which does nothing unless GameWork knows the monster. The trigger callbacks that
 * SetupView hooks to the model decide whether the body hides behind another monster, and
 * ReleaseModel unhooks them before the model goes back.
 */
using System;
using System.Numerics;
using App.ActionData;
using App.Field.Icons;
using App.Field.Models;
using App.Work;
using Engine;
using Fwk.Core;

namespace App.Field.Objects;

/// <summary>A monster on the map. In a battle it is the same one that fights.</summary>
public sealed partial class MonsterObjectController : RigidbodyController, IFieldObject, ILookPoint, MonsterIconRenderer.IUpdater
{
    private string m_UniqId = "";
    private int m_ModelSize;
    private int m_Priority;
    private bool m_IsBoss;
    private MonsterModelView? m_View;

    public bool is3D => m_View is { IsDestroyed: false, Enabled: true };

    /// <summary>The body is there, or what stands in for it.</summary>
    public bool isReady => is3D && m_View!.isComplete;

    public bool isBoss => m_IsBoss;

    /// <summary>How far its body reaches to each side.</summary>
    public float radius => GameWork.instance?.GetMonsterWork(m_UniqId)?.data.colliderRadius ?? 0;

    /// <summary>
    /// Without an enabled model there is no top to look at, so the monster's own position is used.
    /// </summary>
    public Vector3 lookPosition => is3D ? m_View!.transformTop.Position : Transform.Position;

    public void Initialize(string uniqId, int modelSize, int priority, bool isBoss, float moveSpeed, Vector3 position)
    {
        DestroyEffects();
        // Comes before the new id is set, because the managers release by m_UniqId and have to be
        // given the old one.
        ReleaseView(true);
        (m_UniqId, m_ModelSize, m_Priority, m_IsBoss) = (uniqId, modelSize, priority, isBoss);
        this.moveSpeed = moveSpeed;
        Transform.Position = position;
    }

    public void SetupView(DisplayMode displayMode, Action<string>? onPointerClick)
    {
        // Name, texture and data come from here; without them the present view stays untouched.
        if (GameWork.instance?.GetMonsterWork(m_UniqId) is not { } work)
        {
            return;
        }

        if (displayMode == DisplayMode.Display3D)
        {
            MonsterIconManager.instance?.Release(m_UniqId);
            m_View = MonsterModelManager.instance?.Get(m_UniqId)
                ?? MonsterModelManager.instance?.Create(m_UniqId, work.name, work.data, work.cityBlockUniqId);
            // Still null when there is no manager or it creates nothing; the monster then goes on
            // without a body.
            if (m_View is not null)
            {
                m_View.Transform.SetParent(Transform, false);
                m_View.onPointerClick = onPointerClick;
                (m_View.onTriggerEnter, m_View.onTriggerExit) = (OnTriggerEnter, OnTriggerExit);
            }

            LookPointManager.instance?.AddLookPoint(this);
        }
        else
        {
            ReleaseModel(true);
            // The click handler captures this copy, so it keeps reporting the monster the icon was
            // asked for even if Initialize changes m_UniqId later.
            string uniqId = m_UniqId;
            MonsterIconManager.instance?.Get(uniqId, work.textureName, work.dataCategory, this, () => onPointerClick.Call(uniqId));
        }
    }

    public void ReleaseView(bool includeView)
    {
        LookPointManager.instance?.RemoveLookPoint(this);
        ReleaseModel(includeView);
        MonsterIconManager.instance?.Release(m_UniqId);
    }

    /// <summary>It can be seen, or has nothing to be seen.</summary>
    public bool IsViewEnabled() => m_View.IsNull() || m_View.Enabled;

    /// <summary>The body's; none while it isn't shown.</summary>
    public Transform? GetViewTransform() => m_View.IsNull() ? null : m_View.Transform;

    public ContentEntity? GetActionDataContent() => m_View.IsNull() ? null : m_View.actionDataContent;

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
        // Nobody tells it who leaves meanwhile.
        EndForceHide();
        if (is3D)
        {
            m_View!.Deactivate();
        }

        GameObject.SetActive(false);
    }

    protected override void OnCreate() => (m_BossCircleEffect, m_EventEffect) = (new AttachedEffect(this), new AttachedEffect(this));

    protected override void OnDestroy()
    {
        DestroyEffects();
        // Passing false leaves the model's parent alone while this object is being destroyed; the
        // model is still given back.
        ReleaseView(false);
    }

    private void ReleaseModel(bool includeView)
    {
        if (m_View.IsNull())
        {
            return;
        }

        // Has to run while m_View is set, since UpdateForceHide returns early without a view: a
        // hidden body would go back invisible, and m_ForceHide would stay true for the next one.
        EndForceHide();
        (m_View.onPointerClick, m_View.onTriggerEnter, m_View.onTriggerExit) = (null, null, null);
        if (includeView)
        {
            m_View.Transform.SetParent(null, false);
        }

        m_View = null;
        MonsterModelManager.instance?.Release(m_UniqId);
    }
}
