using static SDL.SDL3;

namespace Engine.Native;

/// <summary>The desktop's clipboard. It is reached through the window, and from its thread.</summary>
internal sealed class WindowClipboard : IClipboard
{
    public void SetText(string text)
    {
        if (!SDL_SetClipboardText(text))
        {
            Log.Warning($"The text can't be copied: {SDL_GetError()}");
        }
    }

    public string GetText() => SDL_GetClipboardText() ?? "";
}
