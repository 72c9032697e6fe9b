using System;
using System.Numerics;
using App.Field.Icons;
using App.Field.Models;
using App.Work;
using Engine;
using Fwk.Core;

namespace App.Field.Objects;

/// <summary>A person on the map: the player's character, with the circle as far as the player reaches.</summary>
public sealed partial class CharacterObjectController : RigidbodyController, IFieldObject
{
    [Authored] private Transform m_Overhead = null!;

    private string m_UniqId = "";
    private string m_Name = "";
    private int m_PrefabId;
    private CharacterModelView? m_View;
    private CharacterIconRenderer? m_Renderer;
    private Vector3? m_BackupPosition;

    /// <summary>A point above the head.</summary>
    public Transform overhead => m_Overhead;

    /// <summary>The body, while it shows.</summary>
    private CharacterModelView? view => m_View is { IsDestroyed: false, Enabled: true } ? m_View : null;

    public void Initialize(string uniqId, string name, int prefabId, Vector3 position)
    {
        DestroyEffects();
        ReleaseView(true);
        (m_UniqId, m_Name, m_PrefabId) = (uniqId, name, prefabId);
        Transform.Position = position;
    }

    public void SetupView(DisplayMode displayMode, Action<string>? onPointerClick)
    {
        if (displayMode == DisplayMode.Display3D)
        {
            ReleaseIcon();
            m_View = CharacterModelManager.instance?.Get(m_UniqId) ?? CharacterModelManager.instance?.Create(m_UniqId, m_Name, m_PrefabId);
            m_View?.Transform.SetParent(Transform, false);
            m_View?.onPointerClick = onPointerClick;
        }
        else
        {
            ReleaseModel(true);
            SkinWork? skin = GameWork.instance?.playerWork?.skinWork;
            m_Renderer = CharacterIconManager.instance?.Get(
                m_UniqId, skin?.faceTextureName ?? "", skin?.faceColorTextureName ?? "", m_IconUpdater, () => onPointerClick.Call(m_UniqId));
        }
    }

    public void ReleaseView(bool includeView)
    {
        ReleaseModel(includeView);
        ReleaseIcon();
    }

    /// <summary>A camera sees the person, in whichever form.</summary>
    public bool IsVisible() => view?.isVisible ?? (!m_Renderer.IsNull() && m_Renderer.isVisible);

    /// <summary>The middle of the body; none while it isn't shown.</summary>
    public Transform? GetMiddleTransform() => view?.transformMiddle;

    /// <summary>The body's; none while it isn't shown.</summary>
    public Transform? GetViewTransform() => view?.Transform;

    /// <summary>Remembers where the person stands; the first place counts until it is asked for.</summary>
    public void SavePosition() => m_BackupPosition ??= Transform.Position;

    public void LoadPosition()
    {
        Transform.Position = m_BackupPosition ?? Transform.Position;
        m_BackupPosition = null;
    }

    public void Activate()
    {
        GameObject.SetActive(true);
        view?.Activate();
        if (m_PlayerCircle.transform is null)
        {
            // What the map shows may have changed meanwhile, and nobody who is away gets a circle.
            CreateEffects(DisplayMode.Display3D);
        }
    }

    public void Deactivate()
    {
        view?.Deactivate();
        GameObject.SetActive(false);
    }

    protected override void OnCreate() => m_PlayerCircle = new AttachedEffect(this);

    protected override void OnDestroy()
    {
        DestroyEffects();
        ReleaseView(false);
    }

    private void ReleaseModel(bool includeView)
    {
        if (m_View.IsNull())
        {
            return;
        }

        m_View.onPointerClick = null;
        if (includeView)
        {
            m_View.Transform.SetParent(null, false);
        }

        m_View = null;
        CharacterModelManager.instance?.Release(m_UniqId);
    }

    private void ReleaseIcon()
    {
        m_Renderer = null;
        CharacterIconManager.instance?.Release(m_UniqId);
    }
}
