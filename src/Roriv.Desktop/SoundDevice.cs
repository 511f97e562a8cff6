using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Roriv.Engine.Sound;
using SDL;
using static SDL.SDL3;

namespace Roriv.Desktop;

/// <summary>Feeds the system's default sound output from the <see cref="Speakers"/>. Without one the game is silent.</summary>
internal sealed unsafe class SoundDevice : IDisposable
{
    private const int SamplesAtOnce = 1024;

    private readonly SDL_AudioStream* stream;
    private GCHandle<Speakers> speakersHandle;

    public SoundDevice(Speakers speakers)
    {
        speakersHandle = new(speakers);
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Speakers.SampleRate };
        if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
        {
            var owner = GCHandle<Speakers>.ToIntPtr(speakersHandle);
            stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Feed, owner);
        }

        speakers.IsConnected = stream != null;
        if (stream == null)
            Log.Info($"No sound: {SDL_GetError()}");
    }

    public bool IsPaused
    {
        set
        {
            if (stream != null && field != value)
                _ = value ? SDL_PauseAudioStreamDevice(stream) : SDL_ResumeAudioStreamDevice(stream);
            field = value;
        }
    } = true;

    public void Dispose()
    {
        if (stream != null)
            SDL_DestroyAudioStream(stream);
        speakersHandle.Dispose();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Feed(nint owner, SDL_AudioStream* stream, int neededBytes, int totalBytes)
    {
        var samples = stackalloc float[SamplesAtOnce];
        for (; neededBytes > 0; neededBytes -= SamplesAtOnce * sizeof(float))
        {
            GCHandle<Speakers>.FromIntPtr(owner).Target.Mix(new Span<float>(samples, SamplesAtOnce));
            SDL_PutAudioStreamData(stream, (nint)samples, SamplesAtOnce * sizeof(float));
        }
    }
}
