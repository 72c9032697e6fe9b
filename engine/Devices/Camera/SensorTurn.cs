namespace Engine;

/// <summary>Where a pixel of the camera's sensor, which lies on its side in the phone, belongs in the upright picture. Rows count from the bottom.</summary>
public readonly record struct SensorTurn
{
    private readonly (int X, int Y) m_First;
    private readonly (int X, int Y) m_Right;
    private readonly (int X, int Y) m_Up;

    /// <param name="orientation">How the phone is held.</param>
    /// <param name="isFront">The front camera's picture is a mirror's.</param>
    /// <param name="width">The sensor's.</param>
    /// <param name="height">The sensor's.</param>
    public SensorTurn(DeviceOrientation orientation, bool isFront, int width, int height)
    {
        (int right, int top) = (width - 1, height - 1);
        (m_First, m_Right, m_Up) = (orientation, isFront) switch
        {
            (DeviceOrientation.Portrait, true) => ((0, 0), (0, 1), (1, 0)),
            (DeviceOrientation.Portrait, false) => ((0, right), (0, -1), (1, 0)),
            (DeviceOrientation.PortraitUpsideDown, true) => ((top, right), (0, -1), (-1, 0)),
            (DeviceOrientation.PortraitUpsideDown, false) => ((top, 0), (0, 1), (-1, 0)),
            (DeviceOrientation.LandscapeLeft, true) => ((right, 0), (-1, 0), (0, 1)),
            (DeviceOrientation.LandscapeRight, true) => ((0, top), (1, 0), (0, -1)),
            (DeviceOrientation.LandscapeRight, false) => ((right, top), (-1, 0), (0, -1)),
            _ => ((0, 0), (1, 0), (0, 1)),
        };
        (Width, Height) = m_Right.X == 0 ? (height, width) : (width, height);
    }

    /// <summary>Of the upright picture.</summary>
    public int Width { get; }

    public int Height { get; }

    public (int X, int Y) Place(int x, int y) => (m_First.X + (x * m_Right.X) + (y * m_Up.X), m_First.Y + (x * m_Right.Y) + (y * m_Up.Y));
}
