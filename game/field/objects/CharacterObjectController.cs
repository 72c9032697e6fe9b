using System.Numerics;
using App.Field.Models;
using Engine;

namespace App.Field.Objects;

/// <summary>A person on the map. So far only the body shows.</summary>
public sealed class CharacterObjectController : Component, IBlock
{
    [Authored] private Transform m_Overhead = null!;

    private string m_UniqId = "";
    private string m_Name = "";
    private int m_PrefabId;
    private CharacterModelView? m_View;

    /// <summary>A point above the head.</summary>
    public Transform overhead => m_Overhead;

    public Vector3 position => Transform.Position;

    /// <summary>The head may turn to what is near.</summary>
    public bool headLookMode { get; set; }

    public bool IsVisible() => !m_View.IsNull();

    public Transform? GetMiddleTransform() => GetViewTransform();

    /// <summary>Goes there in that time. So far at once.</summary>
    public void Move(Vector3 position, float seconds)
    {
        if (position != Transform.Position)
        {
            Transform.LookAt(position);
            Transform.Position = position;
        }
    }

    public void SetViewRotation(Quaternion rotation)
    {
    }

    public void SetPlayerCircleRotation(Quaternion rotation)
    {
    }

    public void SetPlayerCircleRadius(float value)
    {
    }

    public void SetPlayerCircleVisible(bool value)
    {
    }

    /// <summary>The body's; none while it isn't shown.</summary>
    public Transform? GetViewTransform() => m_View.IsNull() ? null : m_View.Transform;

    public void Initialize(string uniqId, string name, int prefabId, Vector3 position)
    {
        ReleaseView();
        (m_UniqId, m_Name, m_PrefabId) = (uniqId, name, prefabId);
        Transform.Position = position;
    }

    public void Setup3D()
    {
        if (CharacterModelManager.instance is { } models)
        {
            m_View = models.Get(m_UniqId) ?? models.Create(m_UniqId, m_Name, m_PrefabId);
            m_View?.Transform.SetParent(Transform, false);
        }
    }

    /// <summary>Near the camera: one of the moves with which people greet, from 1 on.</summary>
    public void SetViewAppeal(int index)
    {
        if (!m_View.IsNull())
        {
            m_View.SetTriggerForViewAppeal(index);
        }
    }

    public void ReleaseView()
    {
        if (!m_View.IsNull())
        {
            m_View.Transform.SetParent(null, false);
            CharacterModelManager.instance?.Release(m_View.uniqId);
        }

        m_View = null;
    }

    public void Activate() => GameObject.SetActive(true);

    public void Deactivate() => GameObject.SetActive(false);
}
