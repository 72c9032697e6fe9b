using Engine;

namespace App.Sequence.MonsterDictionary;

/// <summary>The stage on which a monster of the book stands.</summary>
public sealed class MonsterView : Component
{
    [Authored] private Transform m_ModelRoot = null!;

    public Transform modelRoot => m_ModelRoot;
}
