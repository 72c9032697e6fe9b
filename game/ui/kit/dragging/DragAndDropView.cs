using System.Numerics;
using App.Sound;
using Engine;
using Fwk.Core;
using Fwk.Graphics;
using Fwk.Graphics.Animation;

namespace App.UI;

/// <summary>Lets the player drag an icon over the screen and drop it. It moves a stand-in for the icon; what a drop means is its owner's business.</summary>
public sealed partial class DragAndDropView : Component
{
    [Authored] private DestroyMode m_DestroyMode;
    [Authored] private RectTransform? m_RectTransformDraggingLayer;
    [Authored] private GameObject? m_DroppedGameObject;
    [Authored] private GameObject[] m_PrefabArray = [];

    private IDraggableObject?[] m_DraggableObjectArray = [];
    private IDraggableObject? m_CurrentDraggableObject;
    private IDroppedObject? m_DroppedObject;
    private int m_CurrentIndex;
    private Vector3 m_DragStartPosition;
    private bool m_CreateDraggingLayer;
    private PointerEventData? m_Holder;

    /// <summary>A drag without a finger goes on.</summary>
    private bool m_Direct;
    private bool m_Dragging;

    /// <summary>The running drag was dropped; its stand-in is on its way out.</summary>
    private bool m_Dragged;

    /// <summary>What becomes of a stand-in when its drag is over.</summary>
    public enum DestroyMode
    {
        /// <summary>It is hidden and used again.</summary>
        Deactivate,
        Destroy,
    }

    public enum DroppedResult
    {
        /// <summary>Nothing was there to drop it on.</summary>
        None,
        Success,
        Failure,
    }

    /// <summary>The stand-in of the running drag, or the last one that is kept.</summary>
    public Transform? draggableObject => m_CurrentDraggableObject?.transform;

    /// <summary>Until the stand-in is gone; as long, no other drag begins.</summary>
    public bool dragging => m_Direct || m_Dragging;

    /// <summary>The icon isn't dropped yet.</summary>
    public bool isUnderWay => dragging && !m_Dragged;

    /// <summary>Picks an icon up without a finger.</summary>
    public void CreateDragIcon(GameObject go, int index)
    {
        if (!dragging)
        {
            m_Direct = true;
            m_Holder = null;
            Begin(go, index);
        }
    }

    public void OnBeginDragIcon(GameObject go, PointerEventData eventData)
    {
        if (!dragging && m_DroppedObject is not null && m_DroppedObject.BeginDragging(out int index, go, eventData))
        {
            m_Dragging = true;
            m_Holder = eventData;
            Begin(go, index);
        }
    }

    public void OnDragIcon(GameObject go, PointerEventData eventData)
    {
        if (!isUnderWay || eventData.YieldsTo(m_Holder))
        {
            return;
        }

        m_Holder = eventData;
        m_DroppedObject?.Dragging(go, eventData);
        if (m_CurrentDraggableObject is { } proxy
            && CanvasPlane.TryScreenToLocal(m_RectTransformDraggingLayer!, eventData.Position, eventData.PressCamera, out Vector2 place))
        {
            proxy.anchoredPosition = place;
        }
    }

    public void OnEndDragIcon(GameObject go, PointerEventData eventData)
    {
        if (!isUnderWay || eventData.YieldsTo(m_Holder) || m_CurrentDraggableObject is not { } proxy)
        {
            return;
        }

        // An owner that fails must not leave the icon hanging in the air.
        m_Dragged = true;
        switch (Guard.Call(() => m_DroppedObject?.EndDragging(proxy.gameObject, go, eventData) ?? DroppedResult.None, DroppedResult.None, this))
        {
            case DroppedResult.Success:
                SoundManager.instance.Play("SE_ICON_SET");
                proxy.Succeed(Cancel);
                break;
            case DroppedResult.Failure:
                proxy.Fail(Return);
                break;
            default:
                Return();
                break;
        }
    }

    /// <summary>Ends the drag at once, without a drop.</summary>
    public void Cancel()
    {
        if (m_CurrentDraggableObject is { } proxy)
        {
            proxy.FinalizeObject();
            if (proxy.gameObject.GetComponent<SpringPosition>() is { } spring)
            {
                spring.Enabled = false;
            }

            if (m_DestroyMode == DestroyMode.Deactivate)
            {
                proxy.gameObject.SetActive(false);
            }
            else
            {
                proxy.gameObject.Destroy();
                m_DraggableObjectArray[m_CurrentIndex] = null;
                m_CurrentDraggableObject = null;
            }
        }

        EngineHost.Current.Input.Select(null);
        m_Dragged = false;
        m_Direct = false;
        m_Dragging = false;
    }

    protected override void OnCreate() => m_DraggableObjectArray = new IDraggableObject?[m_PrefabArray.Length];

    protected override void OnStart()
    {
        if (m_RectTransformDraggingLayer.IsNull())
        {
            Transform? root = UIRoot.instance?.FindRoot(UIRoot.Foreground)?.Transform;
            m_RectTransformDraggingLayer = (RectTransform)new GameObject("DragAndDropView DraggingLayer", root, isRect: true).Transform;
            m_CreateDraggingLayer = true;
        }

        m_DroppedObject = (m_DroppedGameObject.IsNull() ? GameObject : m_DroppedGameObject).GetComponent<IDroppedObject>();
    }

    protected override void OnDestroy()
    {
        foreach (IDraggableObject? proxy in m_DraggableObjectArray)
        {
            Utilities.Destroy(proxy?.gameObject);
        }

        if (m_CreateDraggingLayer)
        {
            Utilities.Destroy(m_RectTransformDraggingLayer?.GameObject);
        }
    }

    /// <summary>A stand-in that fails must not keep all later drags from beginning.</summary>
    private void Begin(GameObject go, int index)
    {
        if (!Guard.Call(PickUp, go, index, this))
        {
            Cancel();
        }
    }

    private void PickUp(GameObject go, int index)
    {
        SoundManager.instance.Play("SE_ICON_DRAG");
        IDraggableObject proxy = m_DraggableObjectArray[index] ??=
            GameObject.Instantiate(m_PrefabArray[index], m_RectTransformDraggingLayer).GetComponent<IDraggableObject>()!;
        m_CurrentDraggableObject = proxy;
        m_CurrentIndex = index;
        proxy.gameObject.SetActive(true);
        proxy.InitializeObject(go);
        m_DragStartPosition = go.Transform is RectTransform icon ? icon.TransformPoint(new Vector3(icon.Rect.Center, 0)) : go.Transform.Position;
        proxy.transform.Position = m_DragStartPosition;
    }

    private void Return()
    {
        SoundManager.instance.Play("SE_ICON_DROP");
        SpringPosition.Begin(m_CurrentDraggableObject!.gameObject, m_DragStartPosition, worldSpace: true, onFinish: Cancel);
    }
}
