using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Kerbline.Engine.Sound;

/// <summary>The player's sound card. It fetches from the mixer on its own thread until it is disposed.</summary>
internal sealed unsafe class SoundDevice : IDisposable
{
    /// <summary>Longer than what the card holds in its buffer.</summary>
    private const uint fadeMilliseconds = 60;

    private readonly Mixer mixer;
    private readonly float[] buffer = new float[4096];
    private GCHandle self;
    private SDL_AudioStream* stream;

    private SoundDevice(Mixer mixer)
    {
        this.mixer = mixer;
        self = GCHandle.Alloc(this);
        mixer.Mix(buffer); // compiled now, not in the first moment that must be in time
    }

    /// <summary>False for a driver that only pretends.</summary>
    public bool IsReal { get; private init; }

    /// <summary>Null when there is none: then the game runs in silence.</summary>
    public static SoundDevice? Open(Mixer mixer)
    {
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            return null;

        string driver = SDL_GetCurrentAudioDriver() ?? "";
        if (driver != "alsa" || HasCard())
        {
            var device = new SoundDevice(mixer) { IsReal = driver is not ("dummy" or "disk") };
            if (device.Start())
                return device;

            Journal.Warning($"No sound: {SDL_GetError()}");
            device.Dispose();
            return null;
        }

        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        return null;
    }

    /// <summary>Fades out, then waits for the sound thread to leave the mixer.</summary>
    public void Dispose()
    {
        if (!self.IsAllocated)
            return;

        if (stream != null)
        {
            mixer.Volume = 0;
            SDL_Delay(fadeMilliseconds);
            SDL_DestroyAudioStream(stream);
        }

        stream = null;
        self.Free();
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    /// <summary>On a computer without a card the library would try all the same, and fail with pages of complaints.</summary>
    private static bool HasCard() =>
        !OperatingSystem.IsLinux() || (Directory.Exists("/dev/snd") && Directory.EnumerateFiles("/dev/snd", "pcm*p").Any());

    private bool Start()
    {
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Mixer.Rate };
        stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Fetch, GCHandle.ToIntPtr(self));
        return stream != null && SDL_ResumeAudioStreamDevice(stream);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fetch(nint device, SDL_AudioStream* stream, int wanted, int total) =>
        ((SoundDevice)GCHandle.FromIntPtr(device).Target!).Feed(stream, wanted);

    /// <param name="wanted">Bytes.</param>
    private void Feed(SDL_AudioStream* target, int wanted)
    {
        const int frame = 2 * sizeof(float);
        for (int left = (wanted + frame - 1) / frame * 2; left > 0; left -= buffer.Length)
        {
            var piece = buffer.AsSpan(0, Math.Min(left, buffer.Length));
            mixer.Mix(piece);
            fixed (float* start = piece)
                SDL_PutAudioStreamData(target, (nint)start, piece.Length * sizeof(float));
        }
    }
}
