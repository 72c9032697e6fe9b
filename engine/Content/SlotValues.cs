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
        if (value.Slot is not { } slot)
        {
            return value;
        }

        if (!attributes.TryGetValue(slot.Name, out Written? given))
        {
            return isOpen ? value : value.Text is null ? null : value with { Slot = null };
        }

        Used.Add(slot.Name);
        string? text = given.Text is null ? null : slot.Before + given.Text + slot.After;

        // What fills it may itself be a slot, of the word that is being made.
        Slot? left = given.Slot is { } outer ? new Slot(outer.Name, slot.Before + outer.Before, outer.After + slot.After) : isOpen ? slot : null;
        return new Written(text, given.Place, left);
    }
}
