using System.Collections.Generic;
using System.Numerics;
using App.ActionData;
using Engine;
using Fwk.Core;

namespace App.Sequence.Battle;

// What the actions of both sides ask for, besides their blows.
public sealed partial class Stage
{
    public const string VirtualNodeNameOfCamera = "-仮想基準点";
    public const string VirtualNodeNameOfBottom = "-Bottom";
    public const string VirtualNodeNameOfMiddle = "-Middle";
    public const string VirtualNodeNameOfTop = "-Top";
    public const string VirtualNodeNameOfRoot = "ModelRoot";

    private const string BadCondition = "BadCondition";

    private static readonly string[] StringSeparator = ["_"];

    /// <summary>Where a stroke lies, seen by the camera.</summary>
    [Authored] private Transform m_TransformAttackEffectCenter = null!;

    /// <summary>What stands in for a missing body lacks its parts, and must be hit as well.</summary>
    public void ActivateMonsterCollision(CollisionParameter collisionParameter) =>
        m_Colliders.Activate(collisionParameter, GetMonsterNodeTransform(collisionParameter.partName) ?? monster?.Transform);

    public void DeactivateMonsterCollision(CollisionParameter collisionParameter) => m_Colliders.Deactivate(collisionParameter);

    public Transform? GetCharacterNodeTransform(string nodeName) => character?.Transform.FindRecursively(nodeName);

    public Transform? GetMonsterNodeTransform(string nodeName) => monster?.Transform.FindRecursively(nodeName);

    public Transform? GetVirtualNodeTransform(string nodeName) => m_VirtualNodeDictionary.GetValueOrDefault(nodeName);

    public int GetVirtualNodeLayer(string nodeName) => nodeName == IScreenplay.VirtualNodeNameOfScreen ? m_EffectWork.layerOfScreenEffect : 0;

    public void PlayMonsterAnimation(string name)
    {
        if (name == BadCondition)
        {
            monster?.SetBadCondition(true);
        }
        else
        {
            monster?.SetTrigger(name);
        }
    }

    public void FinishMonsterAnimation(string name)
    {
        if (name == BadCondition)
        {
            monster?.SetBadCondition(false);
        }
    }

    /// <summary>Lays what flashes along a stroke onto the stroke.</summary>
    public void SetParticle(GameObject? go, string argument)
    {
        if (argument != "AttackLocus" || go is null)
        {
            return;
        }

        Transform flash = go.Transform;
        flash.Position = m_TransformAttackEffectCenter.TransformPoint(m_InputPosition);
        flash.Rotation = Rotations.Look(cameraPosition - flash.Position, Vector3.UnitY)
            * Rotations.Look(Vector3.UnitZ, new Vector3(-m_InputHeading.Y, -m_InputHeading.X, m_InputHeading.Z));
    }

    public void SetStringEvent(string name)
    {
        switch (name)
        {
            case "SHEILD_START":
                m_View.ActivateGuardButton();
                break;

            case "SHEILD_END":
                // The finger that holds it can't tell any more when it lets go.
                m_View.DeactivateGuardButton();
                m_GuardEffectWork.Stop();
                break;

            case "DEAD_MOVE" when GetVirtualNodeTransform(VirtualNodeNameOfBottom) is { } bottom:
                monster?.Transform.Position = bottom.Position;
                break;
        }
    }
}
