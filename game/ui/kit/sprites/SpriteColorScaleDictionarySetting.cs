/*
 * Adds colour and scale to the lookup by number; the inherited SetSprite applies all three through
 * the entry's Show.
 */
using System.Numerics;
using Engine;

namespace Fwk.Graphics.UI;

/// <summary>Sprites, colours and scales by number.</summary>
public sealed class SpriteColorScaleDictionarySetting : SpriteDictionary<int, SpriteColorScaleDictionarySetting.Setting>
{
    public bool GetSprite(out Sprite? sprite, out Color color, out Vector3 scale, int id)
    {
        bool isFound = TryFind(id, out Setting? setting);
        sprite = setting?.sprite;
        color = setting?.color ?? Color.Clear;
        // A missing entry gives a neutral scale of one, while its colour is transparent and its
        // sprite null.
        scale = setting?.scale ?? Vector3.One;
        return isFound;
    }

    public sealed class Setting : SpriteColorScaleEntry, ISpriteId<int>
    {
        [Authored] private int m_Id;

        public int id => m_Id;
    }
}
