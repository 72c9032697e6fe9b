using System;

namespace App.UI;

public sealed partial class MessageBox
{
    private static readonly Action<MessageBox> s_PlayFanfare = static box => box.PlayDelaySound(SoundSetting.Type.Fanfare);
    private static readonly Action<MessageBox> s_PlayInfo = static box => box.PlayDelaySound(SoundSetting.Type.Info);

    public static Parameter DEFAULT_PARAMTER => new();

    /// <summary>For good news.</summary>
    public static Parameter FANFARE_PARAMETER => new(onBeginOpen: s_PlayFanfare);

    public static Parameter WARNING_PARAMETER => new(onBeginOpen: s_PlayInfo);

    /// <summary>Asks for a permission that only the system's settings can give.</summary>
    public static Parameter PERMISSION_PARAMTER => new(textIdYes: "SYSTEM_BUTTON_TO_PLATFORM_SETTING", textIdNo: "SYSTEM_BUTTON_CANCEL");

    /// <summary>How a box differs from the usual one.</summary>
    public sealed class Parameter(
        bool block = true,
        Action<MessageBox>? onBeginOpen = null,
        SoundSetting.Type openSoundType = SoundSetting.Type.Popup,
        string? textIdClose = null,
        string? textIdYes = null,
        string? textIdNo = null,
        float angle = 0)
    {
        /// <summary>Keeps touches from what lies behind the box.</summary>
        public bool block { get; set; } = block;

        /// <summary>Runs before the sound of the opening.</summary>
        public Action<MessageBox>? onBeginOpen { get; set; } = onBeginOpen;

        public SoundSetting.Type openSoundType { get; set; } = openSoundType;

        /// <summary>Replaces the button's own label, as the next two.</summary>
        public string? textIdClose { get; set; } = textIdClose;

        public string? textIdYes { get; set; } = textIdYes;

        public string? textIdNo { get; set; } = textIdNo;

        /// <summary>Degrees by which the box is turned on the screen.</summary>
        public float angle { get; set; } = angle;
    }
}
