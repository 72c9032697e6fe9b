using System.Numerics;
using App.Field.Icons;

namespace App.Field.Objects;

// The circle around the player. Where the map is drawn smaller, circle and icon stand on the smaller map.
public sealed partial class CharacterObjectController
{
    private const string EffectNameOfPlayerCircle = "500100101";

    private readonly IconUpdater m_IconUpdater = new();
    private AttachedEffect m_PlayerCircle = null!;
    private float m_PlayerCircleRadius = 1;
    private float m_MapScale = 1;
    private bool m_PlayerCircleVisible;

    public void SetPlayerCircleVisible(bool value)
    {
        if (value != m_PlayerCircleVisible)
        {
            m_PlayerCircleVisible = value;
            CreateEffects(DisplayMode.Display3D);
        }
    }

    public void SetPlayerCircleRadius(float value)
    {
        if (value != m_PlayerCircleRadius)
        {
            m_PlayerCircleRadius = value;
            ScaleCircle();
        }
    }

    public void SetPlayerCircleRotation(Quaternion rotation) => m_PlayerCircle.transform?.Rotation = rotation;

    public void CreateEffects(DisplayMode displayMode)
    {
        if (m_PlayerCircleVisible)
        {
            m_PlayerCircle.Create(EffectNameOfPlayerCircle, new Vector3(m_PlayerCircleRadius * m_MapScale));
        }
        else
        {
            DestroyEffects();
        }
    }

    public void DestroyEffects() => m_PlayerCircle.Destroy();

    /// <param name="mapPosition">Where the person is on the map as it is drawn.</param>
    /// <param name="mapScale">How small it is drawn: the circle covers no more of it than of the streets.</param>
    internal void UpdateMapPosition(Vector3 mapPosition, float mapScale)
    {
        m_IconUpdater.position = mapPosition;
        if (mapScale != m_MapScale)
        {
            m_MapScale = mapScale;
            ScaleCircle();
        }

        m_PlayerCircle.transform?.LocalPosition = Vector3.Transform(mapPosition - Transform.Position, Quaternion.Inverse(Transform.Rotation));
    }

    private void ScaleCircle() => m_PlayerCircle.transform?.LocalScale = new Vector3(m_PlayerCircleRadius * m_MapScale);

    private sealed class IconUpdater : CharacterIconRenderer.IUpdater
    {
        public Vector3 position { get; set; }
    }
}
