/*
 * Shows two pages in one scrolling list: the canvases under the interface root, and the graphics
 * below a chosen canvas. OnClickSearch gathers the canvases, at start and on request; a click on a
 * row leads to Choose, which gathers the graphics. Both end in Enter, which changes the mode,
 * fills the list and restores the scroll position. The lists are snapshots: destroyed objects are
 * dropped on entering a page, but new ones appear only when the list is gathered again.
 */
using System.Collections.Generic;
using Engine;
using Fwk.Graphics;
using Fwk.Graphics.UI;

namespace App.General;

/// <summary>Lists the canvases of the interface; of a chosen one, all that is drawn on it, in order. A canvas can be switched off to see what it hides.</summary>
public sealed class CanvasChecker : Component
{
    [Authored] private WrapContent m_WrapContent = null!;
    [Authored] private ScrollRect m_ScrollRect = null!;
    [Authored] private GameObject m_Detail = null!;
    [Authored] private Text m_TextName = null!;
    [Authored] private Text m_TextEnabled = null!;

    private List<Canvas> m_Canvases = [];
    private List<Graphic> m_Graphics = [];
    private Canvas? m_Canvas;
    private float m_SearchScrollPosition = 1;
    private float m_DetailScrollPosition = 1;
    private Mode m_Mode = Mode.Search;

    public enum Mode
    {
        Detail,
        Search,
    }

    public Mode mode => m_Mode;

    /// <summary>Of the page that shows.</summary>
    private float ScrollPosition
    {
        get => m_Mode == Mode.Detail ? m_DetailScrollPosition : m_SearchScrollPosition;
        // The discard only makes a statement of the conditional; just the assignment in the chosen
        // branch is carried out.
        set => _ = m_Mode == Mode.Detail ? m_DetailScrollPosition = value : m_SearchScrollPosition = value;
    }

    public void OnClickSearch()
    {
        m_Canvases = UIRoot.instance!.GameObject.GetComponentsInChildren<Canvas>(includeInactive: true);
        Enter(Mode.Search);
    }

    public void OnClickEnabled()
    {
        if (m_Canvas is { IsDestroyed: false } canvas)
        {
            canvas.Enabled = !canvas.Enabled;
            ShowEnabled(canvas);
        }
    }

    /// <summary>Off and at once on again.</summary>
    public void OnClickReset()
    {
        if (m_Canvas is { IsDestroyed: false } canvas)
        {
            // The canvas ends switched on, even if it was off before.
            canvas.Enabled = false;
            canvas.Enabled = true;
            ShowEnabled(canvas);
        }
    }

    public void OnClickBack() => Enter(Mode.Search);

    protected override void OnStart() => OnClickSearch();

    protected override void OnUpdate()
    {
        // The chosen canvas can be destroyed while its page is open; the list of canvases is then
        // shown instead.
        if (m_Mode == Mode.Detail && m_Canvas.IsNull())
        {
            Enter(Mode.Search);
        }
    }

    private void Choose(Canvas canvas)
    {
        // Choosing the same canvas again keeps its graphics and its scroll position; another
        // canvas starts at the top.
        if (m_Canvas != canvas)
        {
            m_Canvas = canvas;
            m_Graphics = canvas.GameObject.GetComponentsInChildren<Graphic>(includeInactive: true);
            m_DetailScrollPosition = 1;
        }

        Enter(Mode.Detail);
    }

    private void Enter(Mode mode)
    {
        if (m_Mode != mode)
        {
            // Must come before m_Mode changes, because ScrollPosition picks its field by the mode
            // still in force.
            ScrollPosition = m_ScrollRect.VerticalNormalizedPosition;
        }

        m_Mode = mode;
        m_Detail.SetActive(mode == Mode.Detail);
        if (mode == Mode.Detail)
        {
            m_TextName.Content = m_Canvas!.GameObject.Name;
            ShowEnabled(m_Canvas);
            // Destroyed graphics go before the rows are counted, so that no row is made for them.
            m_Graphics.RemoveAll(static graphic => graphic.IsNull());
            m_WrapContent.Show<CanvasCheckerRow>(m_Graphics.Count, (row, index) => row.Setup(Describe(index), null));
        }
        else
        {
            m_Canvases.RemoveAll(static canvas => canvas.IsNull());
            m_WrapContent.Show<CanvasCheckerRow>(m_Canvases.Count, (row, index) => row.Setup(m_Canvases[index].GameObject.Path, () => Choose(m_Canvases[index])));
        }

        m_ScrollRect.VerticalNormalizedPosition = ScrollPosition;
    }

    private void ShowEnabled(Canvas canvas) => m_TextEnabled.Content = $"enabled={canvas.Enabled}";

    /// <summary>A graphic's place among all, and among those of its own canvas.</summary>
    private string Describe(int index)
    {
        Canvas? own = Own(m_Graphics[index]);
        // AD is the place in the whole list, RD the place among graphics with the same nearest
        // canvas. If the second of three graphics lies on a nested canvas, the third reads
        // AD=2,RD=1.
        int relative = m_Graphics.FindAll(graphic => Own(graphic) == own).IndexOf(m_Graphics[index]);
        return $"AD={index},RD={relative}:{m_Graphics[index].GameObject.Name}";

        static Canvas? Own(Graphic graphic) => graphic.IsNull() ? null : graphic.GameObject.GetComponentInParent<Canvas>(includeInactive: true);
    }
}
