/*
 * Derives both lookup tables from the enums by adding the member's number to a base id. Attributes
 * are looked up from id to type, magic from a single flag to id.
 */
using System;
using System.Collections.Generic;
using System.Linq;

namespace App.Work;

/// <summary>Turns the master data's attribute and magic ids into the game's own types and back.</summary>
public static class Convert
{
    private const int AttributeDefineIdBase = 10000101;
    private const int MagicTypeIdBase = 10000501;

    /// <summary>
    /// Fire is 5, so its key is 10000106; the keys run from 10000101 to 10000112.
    /// </summary>
    public static readonly Dictionary<int, AttributeType> AttributeTypeDictionary =
        Enum.GetValues<AttributeType>().ToDictionary(type => AttributeDefineIdBase + (int)type);

    /// <summary>
    /// Light is 7, so the flag 128 leads to 10000508. Fire | Cold is 3, which is no key.
    /// </summary>
    public static readonly Dictionary<MagicFlag, int> MagicTypeDictionary =
        Enum.GetValues<MagicType>().ToDictionary(
            type => (MagicFlag)(1 << (int)type),
            type => MagicTypeIdBase + (int)type,
            new MagicFlagEqualityComparer());

    /// <summary>
    /// On a miss the type is left at its default, Unattribute, so the result must be checked before
    /// the type is used.
    /// </summary>
    public static bool DefineId2AttributeType(out AttributeType type, int defineId) =>
        AttributeTypeDictionary.TryGetValue(defineId, out type);

    /// <summary>Only a single flag has an id; anything else gives -1.</summary>
    public static bool MagicFlag2MagicTypeId(out int magicTypeId, MagicFlag magicFlag)
    {
        if (MagicTypeDictionary.TryGetValue(magicFlag, out magicTypeId))
        {
            return true;
        }

        // The failed lookup has set the id to 0, which is replaced here.
        magicTypeId = -1;
        return false;
    }

    public sealed class MagicFlagEqualityComparer : IEqualityComparer<MagicFlag>
    {
        public bool Equals(MagicFlag x, MagicFlag y) => x == y;

        public int GetHashCode(MagicFlag obj) => (int)obj;
    }
}
