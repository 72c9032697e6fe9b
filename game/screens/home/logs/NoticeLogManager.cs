/*
 * Shows short notices one after the other from a queue. The Enqueue methods wrap their arguments
 * in a private record that implements IRequest, and nothing appears until Update, driven by the
 * owner, has let the interval pass and hands the oldest request to Show. Show takes a resting item
 * or instantiates one, lets the request fill it, and adds it to the active list. When the item
 * reports back through OnFinish, it is hidden and put with the resting ones, so it is in one of
 * the two lists and not in both.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using App.Sound;
using App.Work;
using Engine;
using Fwk.Core;

namespace App.UI;

/// <summary>The lines of a feed: they wait in a queue, appear one after the other on top of those before, stay for a while, and are used again.</summary>
public sealed class NoticeLogManager
{
    [Authored] private Transform m_Transform = null!;

    /// <summary>How many seconds a line stays before it fades.</summary>
    [Authored] private float m_DisplayTime = 3;

    /// <summary>The fewest seconds between two lines.</summary>
    [Authored] private float m_IntervalTime = 0.8f;
    /// <summary>
    /// When set, a reused item starts at the parent's origin again and not where its last use left
    /// it.
    /// </summary>
    [Authored] private bool m_ResetPosition = true;
    [Authored] private string m_SoundId = "";
    [Authored] private GameObject m_Prefab = null!;

    /// <summary>
    /// First in, first out, and without a limit: 8 is just the starting capacity, and further
    /// requests wait and are not dropped.
    /// </summary>
    private readonly Queue<IRequest> m_RequestQueue = new(8);
    private readonly List<NoticeLogItem> m_ActiveList = new(8);
    private readonly List<NoticeLogItem> m_DeactiveList = new(8);
    /// <summary>
    /// Seconds waited since the queue was last empty or a line was last shown.
    /// </summary>
    private float m_ElapsedTime;
    /// <summary>
    /// The height now added to the transform, kept so that Lift can apply the difference.
    /// </summary>
    private float m_Lift;

    /// <summary>What a line will show when its turn comes.</summary>
    private interface IRequest
    {
        bool sound { get; }

        /// <summary>
        /// Each record calls the matching Setup method of the item, so Show need not know the
        /// kinds. The item has to call onFinish when it is done, or it stays in the active list.
        /// </summary>
        void Setup(NoticeLogItem item, float displayTime, Action<NoticeLogItem> onFinish);
    }

    public void EnqueueEfficacy(string message, EfficacyIconType efficacyIconType, bool sound) =>
        m_RequestQueue.Enqueue(new RequestEfficacy(sound, message, efficacyIconType));

    public void EnqueueIcon(string message, Sprite? spriteBackground, Sprite? spriteIcon, bool sound) =>
        m_RequestQueue.Enqueue(new RequestIcon(sound, message, spriteBackground, spriteIcon));

    public void EnqueueItem(string message, string textureName, Sprite? sprite, bool sound) =>
        m_RequestQueue.Enqueue(new RequestItem(sound, message, textureName, sprite));

    public void EnqueueMonster(string message, string textureName, bool sound) =>
        m_RequestQueue.Enqueue(new RequestMonster(sound, message, textureName));

    public void EnqueueSprite(string message, Sprite? sprite, Color color, Vector3 scale, bool sound) =>
        EnqueueSprite(message, sprite, color, scale, null, sound);

    /// <param name="message">The line.</param>
    /// <param name="sprite">What stands before it.</param>
    /// <param name="color">Of the sprite.</param>
    /// <param name="scale">Of the sprite.</param>
    /// <param name="onClick">Runs at each tap on the line.</param>
    /// <param name="sound">The line is heard when it appears.</param>
    public void EnqueueSprite(string message, Sprite? sprite, Color color, Vector3 scale, Action? onClick, bool sound) =>
        m_RequestQueue.Enqueue(new RequestSprite(sound, message, sprite, color, scale, onClick));

    public void EnqueueText(string message, bool sound) => m_RequestQueue.Enqueue(new RequestText(sound, message));

    /// <summary>Lifts the lines over something that covers the lower end of the screen; 0 puts them back.</summary>
    public void Lift(float height)
    {
        // Moving by the difference keeps the position that was authored: Lift(100) and then
        // Lift(30) go up 100 and down 70, and Lift(0) takes off the last 30.
        m_Transform.LocalPosition += new Vector3(0, height - m_Lift, 0);
        m_Lift = height;
    }

    /// <summary>Its owner calls it every frame.</summary>
    public void Update(float deltaTime)
    {
        if (m_RequestQueue.Count == 0)
        {
            // The wait starts at zero with the first request, so a line that comes after a quiet
            // spell also appears one interval late: at 0.8 seconds and frames of 0.25, in the
            // fourth frame.
            m_ElapsedTime = 0;
        }
        else
        {
            m_ElapsedTime += deltaTime;
            if (m_ElapsedTime >= m_IntervalTime)
            {
                // The surplus is dropped, so one long frame shows one line and not several.
                m_ElapsedTime = 0;
                Show(m_RequestQueue.Dequeue());
            }
        }

        // Goes by index, since an item that finishes inside OnUpdate is removed from this list by
        // OnFinish, and a foreach would then throw.
        for (int i = 0; i < m_ActiveList.Count; i++)
        {
            m_ActiveList[i].OnUpdate(deltaTime);
        }
    }

    private void Show(IRequest request)
    {
        // Runs before the new item joins the list, so just the older lines are told. An item must
        // not finish from within OnAdded, as the removal would break this foreach.
        foreach (NoticeLogItem shown in m_ActiveList)
        {
            shown.OnAdded();
        }

        NoticeLogItem item = Take();
        item.GameObject.SetActive(true);
        // A reused item still has the sibling place of its last use, so the newest is put first
        // each time.
        item.Transform.SiblingIndex = 0;
        if (m_ResetPosition)
        {
            item.Transform.LocalPosition = Vector3.Zero;
        }

        request.Setup(item, m_DisplayTime, OnFinish);
        m_ActiveList.Add(item);
        if (request.sound)
        {
            SoundManager.instance.Play(m_SoundId);
        }
    }

    /// <summary>
    /// Instantiates only when no item rests, so there are as many items as were ever shown at once.
    /// The result is in neither list until Show adds it.
    /// </summary>
    private NoticeLogItem Take()
    {
        if (m_DeactiveList.Count == 0)
        {
            return Utilities.Instantiate<NoticeLogItem>(m_Prefab, m_Transform)!;
        }

        NoticeLogItem item = m_DeactiveList[0];
        m_DeactiveList.RemoveAt(0);
        return item;
    }

    private void OnFinish(NoticeLogItem item)
    {
        // Remove returns false for an item that has finished already. Without this check a second
        // call would store it twice, and Take would give it to two lines.
        if (m_ActiveList.Remove(item))
        {
            m_DeactiveList.Add(item);
            item.GameObject.SetActive(false);
        }
    }

    private sealed record RequestEfficacy(bool sound, string Message, EfficacyIconType IconType) : IRequest
    {
        public void Setup(NoticeLogItem item, float displayTime, Action<NoticeLogItem> onFinish) => item.SetupEfficacy(Message, IconType, displayTime, onFinish);
    }

    private sealed record RequestIcon(bool sound, string Message, Sprite? Background, Sprite? Icon) : IRequest
    {
        public void Setup(NoticeLogItem item, float displayTime, Action<NoticeLogItem> onFinish) => item.SetupIcon(Message, Background, Icon, displayTime, onFinish);
    }

    private sealed record RequestItem(bool sound, string Message, string TextureName, Sprite? Background) : IRequest
    {
        public void Setup(NoticeLogItem item, float displayTime, Action<NoticeLogItem> onFinish) => item.SetupItem(Message, TextureName, Background, displayTime, onFinish);
    }

    private sealed record RequestMonster(bool sound, string Message, string TextureName) : IRequest
    {
        public void Setup(NoticeLogItem item, float displayTime, Action<NoticeLogItem> onFinish) => item.SetupMonster(Message, TextureName, displayTime, onFinish);
    }

    /// <summary>
    /// The two callbacks differ: OnClick is the caller's and may be null, while onFinish gives the
    /// item back to the manager.
    /// </summary>
    private sealed record RequestSprite(bool sound, string Message, Sprite? Sprite, Color Color, Vector3 Scale, Action? OnClick) : IRequest
    {
        public void Setup(NoticeLogItem item, float displayTime, Action<NoticeLogItem> onFinish) =>
            item.SetupSprite(Message, Sprite, Color, Scale, displayTime, OnClick, onFinish);
    }

    private sealed record RequestText(bool sound, string Message) : IRequest
    {
        public void Setup(NoticeLogItem item, float displayTime, Action<NoticeLogItem> onFinish) => item.SetupText(Message, displayTime, onFinish);
    }
}
