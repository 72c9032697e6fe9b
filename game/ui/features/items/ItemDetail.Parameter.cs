using System;

namespace App.UI;

public sealed partial class ItemDetail
{
    /// <summary>With the large picture and all that belongs to it.</summary>
    public static Parameter DEFAULT_PARAMTER => new();

    /// <summary>The same, for something new.</summary>
    public static Parameter FANFARE_PARAMETER => new() { onBeginOpen = static window => window.PlayDelaySound(SoundSetting.Type.Fanfare) };

    /// <summary>How the window opens.</summary>
    public sealed record Parameter
    {
        /// <summary>Shows the large picture.</summary>
        public bool visibleIllust { get; init; } = true;

        /// <summary>Paper flies around it.</summary>
        public bool visibleIllustEffect { get; init; } = true;

        /// <summary>Keeps touches from what lies behind.</summary>
        public bool block { get; init; } = true;

        public Action<ItemDetail>? onBeginOpen { get; init; }

        public SoundSetting.Type openSoundType { get; init; } = SoundSetting.Type.Popup;
    }
}
