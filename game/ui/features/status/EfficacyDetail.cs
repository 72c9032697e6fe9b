/*
 * Shows a single popup with an efficacy's name, description, icon and remaining time. Show refills
 * the popup that is up or loads one, and Hide closes it or calls off the load; two static fields
 * carry this state between calls. Each instance counts down in OnUpdate from the times its icon
 * holds. Closing plays the tween first, and only its end runs the caller's callback and destroys
 * the object.
 */
using System;
using App.General;
using Engine;
using Fwk.Core;
using Fwk.Graphics;
using Fwk.Graphics.UI.Animation;
using Fwk.Scene;

namespace App.UI;

/// <summary>Tells what an efficacy does and how long it still lasts. There is at most one, for whoever asks.</summary>
public sealed class EfficacyDetail : Component
{
    private const int Day = 86400;
    private const int Hour = 3600;
    private const int Minute = 60;

    /// <summary>
    /// Empty from the moment Hide is called, though the old popup is still playing its closing
    /// tween; a Show in that time loads a new one.
    /// </summary>
    private static EfficacyDetail? s_EfficacyDetail;

    /// <summary>The wish for a popup whose template is still loading; none once it was hidden.</summary>
    private static CreateRequest? s_CreateRequest;

    [Authored] private GameObject m_Background = null!;
    [Authored] private GameObject m_TimePlate = null!;
    [Authored] private Text m_TextName = null!;
    [Authored] private Text m_TextDescription = null!;
    [Authored] private Text m_TextTime = null!;
    [Authored] private Transform m_TransformEfficacyIconRoot = null!;
    [Authored] private TweenAnimation m_Tweener = null!;
    [Authored] private GameObject m_Prefab = null!;

    /// <summary>
    /// The number last written for each unit, so that the text is built anew only when it changes
    /// and not on every update.
    /// </summary>
    private int m_Days;
    private int m_Hours;
    private int m_Minutes;
    private int m_Seconds;
    private EfficacyIcon m_EfficacyIcon = null!;
    private Action? m_OnClosed;

    public static void Show(string name, string description, int iconType, int appliedTime, int expireTime, Action? onClosed) =>
        Show(name, description, iconType, appliedTime, expireTime, onClosed, true);

    /// <param name="name">Of the efficacy.</param>
    /// <param name="description">What it does.</param>
    /// <param name="iconType">An <see cref="Work.EfficacyIconType"/>.</param>
    /// <param name="appliedTime">When it began, in Unix seconds.</param>
    /// <param name="expireTime">How many seconds it lasts; 0 shows no time.</param>
    /// <param name="onClosed">Runs when the popup is gone.</param>
    /// <param name="block">A tap anywhere closes it; else what lies below goes on.</param>
    public static void Show(string name, string description, int iconType, int appliedTime, int expireTime, Action? onClosed, bool block)
    {
        if (!s_EfficacyDetail.IsNull())
        {
            // Refills the popup in place; the former caller's onClosed is replaced and doesn't
            // run.
            s_EfficacyDetail.Setup(name, description, iconType, appliedTime, expireTime, onClosed, block);
            return;
        }

        // Only one load is under way for a wish that still stands. After Hide the field is null,
        // so a new Show may load even if the old load hasn't ended.
        if (s_CreateRequest is { isLoading: true })
        {
            return;
        }

        CreateRequest request = s_CreateRequest = new CreateRequest();
        Dialogs.Load<EfficacyDetail>(
            "Prefabs/UI/EfficacyDetail",
            UIRoot.Foreground,
            detail =>
            {
                // The load ends later, and by then Hide may have cleared the wish or another Show
                // replaced it. Only the popup of the latest wish may live; a late one is destroyed
                // before it is set up.
                if (s_CreateRequest != request)
                {
                    detail.GameObject.Destroy();
                    return;
                }

                s_EfficacyDetail = detail;
                detail.Setup(name, description, iconType, appliedTime, expireTime, onClosed, block);
            },
            hold: request);
    }

    /// <summary>Closes the popup, or the one that is still on its way.</summary>
    public static void Hide()
    {
        // Makes a load that is still running destroy its popup on arrival.
        s_CreateRequest = null;
        if (!s_EfficacyDetail.IsNull())
        {
            s_EfficacyDetail.Close();
        }

        s_EfficacyDetail = null;
    }

    /// <summary>A tap beside it.</summary>
    public void OnPointerClick()
    {
        // A popup that is already closing is no longer the current one, so more taps don't close
        // it twice or hide its successor.
        if (s_EfficacyDetail == this)
        {
            Hide();
        }
    }

    protected override void OnCreate()
    {
        m_EfficacyIcon = Utilities.Instantiate<EfficacyIcon>(m_Prefab, m_TransformEfficacyIconRoot)!;
        m_EfficacyIcon.SetSize(EfficacyIcon.Size.L);
        m_EfficacyIcon.SetEnabledOfButton(false);
        m_Tweener.ReflectStart();
    }

    protected override void OnUpdate()
    {
        if (TimeManager.instance is { } clock)
        {
            int now = clock.GetUnixTime();
            m_EfficacyIcon.UpdateTime(now);
            // The end is the start plus the duration, summed as long because two ints could
            // overflow. Begun at 1000 and lasting 600, it has 500 seconds left at 1100, which
            // shows as 8 minutes.
            ShowTime(m_EfficacyIcon.expireTime + (long)m_EfficacyIcon.appliedTime - now);
        }
    }

    protected override void OnDestroy()
    {
        BackKey.instance?.Remove(GameObject);
        // A popup that finishes closing after a new one has come must not clear the new one's
        // reference.
        if (s_EfficacyDetail == this)
        {
            s_EfficacyDetail = null;
        }
    }

    private void Setup(string name, string description, int iconType, int appliedTime, int expireTime, Action? onClosed, bool block)
    {
        m_Background.SetActive(block);
        m_TimePlate.SetActive(expireTime > 0);
        m_OnClosed = onClosed;
        // Forgets the last numbers, so that a refilled popup writes its time even if it equals the
        // former one.
        m_Days = m_Hours = m_Minutes = m_Seconds = 0;
        m_TextName.Content = TextTag.Replace(m_TextName, name);
        m_TextDescription.Content = TextTag.Replace(m_TextDescription, description);
        m_EfficacyIcon.SetEfficacyIconType(iconType, appliedTime, expireTime);
        SoundSetting.PlaySound(SoundSetting.Type.Popup);
        m_Tweener.Begin(false);
        if (block)
        {
            // A screen that goes back by itself meanwhile must not meet this entry.
            BackKey.instance?.Push(GameObject, irregular: true, null, _ => OnPointerClick());
        }
    }

    private void Close()
    {
        // Taken off before the tween, so the back key no longer meets a popup that is on its way
        // out.
        BackKey.instance?.Remove(GameObject);
        m_Tweener.Begin(true);
        m_Tweener.onFinish.AddListener(OnClosed);
    }

    private void OnClosed()
    {
        m_Tweener.onFinish.RemoveListener(OnClosed);
        Guard.Call(() => m_OnClosed.Call(), this);
        GameObject.Destroy();
    }

    private void ShowTime(long remaining)
    {
        // Shows the largest unit that fits, rounded down: 90000 seconds give 1 day, 7199 give 1
        // hour. Once the time is over no case matches, and the last text stays.
        switch (remaining)
        {
            case >= Day:
                ShowTime(ref m_Days, (int)(remaining / Day), "SYSTEM_TIME_UNIT_D");
                break;
            case >= Hour:
                ShowTime(ref m_Hours, (int)(remaining / Hour), "SYSTEM_TIME_UNIT_H");
                break;
            case >= Minute:
                ShowTime(ref m_Minutes, (int)(remaining / Minute), "SYSTEM_TIME_UNIT_M");
                break;
            case >= 0:
                ShowTime(ref m_Seconds, (int)remaining, "SYSTEM_TIME_UNIT_S");
                break;
        }
    }

    private void ShowTime(ref int shown, int value, string unitId)
    {
        if (shown != value)
        {
            shown = value;
            m_TextTime.Content = value + Texts.Get(unitId);
        }
    }

    /// <summary>
    /// Marks a load as pending from its creation until it is disposed. Dialogs.Load receives it as
    /// its hold, and Show reads isLoading to tell whether a load is still under way.
    /// </summary>
    private sealed class CreateRequest : IDisposable
    {
        private readonly DialogRequest m_Request = new() { isPending = true };

        public bool isLoading => m_Request.isPending;

        public void Dispose() => m_Request.isPending = false;
    }
}
