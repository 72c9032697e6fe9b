using SDL;
using static SDL.SDL3;

namespace Bench;

/// <summary>The least that a program with a window can be: it shows one frame and ends. What the game's own start is measured against.</summary>
internal static unsafe class EmptyWindow
{
    /// <summary>The argument with which this program is that one.</summary>
    public const string Argument = "--empty-window";

    private const uint ColorBuffer = 0x4000;

    public static int Run()
    {
        SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO);
        SDL_Window* window = SDL_CreateWindow("Empty", 540, 960, SDL_WindowFlags.SDL_WINDOW_OPENGL);
        SDL_GLContextState* context = SDL_GL_CreateContext(window);
        ((delegate* unmanaged<uint, void>)SDL_GL_GetProcAddress("glClear"))(ColorBuffer);
        SDL_GL_SwapWindow(window);
        SDL_GL_DestroyContext(context);
        SDL_DestroyWindow(window);
        SDL_Quit();
        return 0;
    }
}
