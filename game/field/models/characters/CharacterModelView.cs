using System.Globalization;
using System.Numerics;
using Engine;
using Fwk.Core;

namespace App.Field.Models;

/// <summary>The body of a person, who looks at what is interesting while walking or standing.</summary>
public sealed class CharacterModelView : BaseModelView
{
    private const string AnimatorStateIdOfMove = "Move";

    private static readonly string[] StringSeparator = [":", "_"];

    [Authored] private HeadLookController m_HeadLook = new();

    /// <summary>Takes effect on bodies with a neck and a head.</summary>
    public bool headLookEnabled { set => m_HeadLook.enabled = value; }

    /// <summary>A point of the world.</summary>
    public Vector3 headLookTarget { set => m_HeadLook.target = value; }

    public void SetTriggerForFieldAppeal() => SetTrigger("FieldAppeal_1");

    /// <param name="index">From 1 on.</param>
    public void SetTriggerForViewAppeal(int index) => SetTrigger("ViewAppeal_" + index.ToString(CultureInfo.InvariantCulture));

    protected override string GetBodyModelDirectory() => "Prefabs/Objects/Characters/";

    protected override bool IsNeedShadowModel() => true;

    protected override void CreatedObject(Animator? animator)
    {
        if (animator is not null)
        {
            m_HeadLook.Setup(
                animator.Transform, animator.Transform.MatchRecursively("neck", StringSeparator), animator.Transform.MatchRecursively("head", StringSeparator));
        }
    }

    protected override void OnLateUpdate()
    {
        base.OnLateUpdate();

        // Other clips turn the head themselves, and one that stands still would be turned further each frame.
        if (GetStateId() == AnimatorStateIdOfMove && animator is { IsRunning: true })
        {
            m_HeadLook.Update(Time.Delta);
        }
        else
        {
            m_HeadLook.Reset();
        }
    }
}
