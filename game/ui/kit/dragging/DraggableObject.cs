using System;
using System.Numerics;
using Engine;
using Fwk.Core;

namespace App.UI;

/// <summary>Base of the stand-ins that are dragged in place of an icon.</summary>
public abstract class DraggableObject : Component, DragAndDropView.IDraggableObject
{
    private RectTransform m_RectTransform = null!;
    private Action? m_OnFinish;

    public GameObject gameObject => GameObject;

    public Transform transform => Transform;

    public Vector2 anchoredPosition { set => m_RectTransform.AnchoredPosition = value; }

    public abstract void InitializeObject(GameObject go);

    public abstract void FinalizeObject();

    /// <summary>Over at once, as is <see cref="Fail"/>, for a type that has nothing to show.</summary>
    public virtual void Succeed(Action onFinish) => Finish(onFinish);

    public virtual void Fail(Action onFinish) => Finish(onFinish);

    /// <summary>The end of what shows the outcome of a drop.</summary>
    public void OnFinish()
    {
        Action? onFinish = m_OnFinish;
        m_OnFinish = null;
        onFinish.Call();
    }

    protected override void OnCreate() => m_RectTransform = (RectTransform)Transform;

    private void Finish(Action onFinish)
    {
        m_OnFinish = onFinish;
        OnFinish();
    }
}
