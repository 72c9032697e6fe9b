using System;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine.Native;

/// <summary>Lets the machine's sound device play what the mixer gives; without a device the game goes on in silence.</summary>
internal sealed unsafe class SoundDevice : IDisposable
{
    private readonly Mixer m_Mixer;
    private readonly GCHandle m_Self;
    private float[] m_Buffer = [];
    private SDL_AudioStream* m_Stream;

    private SoundDevice(Mixer mixer)
    {
        m_Mixer = mixer;
        m_Self = GCHandle.Alloc(this);
    }

    /// <summary>None when there is no device, which is logged once.</summary>
    public static SoundDevice? Open(Mixer mixer)
    {
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
        {
            Log.Info($"No sound: {SDL_GetError()}");
            return null;
        }

        SoundDevice device = new(mixer);
        SDL_AudioSpec format = new() { format = SDL_AUDIO_F32, channels = 2, freq = Synthesizer.Rate };
        device.m_Stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &OnWanted, GCHandle.ToIntPtr(device.m_Self));
        if (device.m_Stream is null)
        {
            Log.Info($"No sound: {SDL_GetError()}");
            device.Dispose();
            return null;
        }

        SDL_ResumeAudioStreamDevice(device.m_Stream);
        return device;
    }

    public void Dispose()
    {
        if (m_Stream is not null)
        {
            SDL_DestroyAudioStream(m_Stream);
            m_Stream = null;
        }

        m_Self.Free();
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void OnWanted(IntPtr self, SDL_AudioStream* stream, int wanted, int total)
    {
        if (wanted <= 0 || GCHandle.FromIntPtr(self).Target is not SoundDevice device)
        {
            return;
        }

        int count = wanted / sizeof(float);
        if (device.m_Buffer.Length < count)
        {
            device.m_Buffer = new float[count];
        }

        Span<float> samples = device.m_Buffer.AsSpan(0, count);
        device.m_Mixer.Mix(samples);
        fixed (float* first = samples)
        {
            SDL_PutAudioStreamData(stream, (IntPtr)first, count * sizeof(float));
        }
    }
}
