using Kerbline.Engine.Hosting;

namespace Kerbline.Engine.Sound;

/// <summary>Everything that is heard. Without a sound card all runs on in silence, so sounds still end in time.</summary>
public static class SoundOutput
{
    private static readonly PerRun<float> volume = new(() => 1);
    private static readonly PerRun<bool> paused = new();
    private static readonly PerRun<bool> suspended = new();
    private static readonly PerRun<Mixer> mixer = new(() => new Mixer());
    private static readonly PerRun<Ears> ears = new(() => new Ears());
    private static readonly PerRun<SoundDevice?> device = new();

    /// <summary>Frames that the silent run still owes, less than one.</summary>
    private static readonly PerRun<double> owed = new();
    private static readonly PerRun<Action<ReadOnlySpan<float>>?> recorder = new();

    /// <summary>0 to 1, over everything.</summary>
    public static float Volume { get => volume.Value; set => volume.Value = value; }

    /// <summary>Holds all speakers that do not ignore it. Independent of the time scale.</summary>
    public static bool Paused { get => paused.Value; set => paused.Value = value; }

    /// <summary>False without a sound card.</summary>
    public static bool IsAudible => device.Value is { IsReal: true };

    /// <summary>
    /// In a run without a sound card: gets what would have been heard in each frame, left and right in turn. For tests and tools.
    /// </summary>
    public static Action<ReadOnlySpan<float>>? Recorder { get => recorder.Value; set => recorder.Value = value; }

    internal static Mixer Mixer => mixer.Value;

    internal static Ears Ears => ears.Value;

    /// <summary>The whole program rests, and every sound with it.</summary>
    internal static bool IsSuspended => suspended.Value;

    /// <summary>Mixes ahead without a device and hands over what would be heard, left and right in turn. For tests.</summary>
    /// <exception cref="InvalidOperationException">A device fetches the sound already.</exception>
    public static void Render(Span<float> samples)
    {
        if (device.Value != null)
            throw new InvalidOperationException("The sound card fetches the sound already.");

        Direct();
        WantRunning();
        foreach (var voice in Mixer.Voices)
        {
            while (voice is { State: Voice.Stage.Running, Clip.IsReady: false })
                Thread.Sleep(1);
        }

        Mixer.Mix(samples);
    }

    /// <summary>For the host with a window, once: from now on everything is heard, if there is a sound card.</summary>
    internal static void Open()
    {
        if (device.Value != null || SoundDevice.Open(Mixer) is not { } opened)
            return;

        device.Value = opened;
        Host.Here.Ended += opened.Dispose;
        Application.Paused += Suspend;
    }

    /// <summary>Once a frame, after the late hooks: speakers follow their objects.</summary>
    internal static void Advance()
    {
        Ears.Follow(Clock.Delta);
        Direct();
        if (device.Value != null)
        {
            WantRunning();
            return;
        }

        double frames = owed.Value + Clock.RealDelta * (double)Mixer.Rate;
        owed.Value = frames - Math.Floor(frames);
        if (frames < 1)
            return;

        if (Recorder is not { } hear)
        {
            Mixer.Pass((int)frames);
            return;
        }

        float[] samples = new float[2 * (int)frames];
        Render(samples);
        hear(samples);
    }

    /// <summary>Once a turn of a modal surface, when no frame does it.</summary>
    internal static void AdvanceAtRest()
    {
        Direct();
        WantRunning();
    }

    private static void Direct()
    {
        var mixer = Mixer;
        mixer.Volume = Math.Clamp(Volume, 0, 1);
        foreach (var voice in mixer.Voices)
        {
            if (voice.State == Voice.Stage.Over)
                TakeBack(voice);
            else if (voice.State == Voice.Stage.Running)
                voice.Owner?.Direct(voice);
        }

        mixer.Choose();
    }

    private static void WantRunning()
    {
        foreach (var voice in Mixer.Voices)
        {
            if (voice.State == Voice.Stage.Running)
                voice.Clip?.Want();
        }
    }

    private static void TakeBack(Voice voice)
    {
        if (voice.Fault is { } fault)
            Journal.Error(fault, voice.Owner);

        voice.Owner?.Forget(voice);
        voice.Release();
    }

    private static void Suspend(bool isPaused)
    {
        suspended.Value = isPaused;
        Direct(); // no frame does it until the program is back
    }
}
