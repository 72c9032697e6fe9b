using System.Collections.Generic;
using System.Numerics;
using Engine;

namespace App.Sequence.Battle.Effects;

/// <summary>Shows what blows and cures do, each kind by a template of its own; labels are used again.</summary>
public sealed partial class PopupLabelManager : Component
{
    /// <summary>One for each kind, in its order.</summary>
    [Authored] private GameObject[] m_Prefabs = [];

    private readonly Dictionary<Kind, Queue<PopupLabel>> m_DeactiveDictionary = [];

    /// <summary>Shows a value over all that show already.</summary>
    /// <param name="kind">How it looks.</param>
    /// <param name="value">Of those that show one.</param>
    /// <param name="position">Of the field or of the interface.</param>
    /// <param name="coordinate">Of the field.</param>
    /// <param name="up">Whether it rises or sinks.</param>
    public void Add(Kind kind, int value, Vector3 position, bool coordinate, bool up)
    {
        Queue<PopupLabel> idle = m_DeactiveDictionary.TryGetValue(kind, out Queue<PopupLabel>? known) ? known : m_DeactiveDictionary[kind] = new(4);
        PopupLabel label = idle.TryDequeue(out PopupLabel? used) ? used : GameObject.Instantiate(m_Prefabs[(int)kind], Transform).GetComponent<PopupLabel>()!;
        label.GameObject.SetActive(true);
        label.Transform.SetAsLastSibling();
        label.Setup(value, position, coordinate, up, finished =>
        {
            finished.GameObject.SetActive(false);
            idle.Enqueue(finished);
        });
    }
}
