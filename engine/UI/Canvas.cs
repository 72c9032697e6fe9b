namespace Engine;

/// <summary>Holds an interface: everything below it is drawn together, seen by its camera.</summary>
public sealed class Canvas : Component
{
    [Authored] private Camera? m_Camera;
    [Authored] private int m_SortingOrder;

    public Camera? Camera { get => m_Camera; set => m_Camera = value; }

    /// <summary>Canvases of one camera draw from low to high.</summary>
    public int SortingOrder { get => m_SortingOrder; set => m_SortingOrder = value; }

    /// <summary>Pixels of the screen in a canvas unit.</summary>
    public float ScaleFactor => throw new System.NotImplementedException();
}
