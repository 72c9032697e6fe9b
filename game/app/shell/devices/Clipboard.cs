using Engine;

namespace App.General;

/// <summary>Puts a text where other programs can paste it from.</summary>
public static class Clipboard
{
    public static void SetText(string text) => EngineHost.Current.Devices.Clipboard.SetText(text);
}
