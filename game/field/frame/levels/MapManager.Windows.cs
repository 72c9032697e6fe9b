using System.Numerics;

namespace App.Field;

/// <content>Which tiles are there.</content>
public sealed partial class MapManager
{
    private Vector3 m_LoadBasePositionPre;
    private Vector3 m_LoadBasePositionNow;

    private void InitializeMapQuads()
    {
    }

    private void CheckMapQuadsInRange(bool bResetFlag)
    {
    }
}
