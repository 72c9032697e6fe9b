/*
 * Pairs sprites with scales by number. Its entries derive from the plain SpriteEntry, whose Show
 * sets no scale, so SetSprite is overridden here to apply the scale itself.
 */
using System.Numerics;
using Engine;

namespace Fwk.Graphics.UI;

/// <summary>Sprites and scales by number.</summary>
public sealed class SpriteScaleDictionarySetting : SpriteDictionary<int, SpriteScaleDictionarySetting.Setting>
{
    public bool GetSprite(out Sprite? sprite, out Vector3 scale, int id)
    {
        bool isFound = TryFind(id, out Setting? setting);
        sprite = setting?.sprite;
        scale = setting?.scale ?? Vector3.One;
        return isFound;
    }

    /// <summary>Unlike the other tables it clears the image when there is no entry.</summary>
    public override bool SetSprite(Image image, int id)
    {
        // The result isn't checked before the image is written: a missing id sets a null sprite
        // and a scale of one, then returns false.
        bool isFound = GetSprite(out Sprite? sprite, out Vector3 scale, id);
        image.Sprite = sprite;
        image.Transform.LocalScale = scale;
        return isFound;
    }

    public sealed class Setting : SpriteEntry, ISpriteId<int>
    {
        [Authored] private int m_Id;
        [Authored] private Vector3 m_Scale = Vector3.One;

        public int id => m_Id;

        public Vector3 scale => m_Scale;
    }
}
