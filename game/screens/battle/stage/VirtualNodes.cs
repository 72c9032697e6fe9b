using System.Collections.Generic;
using System.Numerics;
using App.Data;
using App.General;
using App.Sequence.Battle.Effects;
using Engine;
using Fwk.Core;

namespace App.Sequence.Battle;

/// <summary>Places about the monster and before the player's eyes, which actions name as if they were parts of a body.</summary>
internal sealed class VirtualNodes
{
    /// <summary>Effects were made for a monster that is seen from so far away: farther off, they would be crumbs.</summary>
    private const float UsualDistance = 45;

    private static readonly string[] StringSeparator = ["_"];

    private readonly List<GameObject> m_Made = new(4);
    private readonly Dictionary<string, Transform> m_Nodes = new(8);

    public Transform? Get(string name) => m_Nodes.GetValueOrDefault(name);

    /// <param name="body">The monster's.</param>
    /// <param name="data">How high it is, and from where it is seen.</param>
    /// <param name="target">At what the monster aims.</param>
    /// <param name="screen">The middle of the player's view.</param>
    public void Create(Transform body, MonsterData data, Transform target, Transform? screen)
    {
        m_Nodes[Stage.VirtualNodeNameOfCamera] = target;
        if (screen is not null)
        {
            m_Nodes[IScreenplay.VirtualNodeNameOfScreen] = screen;
        }

        Vector3 scale = new(float.Max(data.distanceCvE / UsualDistance, 1));
        m_Nodes[Stage.VirtualNodeNameOfBottom] = Create(body, "refBtm", Vector3.Zero, true, scale);
        m_Nodes[Stage.VirtualNodeNameOfMiddle] = Create(body, "refMid", Vector3.Zero, false, scale);
        m_Nodes[Stage.VirtualNodeNameOfTop] = Create(body, "refTop", new Vector3(0, data.refTopY, 0), false, scale);
        m_Nodes[Stage.VirtualNodeNameOfRoot] = body;
    }

    public void Destroy()
    {
        m_Made.ForEach(static node => node.Destroy());
        m_Made.Clear();
        m_Nodes.Clear();
    }

    /// <param name="body">Has the part.</param>
    /// <param name="name">Of the part; the body itself when it has none.</param>
    /// <param name="offset">From there.</param>
    /// <param name="isGrounded">On the ground below it.</param>
    /// <param name="scale">Of what shows there.</param>
    private Transform Create(Transform body, string name, Vector3 offset, bool isGrounded, Vector3 scale)
    {
        VirtualNodeTransform node = new GameObject("VirtualNode-" + name).AddComponent<VirtualNodeTransform>();
        node.target = body.MatchRecursively(name, StringSeparator) ?? body;
        (node.lookAt, node.offset, node.isGrounded) = (MainCamera.instance?.cacheTransform, offset, isGrounded);
        node.Transform.LocalScale = scale;
        m_Made.Add(node.GameObject);
        return node.Transform;
    }
}
