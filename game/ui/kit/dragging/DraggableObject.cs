using System;
using System.Numerics;
using Engine;
using Fwk.Core;

namespace App.UI;

/// <summary>Base of the stand-ins that are dragged in place of an icon.</summary>
public abstract class DraggableObject : Component, DragAndDropView.IDraggableObject
{
    private RectTransform m_RectTransform = null!;
    private Animator? m_Animator;
    private Action? m_OnFinish;

    public GameObject gameObject => GameObject;

    public Transform transform => Transform;

    public Vector2 anchoredPosition { set => m_RectTransform.AnchoredPosition = value; }

    public abstract void InitializeObject(GameObject go);

    public abstract void FinalizeObject();

    /// <summary>Plays the clip "Enable", whose end calls <see cref="OnFinish"/>.</summary>
    public virtual void Succeed(Action onFinish) => Play("Enable", onFinish);

    /// <summary>Plays the clip "Disable", whose end calls <see cref="OnFinish"/>.</summary>
    public virtual void Fail(Action onFinish) => Play("Disable", onFinish);

    /// <summary>The end of what shows the outcome of a drop.</summary>
    public void OnFinish()
    {
        Action? onFinish = m_OnFinish;
        m_OnFinish = null;
        onFinish.Call();
    }

    protected override void OnCreate()
    {
        m_RectTransform = (RectTransform)Transform;
        m_Animator = GameObject.GetComponentInChildren<Animator>(true);
    }

    private void Play(string trigger, Action onFinish)
    {
        m_OnFinish = onFinish;
        if (m_Animator is { IsReady: true, IsRunning: true })
        {
            m_Animator.SetTrigger(trigger);
        }
        else
        {
            // Without anything to show it is over at once: the drag must end.
            OnFinish();
        }
    }
}
