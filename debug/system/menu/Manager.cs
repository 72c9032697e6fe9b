/*
 * Keeps the pages in a list, of which one is current, and moves the panel through a small state
 * machine. The Add methods find or make a page by name and pass the call on to it; each new item
 * leads back to UpdateContent, which lays out the current page. A click on open or close only
 * enters a phase, and OnUpdate then carries the move to its end. Every change of phase goes
 * through Enter, which also decides whether OnUpdate runs at all.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Engine;
using Fwk.Core;

namespace Fwk.DebugSystem.DebugMenu;

/// <summary>
/// A panel that slides in from the left, with a page of controls for each group name. Whoever wants a control names its group; the page is made with
/// the first one.
/// </summary>
public sealed class Manager : SingletonBehaviour<Manager>
{
    [Authored] private RectTransform m_Content = null!;
    [Authored] private bool m_InitialHide = true;
    /// <summary>
    /// Panel widths a second: at 2, the whole way takes half a second.
    /// </summary>
    [Authored] private float m_ScrollSpeed = 1;
    [Authored] private Text m_TextTitle = null!;
    [Authored] private GameObject m_SliderTemplate = null!;
    [Authored] private GameObject m_ToggleTemplate = null!;
    [Authored] private GameObject m_ListTemplate = null!;
    [Authored] private GameObject m_ButtonTemplate = null!;

    private readonly List<RootContent> m_ContentList = [];
    private RectTransform m_RectTransform = null!;
    /// <summary>
    /// Stays 0 while there are no pages, so the first page made becomes the current one.
    /// </summary>
    private int m_ContentIndex;
    private Phase m_Phase;
    /// <summary>
    /// 0 is fully closed, 1 fully open.
    /// </summary>
    private float m_ScrollRatio;

    /// <summary>
    /// Each Pre phase lasts for one update, in which the panel does not move yet.
    /// </summary>
    public enum Phase
    {
        StandbyClose,
        PreMovingToClose,
        MovingToClose,
        StandbyOpen,
        PreMovingToOpen,
        MovingToOpen,
    }

    public Phase phase => m_Phase;

    internal GameObject sliderTemplate => m_SliderTemplate;

    internal GameObject toggleTemplate => m_ToggleTemplate;

    internal GameObject listTemplate => m_ListTemplate;

    internal GameObject buttonTemplate => m_ButtonTemplate;

    /// <summary>
    /// Null while there is no page, which the callers have to allow for.
    /// </summary>
    private RootContent? Current => m_ContentIndex < m_ContentList.Count ? m_ContentList[m_ContentIndex] : null;

    public void AddButton(string groupName, string displayName, Action onClick) => GetContent(groupName).AddButton(displayName, onClick);

    public void AddSlider(
        string groupName, string displayName, Action<float> onValueChanged, float initialValue, float minValue, float maxValue, bool wholeNumbers, bool initialCall) =>
        GetContent(groupName).AddSlider(displayName, onValueChanged, initialValue, minValue, maxValue, wholeNumbers, initialCall);

    public void AddSpace(string groupName, float space) => GetContent(groupName).AddSpace(space);

    public void AddToggle(string groupName, string displayName, Action<bool> onClick, bool initialValue, bool initialCall) =>
        GetContent(groupName).AddToggle(displayName, onClick, initialValue, initialCall);

    public RootListGroup AddListGroup(string groupName, string displayName, int width, int height, int itemHeight) =>
        GetContent(groupName).AddListGroup(displayName, width, height, itemHeight);

    public RootToggleGroup AddToggleGroup(string groupName, string displayName, Color color) => GetContent(groupName).AddToggleGroup(displayName, color);

    /// <summary>Takes a page away with all that is on it.</summary>
    public void Remove(string groupName)
    {
        // A name without a page is passed over.
        if (m_ContentList.Find(content => content.name == groupName) is { } content)
        {
            m_ContentList.Remove(content);
            content.gameObject.Destroy();
            // Taking away the last of three pages while it is current moves the index from 2 to 1.
            // The inner Max keeps the upper bound at 0 when no page is left, since Clamp throws if
            // its bounds are crossed.
            m_ContentIndex = int.Clamp(m_ContentIndex, 0, int.Max(m_ContentList.Count - 1, 0));
            UpdateContent();
        }
    }

    public void OnClickOpen()
    {
        // A click during a move is ignored, as only a resting panel can start one.
        if (m_Phase == Phase.StandbyClose)
        {
            Enter(Phase.PreMovingToOpen);
        }
    }

    public void OnClickClose()
    {
        if (m_Phase == Phase.StandbyOpen)
        {
            Enter(Phase.PreMovingToClose);
        }
    }

    public void OnClickPrev() => Turn(-1);

    public void OnClickNext() => Turn(1);

    /// <summary>Shows or hides the current page.</summary>
    public void SetContentActive(bool value) => Current?.gameObject.SetActive(value);

    /// <summary>A page has other controls now. Pages are laid out then, not in every frame.</summary>
    internal void UpdateContent()
    {
        // Pages other than the current one are not laid out here; Turn calls this again when it
        // reaches them.
        if (Current is { } current)
        {
            m_TextTitle.Content = current.name;
            Vector2 position = Vector2.Zero;
            // The layout starts at the top each time and places all items anew, so it does not
            // matter how often it runs.
            current.Operate(ref position);
        }
    }

    protected override void OnCreateSingleton()
    {
        m_RectTransform = (RectTransform)Transform;
        // The templates serve only to be copied and must not show up themselves.
        foreach (GameObject template in (ReadOnlySpan<GameObject>)[m_SliderTemplate, m_ToggleTemplate, m_ListTemplate, m_ButtonTemplate])
        {
            template.SetActive(false);
        }

        m_ScrollRatio = m_InitialHide ? 0 : 1;
        Enter(m_InitialHide ? Phase.StandbyClose : Phase.StandbyOpen);
        // Puts the panel straight to its place, without a slide.
        SetPosition(m_ScrollRatio);
    }

    protected override void OnDestroySingleton() => m_ContentList.Clear();

    /// <summary>Runs only while the menu moves.</summary>
    protected override void OnUpdate()
    {
        // Unscaled time lets the menu move while the game stands still.
        float way = Time.UnscaledDelta * m_ScrollSpeed;
        switch (m_Phase)
        {
            case Phase.PreMovingToClose:
                Enter(Phase.MovingToClose);
                break;
            case Phase.PreMovingToOpen:
                m_Content.GameObject.SetActive(true);
                // Pages can be added while the menu is closed, so all are hidden first to leave
                // only the current one in view.
                m_ContentList.ForEach(static content => content.gameObject.SetActive(false));
                SetContentActive(true);
                Enter(Phase.MovingToOpen);
                break;
            case Phase.MovingToClose:
                Slide(-way, Phase.StandbyClose);
                break;
            case Phase.MovingToOpen:
                Slide(way, Phase.StandbyOpen);
                break;
        }
    }

    private void Slide(float way, Phase end)
    {
        float ratio = m_ScrollRatio + way;
        m_ScrollRatio = float.Clamp(ratio, 0, 1);
        SetPosition(m_ScrollRatio);
        // The two differ only when the step went past the end: 0.95 and 0.1 make 1.05, which is
        // cut to 1 and ends the move. A step that lands exactly on 1 ends it in the next update.
        if (ratio != m_ScrollRatio)
        {
            Enter(end);
        }
    }

    private void Enter(Phase phase)
    {
        m_Phase = phase;
        if (phase == Phase.StandbyClose)
        {
            // Done only at rest, so the controls stay visible while the panel slides out.
            m_Content.GameObject.SetActive(false);
        }

        Enabled = phase is not (Phase.StandbyClose or Phase.StandbyOpen);
    }

    /// <summary>Closed, the menu lies its own width to the left of the screen.</summary>
    private void SetPosition(float scrollRatio) => m_RectTransform.AnchoredPosition = new Vector2((scrollRatio - 1) * m_RectTransform.Rect.Width, 0);

    private void Turn(int step)
    {
        if (m_ContentList.Count > 0)
        {
            SetContentActive(false);
            // The count is added because % keeps the sign in C#: from page 0 of 3, a step of -1
            // gives (0 - 1 + 3) % 3 = 2.
            m_ContentIndex = (m_ContentIndex + step + m_ContentList.Count) % m_ContentList.Count;
            SetContentActive(true);
            UpdateContent();
        }
    }

    private RootContent GetContent(string contentName)
    {
        // The name is the key and is compared exactly, so groups that differ only in case get
        // separate pages.
        RootContent? content = m_ContentList.Find(content => content.name == contentName);
        if (content is null)
        {
            content = new RootContent(this, contentName, m_Content);
            m_ContentList.Add(content);
        }

        return content;
    }
}
