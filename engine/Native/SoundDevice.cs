/*
 * Feeds the mixer's samples to an SDL audio stream. The mixer's Started event runs Open on a
 * worker thread; from then on SDL calls OnWanted whenever the stream needs data, and that mixes
 * into a reused buffer. Dispose waits for the opening before it takes anything down.
 */
using System;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Threading.Tasks;
using SDL;
using static SDL.SDL3;

namespace Engine.Native;

/// <summary>Lets the machine's sound device play what the host's sounds give; without a device the game goes on in silence.</summary>
public sealed unsafe class SoundDevice : IDisposable
{
    private readonly SoundSystem m_Sounds;
    private readonly Mixer m_Mixer = new();
    private Task m_Opening = Task.CompletedTask;
    private float[] m_Buffer = [];
    /// <summary>
    /// Lets the native callback find this object, and keeps it from being collected until Dispose.
    /// </summary>
    private GCHandle m_Self;
    private SDL_AudioStream* m_Stream;

    /// <summary>The device is opened with the first sound, on another thread, since that may take longer than a frame.</summary>
    public SoundDevice(EngineHost host)
    {
        m_Sounds = host.Sound;
        m_Sounds.Mixer = m_Mixer;
        m_Mixer.Started += () => m_Opening = Task.Run(Open);
    }

    public void Dispose()
    {
        // Open may still be setting the stream and the handle on its thread.
        m_Opening.Wait();
        m_Sounds.Mixer = null;
        if (m_Stream is not null)
        {
            // Goes before the handle is freed, since the callback looks this object up through it.
            SDL_DestroyAudioStream(m_Stream);
            m_Stream = null;
        }

        if (m_Self.IsAllocated)
        {
            m_Self.Free();
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        }
    }

    private void Open()
    {
        // Has to precede SDL's start of audio, which does the searching.
        SilenceSearch();
        m_Self = GCHandle.Alloc(this);
        SDL_AudioSpec format = new() { format = SDL_AUDIO_F32, channels = 2, freq = Block.Rate };
        m_Stream = SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)
            ? SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &OnWanted, GCHandle.ToIntPtr(m_Self))
            : null;
        if (m_Stream is null)
        {
            Log.Info($"No sound: {SDL_GetError()}");
            // Detaches the mixer, so the game goes on without sound.
            m_Sounds.Mixer = null;
            return;
        }

        // SDL opens such a stream paused.
        SDL_ResumeAudioStreamDevice(m_Stream);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void OnWanted(IntPtr self, SDL_AudioStream* stream, int wanted, int total)
    {
        if (wanted <= 0 || GCHandle.FromIntPtr(self).Target is not SoundDevice device)
        {
            return;
        }

        // SDL counts in bytes: 4096 are 1024 floats, or 512 stereo frames.
        int count = wanted / sizeof(float);
        // Grows only when a request is larger than any before, which keeps allocations out of most
        // callbacks.
        if (device.m_Buffer.Length < count)
        {
            device.m_Buffer = new float[count];
        }

        Span<float> samples = device.m_Buffer.AsSpan(0, count);
        device.m_Mixer.Mix(samples);
        // Pinning for the call is enough, as SDL copies the samples.
        fixed (float* first = samples)
        {
            SDL_PutAudioStreamData(stream, (IntPtr)first, count * sizeof(float));
        }
    }

    /// <summary>Looking for a device, the system's library fills the console with what it doesn't find.</summary>
    private static void SilenceSearch()
    {
        // Where the library or the function is missing, nothing is changed.
        if (OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libasound.so.2", out IntPtr library)
            && NativeLibrary.TryGetExport(library, "snd_lib_error_set_handler", out IntPtr setHandler))
        {
            // The library's handler takes further arguments after the format; with cdecl the
            // caller clears them away, so Ignore can leave them out.
            delegate* unmanaged[Cdecl]<byte*, int, byte*, int, byte*, void> ignore = &Ignore;
            ((delegate* unmanaged[Cdecl]<void*, int>)setHandler)(ignore);
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Ignore(byte* file, int line, byte* function, int error, byte* format)
    {
    }
}
