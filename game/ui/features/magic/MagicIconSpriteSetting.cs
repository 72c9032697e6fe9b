using System;
using System.Numerics;
using App.Work;
using Engine;

namespace App.UI;

/// <summary>The pictures of all magic, in the order of <see cref="MagicType"/>.</summary>
public sealed class MagicIconSpriteSetting : DataAsset
{
    [Authored] private Sprite[] m_MagicBookArray = [];
    [Authored] private Sprite[] m_MagicIconArray = [];
    [Authored] private Sprite[] m_MagicIconBackgroundArray = [];
    [Authored] private Sprite[] m_MagicIconBackgroundPressedArray = [];
    [Authored] private Sprite[] m_MagicIconWhiteArray = [];

    /// <summary>For the grounds of books.</summary>
    [Authored] private Color[] m_MagicColorArray = [];

    /// <summary>The ids by which the master data name the types.</summary>
    [Authored] private int[] m_MagicTypeIndexArray = [];

    /// <summary>What the book of each type does when it is used.</summary>
    [Authored] private int[] m_EfficacyDefineIndexArray = [];

    /// <summary>Here and below: none unless it is exactly one of the flags.</summary>
    public Sprite? GetIconBackgroundSprite(MagicFlag magicFlag) => Get(m_MagicIconBackgroundArray, magicFlag);

    public Sprite? GetIconBackgroundPressedSprite(MagicFlag magicFlag) => Get(m_MagicIconBackgroundPressedArray, magicFlag);

    public Sprite? GetIconWhiteSprite(MagicFlag magicFlag) => Get(m_MagicIconWhiteArray, magicFlag);

    /// <summary>The place of a type, by its id or by what its book does; an unknown one counts as fire.</summary>
    public int CheckMagicType(int typeId)
    {
        int index = Array.IndexOf(m_MagicTypeIndexArray, typeId);
        return Math.Max(index >= 0 ? index : Array.IndexOf(m_EfficacyDefineIndexArray, typeId), 0);
    }

    public void SetBookSprite(Image image, int typeId) => image.Sprite = m_MagicBookArray[CheckMagicType(typeId)];

    public Color GetColor(int typeId) => m_MagicColorArray[CheckMagicType(typeId)];

    public void SetIconSprite(Image image, int typeId) => image.Sprite = m_MagicIconArray[CheckMagicType(typeId)];

    /// <summary>The type that a book teaches; 0 when it is none.</summary>
    public int GetMagicType(int efficacyDefine) =>
        Array.IndexOf(m_EfficacyDefineIndexArray, efficacyDefine) is >= 0 and int index ? m_MagicTypeIndexArray[index] : 0;

    private static Sprite? Get(Sprite[] sprites, MagicFlag magicFlag)
    {
        int index = BitOperations.TrailingZeroCount((int)magicFlag);
        return BitOperations.IsPow2((int)magicFlag) && index < sprites.Length ? sprites[index] : null;
    }
}
