using System;

namespace App.Sequence.Battle;

public sealed partial class Stage
{
    /// <summary>Why the monster stands still.</summary>
    [Flags]
    private enum PauseFlag
    {
        None = 0,

        /// <summary>It was hit.</summary>
        Damage = 1,
        EscapeMenu = 2,
        MagicSelector = 4,
        PauseMenu = 8,
        PocketMenu = 16,

        /// <summary>The player reads, and couldn't lift his shield.</summary>
        Message = 32,

        /// <summary>No stroke counts meanwhile.</summary>
        GestureIgnore = EscapeMenu | MagicSelector | PauseMenu | PocketMenu,
        All = Damage | GestureIgnore | Message,
    }
}
