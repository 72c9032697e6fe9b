/*
 * Shows one line, lets it stay for its display time and slides it out again. A Setup method first
 * runs SetupCommon, which clears whatever an earlier use left behind, then shows its own kind of
 * icon and starts the fade-in. OnUpdate counts the time and starts the fade-out once; OnFinish
 * then hands the line back to its owner through the callback. OnAdded moves the line on when a
 * newer one arrives. The same object can therefore be set up again and again.
 */
using System;
using System.Numerics;
using App.General;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Graphics.UI.Animation;

namespace App.UI;

/// <summary>One line of a feed: what happened, with an icon of one of several kinds.</summary>
public sealed class NoticeLogItem : Component, IPointerClickHandler
{
    /// <summary>
    /// This, the effect, the background and the plate may be missing in a prefab, and the code
    /// checks for that before using them.
    /// </summary>
    [Authored] private Animator? m_AnimatorRoot;
    [Authored] private GameObject? m_EffectRoot;
    [Authored] private Image? m_ImageBackground;
    [Authored] private Image m_ImageIcon = null!;
    [Authored] private Image m_ImageItemBackground = null!;
    [Authored] private Image m_ImageItemIcon = null!;
    [Authored] private Image? m_ImagePlate;
    [Authored] private RawImage m_RawImageItemIcon = null!;
    [Authored] private RawImage m_RawImageMonsterIcon = null!;
    [Authored] private Text m_TextMessage = null!;
    [Authored] private Transform m_TransformEfficacyIconRoot = null!;
    [Authored] private TweenTransition m_FadeinAnimation = null!;
    [Authored] private TweenTransition m_FadeoutAnimation = null!;
    [Authored] private TweenTransition m_AddedAnimation = null!;
    [Authored] private GameObject m_EfficacyIconPrefab = null!;

    private float m_DisplayTime;
    private float m_ElapsedTime;
    private bool m_IsFadeout;
    /// <summary>
    /// Authored sizes of plate and text, taken once in OnCreate because FitPlate overwrites the
    /// plate's size.
    /// </summary>
    private Vector2 m_ImageSize;
    private Vector2 m_TextSize;
    private EfficacyIcon? m_EfficacyIcon;
    private LoadedPicture m_ItemPicture = null!;
    private LoadedPicture m_MonsterPicture = null!;
    private Action? m_OnClick;
    private Action<NoticeLogItem>? m_OnFinish;

    public void SetupEfficacy(string message, EfficacyIconType efficacyIconType, float displayTime, Action<NoticeLogItem> onFinish)
    {
        SetupCommon(message, displayTime, null, onFinish);
        // The icon is made on first need and kept. Size, button and time are set just this once,
        // while the type changes with each line.
        if (m_EfficacyIcon is null)
        {
            m_EfficacyIcon = Utilities.Instantiate<EfficacyIcon>(m_EfficacyIconPrefab, m_TransformEfficacyIconRoot)!;
            m_EfficacyIcon.SetSize(EfficacyIcon.Size.S);
            m_EfficacyIcon.SetEnabledOfButton(false);
            m_EfficacyIcon.UpdateTime(0);
        }

        m_EfficacyIcon.SetEfficacyIconType((int)efficacyIconType, 0, 0);
        // SetupCommon has switched a kept icon off, so it must be switched on again.
        m_EfficacyIcon.GameObject.SetActive(true);
        m_FadeinAnimation.Begin();
    }

    public void SetupIcon(string message, Sprite? spriteBackground, Sprite? spriteIcon, float displayTime, Action<NoticeLogItem> onFinish)
    {
        SetupCommon(message, displayTime, null, onFinish);
        // Each of the two images is hidden if its sprite is null, while the message still shows.
        Show(m_ImageItemBackground, spriteBackground);
        Show(m_ImageItemIcon, spriteIcon);
        m_FadeinAnimation.Begin();
    }

    public void SetupItem(string message, string textureName, Sprite? sprite, float displayTime, Action<NoticeLogItem> onFinish)
    {
        SetupCommon(message, displayTime, null, onFinish);
        Show(m_ImageItemBackground, sprite);
        m_ItemPicture.Show(textureName);
        m_FadeinAnimation.Begin();
    }

    public void SetupMonster(string message, string textureName, float displayTime, Action<NoticeLogItem> onFinish)
    {
        SetupCommon(message, displayTime, null, onFinish);
        m_MonsterPicture.Show(textureName);
        m_FadeinAnimation.Begin();
    }

    public void SetupSprite(string message, Sprite? sprite, Color color, Vector3 scale, float displayTime, Action? onClick, Action<NoticeLogItem> onFinish)
    {
        SetupCommon(message, displayTime, onClick, onFinish);
        Show(m_ImageIcon, sprite);
        // Colour and scale are set each time, so nothing remains from the last line that used this
        // image.
        m_ImageIcon.Color = color;
        m_ImageIcon.Transform.LocalScale = scale;
        // The native size depends on the sprite, so this has to follow Show.
        m_ImageIcon.SetNativeSize();
        m_FadeinAnimation.Begin();
    }

    public void SetupText(string message, float displayTime, Action<NoticeLogItem> onFinish)
    {
        SetupCommon(message, displayTime, null, onFinish);
        m_FadeinAnimation.Begin();
    }

    /// <summary>A newer line comes: this one makes room, unless it goes anyway.</summary>
    public void OnAdded()
    {
        // A line already sliding out is left alone, so that its way out is not disturbed.
        if (!m_FadeoutAnimation.isPlay)
        {
            // Running movements are brought to their end first. If two lines arrive shortly after
            // each other, the second step then starts from where the first was meant to end, and
            // not from halfway.
            Finish(m_FadeinAnimation);
            Finish(m_AddedAnimation);
            m_AddedAnimation.Begin();
        }
    }

    /// <summary>Its time is over.</summary>
    public void OnFadeout()
    {
        // Ends the other movements so that they don't pull at the line while it slides out.
        Finish(m_FadeinAnimation);
        Finish(m_AddedAnimation);
        m_FadeoutAnimation.Begin();
    }

    /// <summary>It can't be seen any more.</summary>
    public void OnFinish() => m_OnFinish.Call(this);

    public void OnPointerClick(PointerEventData data)
    {
        if (data.Button == PointerButton.Left)
        {
            m_OnClick.Call();
        }
    }

    public void OnUpdate(float deltaTime)
    {
        // Once the time is up the counting stops, so the fade-out is not started again every
        // frame.
        if (m_IsFadeout)
        {
            return;
        }

        m_ElapsedTime += deltaTime;
        // With a display time of 3, an elapsed 2.9 and a step of 0.2 end it. A display time of 0
        // ends it at the first update.
        if (m_ElapsedTime >= m_DisplayTime)
        {
            m_IsFadeout = true;
            OnFadeout();
        }
    }

    protected override void OnCreate()
    {
        m_ItemPicture = Owns(new LoadedPicture(m_RawImageItemIcon, TextureLoader.TextureKind.IconItems, dependsOnSequence: false));
        m_MonsterPicture = Owns(new LoadedPicture(m_RawImageMonsterIcon, TextureLoader.TextureKind.IconMonsters, dependsOnSequence: false));
        // Not tappable until a Setup call brings an action.
        SetTappable(false);
        if (m_ImagePlate is not null)
        {
            m_ImageSize = m_ImagePlate.RectTransform.SizeDelta;
            m_TextSize = m_TextMessage.RectTransform.SizeDelta;
        }
    }

    protected override void OnDestroy() => (m_OnClick, m_OnFinish) = (null, null);

    private static void Show(Image image, Sprite? sprite)
    {
        image.Sprite = sprite;
        // Without a sprite the image is switched off altogether, so no empty picture is drawn.
        image.Enabled = sprite is not null;
    }

    /// <summary>Brings a line that is still on its way to where it was going.</summary>
    private static void Finish(TweenAnimation tween)
    {
        if (tween.isPlay)
        {
            tween.Skip();
        }
    }

    private void SetupCommon(string message, float displayTime, Action? onClick, Action<NoticeLogItem> onFinish)
    {
        // The text must be in place before FitPlate, which measures it.
        m_TextMessage.Content = TextTag.Replace(m_TextMessage, message);
        (m_ElapsedTime, m_DisplayTime, m_IsFadeout) = (0, displayTime, false);
        (m_OnClick, m_OnFinish) = (onClick, onFinish);
        // Tappable exactly when there is an action, so a reused line does not keep the state of
        // the last one.
        SetTappable(onClick is not null);
        FitPlate();
        // Everything that shows an icon is switched off here; the calling Setup then turns on what
        // it needs.
        m_ImageIcon.Enabled = m_ImageItemBackground.Enabled = m_ImageItemIcon.Enabled = false;
        m_ItemPicture.Clear();
        m_MonsterPicture.Clear();
        m_EfficacyIcon?.GameObject.SetActive(false);
    }

    private void SetTappable(bool isTappable)
    {
        if (m_AnimatorRoot is not null)
        {
            m_AnimatorRoot.Enabled = isTappable;
        }

        m_EffectRoot?.SetActive(isTappable);
        if (m_ImageBackground is not null)
        {
            // Without an action the background does not catch the pointer.
            m_ImageBackground.RaycastTarget = isTappable;
        }
    }

    /// <summary>The plate is as long as its text needs, and slides by its whole length. The text keeps its distance to the plate's ends.</summary>
    private void FitPlate()
    {
        if (m_ImagePlate is null)
        {
            return;
        }

        // The plate never gets shorter than authored. With an authored width of 280 and a text
        // SizeDelta.X of -40, a preferred text width of 300 gives 300 + 40 = 340, while one of 200
        // gives 240 and the plate stays at 280.
        float width = MathF.Max(m_ImageSize.X, m_TextMessage.PreferredSize.X - m_TextSize.X);
        m_ImagePlate.RectTransform.SizeDelta = new Vector2(width, m_ImageSize.Y);
        // The slides must match the new width, so this has to happen before the fade-in begins.
        m_FadeinAnimation.end = new Vector3(width, 0, 0);
        m_FadeoutAnimation.end = new Vector3(-width, 0, 0);
    }
}
