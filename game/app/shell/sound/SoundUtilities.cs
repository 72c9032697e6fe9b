using System.Collections.Generic;
using App.Data;

namespace App.Sound;

public static class SoundUtilities
{
    /// <summary>Finds what a sound id plays: first in the game's own list, then in the master data.</summary>
    public static bool TryGetCueFromDatabase(string id, out string cueName, out string cueSheetName)
    {
        if (Database.instance?.soundDictionary?.GetValueOrDefault(id) is { } sound)
        {
            (cueName, cueSheetName) = (sound.cueName, sound.cueSheetName);
            return true;
        }

        SoundNonResident? other = Database.instance?.soundNonResidentIdDictionary?.GetValueOrDefault(id);
        (cueName, cueSheetName) = (other?.cueName ?? string.Empty, other?.cueSheetName ?? string.Empty);
        return other is not null;
    }
}
