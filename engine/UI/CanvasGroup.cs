namespace Engine;

/// <summary>Fades, disables or lets touches through for all that is below it.</summary>
public sealed class CanvasGroup : Component
{
    [Authored] private float m_Alpha = 1;
    [Authored] private bool m_Interactable = true;
    [Authored] private bool m_BlocksRaycasts = true;

    public float Alpha { get => m_Alpha; set => m_Alpha = value; }

    public bool Interactable { get => m_Interactable; set => m_Interactable = value; }

    public bool BlocksRaycasts { get => m_BlocksRaycasts; set => m_BlocksRaycasts = value; }
}
