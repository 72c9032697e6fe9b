using System.Collections.Generic;
using System.Numerics;
using App.Field.Effects;
using App.General;
using Engine;

namespace App.Field.Timeline;

/// <summary>The ball of energy that leads the way to a rank boss.</summary>
public sealed class EnergyBall : EffectPlayer.IUpdater
{
    private const string EffectNameOfEnergyBall = "500100205";
    private const float Height = 5;

    private GameObject? m_Effect;

    /// <param name="position">Where it rises.</param>
    public EnergyBall(Vector3 position)
    {
        this.position = position + new Vector3(0, Height, 0);
        EffectManager.CreateEffect(ref m_Effect, EffectNameOfEnergyBall, this, -1);
    }

    public enum Mode
    {
        None,

        /// <summary>Stays in the middle of the picture while the map is seen from far off.</summary>
        TargetMainCamera,
    }

    /// <summary>Have to be there before it is made.</summary>
    public static IReadOnlyList<string> effectNameList { get; } = [EffectNameOfEnergyBall];

    public Vector3 position { get; set; }

    public Mode mode { get; set; }

    Quaternion EffectPlayer.IUpdater.rotation => Quaternion.Identity;

    Vector3 EffectPlayer.IUpdater.scale => Vector3.One;

    public void Update()
    {
        if (mode == Mode.TargetMainCamera && MainCamera.instance?.IsMode(MainCamera.Mode.Percent) == true && CameraController.instance is { } camera)
        {
            position = camera.pivot.Position;
        }
    }

    public void Destructor() => EffectManager.DestroyEffect(ref m_Effect, true);
}
