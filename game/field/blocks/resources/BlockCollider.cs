/*
 * Passes touches on a block's ground to listeners, sorted by kind of event. SetMeshVertices shapes
 * the collider, AddEventListener fills a slot for each kind, and the pointer handlers call what
 * their slot holds, or nothing while it is empty. The collider goes on and off with this
 * component.
 */
using System;
using System.Numerics;
using Engine;

namespace App.Field.Maps;

/// <summary>Lets the ground of a block be touched while it is enabled, which it isn't at first.</summary>
public sealed class BlockCollider : Component, IPointerDownHandler, IPointerUpHandler, IPointerClickHandler, IBeginDragHandler, IDragHandler
{
    [Authored] private MeshCollider m_MeshCollider = null!;

    private readonly Mesh m_Mesh = new();
    private readonly Action<PointerEventData>?[] m_Listeners = new Action<PointerEventData>?[Enum.GetValues<EventType>().Length];

    /// <summary>
    /// The values are indexes into m_Listeners, which has one slot for each member, so they must
    /// run from 0 without gaps: a sixth member set to 7 would make six slots and miss them.
    /// </summary>
    public enum EventType
    {
        PointerDown,
        PointerUp,
        PointerClick,
        BeginDrag,
        Drag,
    }

    public void SetMeshVertices(ReadOnlySpan<Vector3> vertices, ReadOnlySpan<int> triangles)
    {
        m_Mesh.SetVertices(vertices);
        m_Mesh.SetTriangles(triangles);
        m_MeshCollider.Mesh = m_Mesh;
    }

    /// <summary>
    /// Listeners of one kind add up and run in the order they were added; one added twice runs
    /// twice.
    /// </summary>
    public void AddEventListener(EventType eventID, Action<PointerEventData> call) => m_Listeners[(int)eventID] += call;

    /// <summary>
    /// Empties the slots of all kinds at once, whoever filled them. Disabling alone keeps the
    /// listeners.
    /// </summary>
    public void RemoveEventListeners() => Array.Clear(m_Listeners);

    public void OnPointerDown(PointerEventData data) => m_Listeners[(int)EventType.PointerDown]?.Invoke(data);

    public void OnPointerUp(PointerEventData data) => m_Listeners[(int)EventType.PointerUp]?.Invoke(data);

    public void OnPointerClick(PointerEventData data) => m_Listeners[(int)EventType.PointerClick]?.Invoke(data);

    public void OnBeginDrag(PointerEventData data) => m_Listeners[(int)EventType.BeginDrag]?.Invoke(data);

    public void OnDrag(PointerEventData data) => m_Listeners[(int)EventType.Drag]?.Invoke(data);

    // What was never on hears of no OnDisable.
    protected override void OnCreate() => Enabled = m_MeshCollider.Enabled = false;

    protected override void OnEnable() => m_MeshCollider.Enabled = true;

    protected override void OnDisable() => m_MeshCollider.Enabled = false;

    /// <summary>
    /// The mesh is created by this component, not handed in, so it has to go with it.
    /// </summary>
    protected override void OnDestroy() => m_Mesh.Destroy();
}
