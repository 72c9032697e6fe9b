using System;
using System.Numerics;
using App.ActionData;
using Engine;
using Fwk.Core;

namespace App.Field.Models;

/// <summary>
/// The body of something that stands on the map, with its shadow and what it can do. All of it is loaded beside the frames; until then, and when
/// something is missing, whatever is asked of it does nothing.
/// </summary>
public abstract partial class BaseModelView : Component
{
    protected const string ActionDataDirectory = "ActionData/Monsters/";
    private const string ShadowModelDirectory = "Prefabs/Effects/";
    private const string ShadowModelName = "Shadow";

    [Authored] private ActionData.Player? m_ActionPlayer;

    /// <summary>Draws what the light leaves dark behind the body.</summary>
    [Authored] private Material? m_CastShadowMaterial;

    private bool m_IsBuilt;
    private bool m_EnabledOfCollider = true;

    /// <summary>Gets the id when the body is clicked.</summary>
    public Action<string>? onPointerClick { get; set; }

    /// <summary>Get the object whose collider was met, and what has met it.</summary>
    public Action<GameObject, Collider>? onTriggerEnter { get; set; }

    /// <inheritdoc cref="onTriggerEnter"/>
    public Action<GameObject, Collider>? onTriggerStay { get; set; }

    /// <inheritdoc cref="onTriggerEnter"/>
    public Action<GameObject, Collider>? onTriggerExit { get; set; }

    public string uniqId { get; private set; } = "";

    public string displayName { get; private set; } = "";

    public int modelId => look.modelId;

    /// <summary>None before it is loaded, and for those that have no actions.</summary>
    public ContentEntity? actionDataContent { get; private set; }

    /// <summary>A camera sees the body.</summary>
    public bool isVisible => m_Renderer is { IsVisible: true };

    /// <summary>The body is there and moves.</summary>
    public bool isInitialized => m_Animator is { IsReady: true };

    /// <summary>All of it is there; what stands in for a body has nothing that moves.</summary>
    public bool isComplete => m_IsBuilt && m_Animator is null or { IsReady: true };

    public bool isInitializedOfFace => m_AnimatorOfFace is { IsReady: true };

    /// <summary>Draws the body; none before it is loaded.</summary>
    public Renderer? bodyRenderer => m_Renderer;

    /// <summary>Nodes of the body by which others place things; its own place when the body lacks one.</summary>
    public Transform transformBottom => m_TransformBottom ?? Transform;

    /// <inheritdoc cref="transformBottom"/>
    public Transform transformHip => m_TransformHip ?? Transform;

    /// <inheritdoc cref="transformBottom"/>
    public Transform transformMiddle => m_TransformMiddle ?? Transform;

    /// <inheritdoc cref="transformBottom"/>
    public Transform transformTop => m_TransformTop ?? Transform;

    /// <summary>The body's; none before it is there.</summary>
    protected Animator? animator => m_Animator;

    internal ModelLook look { get; private set; } = ModelLook.None;

    public void Change(string newUniqId, string newName) => SetUniqId(newUniqId, newName);

    public void SetUniqId(string newUniqId, string newName) => (uniqId, displayName) = (newUniqId, newName);

    public void Activate()
    {
        SetVisible(true);
        SetAnimatorEnabled(true);
    }

    public void Deactivate()
    {
        if (!IsDestroyed)
        {
            SetVisible(false);
        }
    }

    /// <summary>Waits for somebody else, who must not find it walking.</summary>
    internal void Rest()
    {
        Deactivate();
        PauseAction(false);
        m_Animator?.ResetNumbers();
    }

    /// <summary>Hidden, it also breaks off what it does.</summary>
    public void SetVisible(bool value)
    {
        GameObject.SetActive(value);
        SetVisibleOfShadow(value);
        if (!value)
        {
            ReleaseActionPlayer();
        }
    }

    public void SetVisibleOfBody(bool value) => m_BodyModelObject?.SetActive(value);

    public void SetVisibleOfShadow(bool value)
    {
        m_ShadowModelObject?.SetActive(value);
        m_CastShadow?.Enabled = value;
    }

    public void PlayAction(string actionName) => m_ActionPlayer?.Play(actionName);

    public void PauseAction(bool value)
    {
        if (m_ActionPlayer is not null)
        {
            m_ActionPlayer.pause = value;
        }
    }

    public void ReleaseActionPlayer() => m_ActionPlayer?.Release();

    /// <summary>Whether it can be clicked while it is seen.</summary>
    public void SetEnabledOfCollider(bool value) => m_EnabledOfCollider = value;

    public void SetFloat(string parameter, float value)
    {
        if (isInitialized)
        {
            m_Animator!.SetNumber(parameter, value);
        }
    }

    /// <summary>0 stands, 1 walks.</summary>
    public void SetFloatForSpeed(float value) => SetFloat("Speed", value);

    public void SetInteger(string parameter, int value) => SetFloat(parameter, value);

    public void SetBool(string parameter, bool value) => SetFloat(parameter, value ? 1 : 0);

    public void SetTrigger(string trigger)
    {
        if (isInitialized)
        {
            m_Animator!.SetTrigger(trigger);
        }
    }

    public void SetAnimatorEnabled(bool value)
    {
        if (isInitialized)
        {
            m_Animator!.Enabled = value;
        }
    }

    public void SetTriggerOfFace(string trigger)
    {
        if (isInitializedOfFace)
        {
            m_AnimatorOfFace!.SetTrigger(trigger);
        }
    }

    /// <summary>What the body does, by the name of its animator's state; empty before it is there.</summary>
    public string GetStateId() => m_Animator?.StateName ?? "";

    public void DebugObjectName(string objectName) => GameObject.Name = objectName;

    public void DebugShadowModelName(string objectName) => m_ShadowModelObject?.Name = objectName;

    protected abstract string GetBodyModelDirectory();

    /// <summary>Who does what the actions tell; none for those that have none.</summary>
    protected virtual IReceiver? GetReceiver() => null;

    protected abstract bool IsNeedShadowModel();

    /// <summary>The body is there.</summary>
    protected virtual void CreatedObject(Animator? animator)
    {
    }

    protected override void OnUpdate()
    {
        if (m_IsBuilt && m_TouchCollider is not null)
        {
            m_TouchCollider.Enabled = m_EnabledOfCollider && isVisible;
        }
    }

    protected override void OnLateUpdate() => PlaceShadow();

    protected override void OnDestroy()
    {
        DestroyObject();
        (onPointerClick, onTriggerEnter, onTriggerStay, onTriggerExit) = (null, null, null, null);
    }

    /// <summary>Under the hip, and as large as the body has grown or shrunk.</summary>
    private void PlaceShadow()
    {
        if (m_TransformShadow is not null)
        {
            Vector3 hip = transformHip.Position;
            m_TransformShadow.Position = new Vector3(hip.X, 0, hip.Z);
            m_TransformShadow.Rotation = Transform.Rotation;
            m_TransformShadow.LocalScale = new Vector3(look.shadowScale.X, 1, look.shadowScale.Y) * transformHip.WorldScale.X;
        }
    }

    private void OnPointerClick(PointerEventData data)
    {
        if (data.Button == PointerButton.Left)
        {
            onPointerClick.Call(uniqId);
        }
    }

    private void OnTriggerEnter(GameObject target, Collider other) => onTriggerEnter.Call(target, other);

    private void OnTriggerStay(GameObject target, Collider other) => onTriggerStay.Call(target, other);

    private void OnTriggerExit(GameObject target, Collider other) => onTriggerExit.Call(target, other);
}
