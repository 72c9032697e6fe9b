using System;
using System.Threading;
using SDL;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Engine.Native;

/// <summary>
/// A second way to the graphics card, which brings textures there beside the frames: where the processor draws, taking memory for one costs more than
/// a frame has time for.
/// </summary>
internal sealed unsafe class BackgroundContext(SDL_Window* window, GL gl) : IDisposable
{
    private readonly JobQueue m_Jobs = new();
    private SDL_GLContextState* m_Context;
    private bool? m_Works;

    /// <summary>Runs a job on another thread, after those before it. False where the system doesn't allow that: then it is the caller's to do.</summary>
    public bool TryAdd(Action job)
    {
        if (m_Works ??= Open())
        {
            m_Jobs.Add(() => Run(job));
        }

        return m_Works.Value;
    }

    /// <summary>Returns when all jobs are done.</summary>
    public void Finish() => m_Jobs.Finish();

    public void Dispose()
    {
        Finish();
        if (m_Context is not null)
        {
            SDL_GL_DestroyContext(m_Context);
            m_Context = null;
        }
    }

    private bool Open()
    {
        SDL_GLContextState* main = SDL_GL_GetCurrentContext();
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_SHARE_WITH_CURRENT_CONTEXT, 1);
        m_Context = SDL_GL_CreateContext(window);
        SDL_GL_MakeCurrent(window, main);

        // Only another thread can tell whether it may use it.
        bool works = false;
        Thread trial = new(() => works = Enter() && SDL_GL_MakeCurrent(null, null));
        trial.Start();
        trial.Join();
        return works;
    }

    /// <summary>Some systems want no window for this, others can't do without one.</summary>
    private bool Enter() => m_Context is not null && (TryEnter(null) || TryEnter(window));

    /// <summary>Wayland says yes to no window, and then all calls do nothing: only an answer tells.</summary>
    private bool TryEnter(SDL_Window* place) => SDL_GL_MakeCurrent(place, m_Context) && gl.GetString(StringName.Version) is not null;

    private void Run(Action job)
    {
        Enter();
        job();
        SDL_GL_MakeCurrent(null, null);
    }
}
