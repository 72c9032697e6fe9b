using Engine;

namespace App.General;

// What shows where the map's images haven't come yet: from high above that is mostly sea.
public sealed partial class MainCamera
{
    private Color m_Land;
    private Color m_Sea;
    private bool m_IsOverSea;

    public void SetGround(Color land, Color sea)
    {
        (m_Land, m_Sea) = (land, sea);
        ShowGround();
    }

    public void SetOverSea(bool value)
    {
        m_IsOverSea = value;
        ShowGround();
    }

    private void ShowGround() => m_MainCamera.Background = m_IsOverSea ? m_Sea : m_Land;
}
