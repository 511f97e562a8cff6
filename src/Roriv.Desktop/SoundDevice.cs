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

    /// <summary>Several times as long as a sweep of the heap takes.</summary>
    private const float BridgeSeconds = 0.25f;

    private GCHandle<Speakers> speakers;
    private SDL_AudioStream* stream;

    public SoundDevice(Speakers speakers)
    {
        this.speakers = new(speakers);
        QuietenAlsa();
        if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            Connect();
        if (stream == null)
            Log.Info($"No sound: {SDL_GetError()}");
    }

    public bool IsPaused
    {
        private get;
        set
        {
            if (stream != null && field != value)
                _ = value ? SDL_PauseAudioStreamDevice(stream) : SDL_ResumeAudioStreamDevice(stream);
            field = value;
        }
    } = true;

    private nint Owner => GCHandle<Speakers>.ToIntPtr(speakers);

    /// <summary>Opens the default output, unless that has been done. Once open, it follows the system's choice.</summary>
    public void Connect()
    {
        if (stream != null)
            return;
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Speakers.SampleRate };
        stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Feed, Owner);
        speakers.Target.IsConnected = stream != null;
        if (stream != null && !IsPaused)
            SDL_ResumeAudioStreamDevice(stream);
    }

    /// <summary>For work that stops all our threads: the device plays on from what was mixed ahead, without calling us.</summary>
    public void PlayThrough(Action standstill)
    {
        if (stream != null)
        {
            SDL_SetAudioStreamGetCallback(stream, null, 0);
            Fill(stream, speakers.Target, (int)(BridgeSeconds * Speakers.SampleRate) * 2 * sizeof(float));
        }

        standstill();
        if (stream != null)
            SDL_SetAudioStreamGetCallback(stream, &Feed, Owner);
    }

    public void Dispose()
    {
        if (stream != null)
            SDL_DestroyAudioStream(stream);
        speakers.Dispose();
    }

    /// <summary>On Linux without a sound card, it prints dozens of lines to the terminal. The log says it in one.</summary>
    private static void QuietenAlsa()
    {
        if (NativeLibrary.TryLoad("libasound.so.2", out var alsa)
            && NativeLibrary.TryGetExport(alsa, "snd_lib_error_set_handler", out var setHandler))
        {
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<void>, int>)setHandler)(&IgnoreComplaint);
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void IgnoreComplaint() { }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Feed(nint owner, SDL_AudioStream* stream, int neededBytes, int totalBytes) =>
        Fill(stream, GCHandle<Speakers>.FromIntPtr(owner).Target, neededBytes);

    private static void Fill(SDL_AudioStream* stream, Speakers speakers, int bytes)
    {
        var samples = stackalloc float[SamplesAtOnce];
        for (; bytes > 0; bytes -= SamplesAtOnce * sizeof(float))
        {
            speakers.Mix(new Span<float>(samples, SamplesAtOnce));
            SDL_PutAudioStreamData(stream, (nint)samples, SamplesAtOnce * sizeof(float));
        }
    }
}
