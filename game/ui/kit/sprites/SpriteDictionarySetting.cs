/*
 * Closes the generic table over int ids; lookup and display are inherited, and entries add their
 * number.
 */
using Engine;

namespace Fwk.Graphics.UI;

/// <summary>Sprites by number.</summary>
public sealed class SpriteDictionarySetting : SpriteDictionary<int, SpriteDictionarySetting.Setting>
{
    public sealed class Setting : SpriteEntry, ISpriteId<int>
    {
        [Authored] private int m_Id;

        public int id => m_Id;
    }
}
