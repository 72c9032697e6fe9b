namespace Engine;

/// <summary>Fades, disables or lets touches through for all that is below it.</summary>
public sealed class CanvasGroup : Component
{
    [Authored] private float m_Alpha = 1;
    [Authored] private bool m_Interactable = true;
    [Authored] private bool m_BlocksRaycasts = true;

    public float Alpha { get => m_Alpha; set => m_Alpha = value; }

    public bool Interactable
    {
        get => m_Interactable;
        set
        {
            if (m_Interactable != value)
            {
                m_Interactable = value;
                Selectable.RefreshBelow(GameObject);
            }
        }
    }

    public bool BlocksRaycasts { get => m_BlocksRaycasts; set => m_BlocksRaycasts = value; }

    /// <summary>The one around it.</summary>
    internal CanvasGroup? Outer { get; set; }

    /// <summary>With all groups around it.</summary>
    internal float WholeAlpha => float.Clamp(m_Alpha, 0, 1) * (Outer?.WholeAlpha ?? 1);

    /// <summary>It and all groups around it take touches.</summary>
    internal bool IsTouchable => m_BlocksRaycasts && (Outer?.IsTouchable ?? true);

    /// <summary>Whether controls on an object may be used, as far as the groups around it say.</summary>
    internal static bool AllowsInteraction(Transform? target)
    {
        for (; target is not null; target = target.Parent)
        {
            if (target.GetComponent<CanvasGroup>() is { Enabled: true, Interactable: false })
            {
                return false;
            }
        }

        return true;
    }

    protected override void OnEnable() => Canvas.MarkTreeChanged();

    protected override void OnDisable() => Canvas.MarkTreeChanged();
}
