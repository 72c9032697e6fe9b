/*
 * Makes a control by copying a template under its parent, and places it when the page is laid out.
 */
using System.Numerics;
using Engine;

namespace Fwk.DebugSystem.DebugMenu;

/// <summary>Base of the controls: a copy of one of the menu's templates.</summary>
public abstract class ItemControl : MenuItem
{
    private readonly RectTransform m_RectTransform;

    private protected ItemControl(GameObject template, Transform parent, string displayName)
    {
        gameObject = GameObject.Instantiate(template, parent);
        gameObject.Name = displayName;
        // The menu keeps its templates inactive, so the copy has to be switched on.
        gameObject.SetActive(true);
        m_RectTransform = (RectTransform)gameObject.Transform;
    }

    public GameObject gameObject { get; }

    private protected RectTransform rectTransform => m_RectTransform;

    public sealed override void Operate(ref Vector2 anchoredPosition)
    {
        m_RectTransform.AnchoredPosition = anchoredPosition;
        // Y falls on the way down: a control 30 high at -60 leaves -90 for the next.
        anchoredPosition.Y -= m_RectTransform.SizeDelta.Y;
    }

    private protected T Get<T>()
        where T : class => gameObject.GetComponentInChildren<T>(includeInactive: true)!;
}
