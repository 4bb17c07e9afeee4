namespace Kerbline.Engine.Sound;

/// <summary>Everything that is heard. Without a sound card all runs on in silence, so sounds still end in time.</summary>
public static class SoundOutput
{
    /// <summary>0 to 1, over everything.</summary>
    public static float Volume { get => volume.Value; set => volume.Value = value; }

    /// <summary>Holds all speakers that do not ignore it. Independent of the time scale.</summary>
    public static bool Paused { get => paused.Value; set => paused.Value = value; }

    /// <summary>False without a sound card.</summary>
    public static bool IsAudible => throw new NotImplementedException();

    /// <summary>Mixes ahead without a device and hands over what would be heard, left and right in turn. For tests.</summary>
    public static void Render(Span<float> samples) => throw new NotImplementedException();

    /// <summary>Once a frame, after the late hooks: speakers follow their objects.</summary>
    internal static void Advance() { }

    private static readonly PerRun<float> volume = new(() => 1);
    private static readonly PerRun<bool> paused = new();
}
