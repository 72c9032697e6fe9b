/*
 * Adds a colour to the lookup by number; the inherited SetSprite applies sprite and colour
 * together through the entry's Show.
 */
using Engine;

namespace Fwk.Graphics.UI;

/// <summary>Sprites and colours by number.</summary>
public sealed class SpriteColorDictionarySetting : SpriteDictionary<int, SpriteColorDictionarySetting.Setting>
{
    public bool GetSprite(out Sprite? sprite, out Color color, int id)
    {
        bool isFound = TryFind(id, out Setting? setting);
        sprite = setting?.sprite;
        // A missing entry gives a transparent colour, with a null sprite and false.
        color = setting?.color ?? Color.Clear;
        return isFound;
    }

    public sealed class Setting : SpriteColorEntry, ISpriteId<int>
    {
        [Authored] private int m_Id;

        public int id => m_Id;
    }
}
