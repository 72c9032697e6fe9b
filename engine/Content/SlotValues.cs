using System.Collections.Generic;

namespace Engine;

/// <summary>Fills the slots of a word with the attributes of its use.</summary>
/// <param name="attributes">Those of the use; the ones that fill a slot are noted.</param>
/// <param name="isOpen">A word is being made from a word: slots stay, and what fills them can be replaced.</param>
internal sealed class SlotValues(Dictionary<string, Written> attributes, bool isOpen)
{
    public HashSet<string> Used { get; } = [];

    /// <summary>None when nothing fills the slot.</summary>
    public Written? Fill(Written value)
    {
        if (value.Slot is null)
        {
            return value;
        }

        if (attributes.TryGetValue(value.Slot, out Written? given))
        {
            Used.Add(value.Slot);
            return given.Slot is null && isOpen ? given with { Slot = value.Slot } : given;
        }

        return isOpen ? value : value.Text is null ? null : value with { Slot = null };
    }
}
