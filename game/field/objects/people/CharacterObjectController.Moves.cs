using System;
using System.Numerics;

namespace App.Field.Objects;

// What the body does by itself.
public sealed partial class CharacterObjectController
{
    private const float HeadLookRadius = 100;

    /// <summary>Legs that swing all the way go so fast, in km/h.</summary>
    private const float Walk = 24;

    /// <summary>As fast as legs can show.</summary>
    private const float Run = 2;

    private readonly IntervalTimer m_FaceAnimation = new(1, 4);
    private readonly IntervalTimer m_IdleAnimation = new(8, 16);

    /// <summary>The head may turn to what is near.</summary>
    public bool headLookMode { private get; set; }

    public void SetViewRotation(Quaternion rotation) => view?.Transform.Rotation = rotation;

    /// <summary>Near the camera: one of the moves with which people greet, from 1 on.</summary>
    public void SetViewAppeal(int index)
    {
        if (view is { } body)
        {
            body.SetTriggerForViewAppeal(index);
            m_IdleAnimation.Restart();
        }
    }

    /// <summary>Once a frame.</summary>
    internal void UpdateView(float deltaTime)
    {
        if (view is not { GameObject.IsActive: true } body)
        {
            return;
        }

        if (m_FaceAnimation.Update(deltaTime))
        {
            body.SetTriggerOfFace("Close");
        }

        if (m_IdleAnimation.Update(deltaTime))
        {
            body.SetTriggerForFieldAppeal();
        }

        Vector3? point = headLookMode ? LookPointManager.instance?.GetLookPoint(Transform.Position, HeadLookRadius) : null;
        body.headLookEnabled = point is not null;
        if (point is not null)
        {
            body.headLookTarget = point.Value;
        }
    }

    protected override void SetFloatForSpeed(float ratio)
    {
        if (view is { } body)
        {
            body.SetFloatForSpeed(MathF.Min(ratio * speedKPH / Walk, Run));
            m_IdleAnimation.Restart();
        }
    }
}
