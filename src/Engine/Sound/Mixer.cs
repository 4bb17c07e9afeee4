namespace Kerbline.Engine.Sound;

/// <summary>
/// Adds up all running voices. The game's thread begins and directs them; one other thread, or the same one, fetches the sum.
/// Fetching takes no lock and allocates nothing.
/// </summary>
internal sealed class Mixer
{
    /// <summary>Frames a second.</summary>
    public const int Rate = 48000;

    /// <summary>So many are heard at once; the others run on in silence.</summary>
    public const int HeardVoices = 64;

    /// <summary>Frames that are worked through in one go.</summary>
    private const int piece = 256;

    private readonly float[] scratch = new float[2 * piece];
    private readonly float[] echoInput = new float[piece];
    private readonly Echo echo = new();
    private readonly List<Voice> crowd = [];
    private Voice[] voices = MakeVoices([], 64);
    private long pieces;
    private float volume = 1;

    /// <summary>Over everything; follows without a click.</summary>
    public float Volume { get; set; } = 1;

    public ReadOnlySpan<Voice> Voices => voices;

    /// <summary>A free voice for the game to prepare.</summary>
    public Voice Take()
    {
        foreach (var voice in voices)
        {
            if (voice.State == Voice.Stage.Free)
                return voice;
        }

        int count = voices.Length;
        Volatile.Write(ref voices, MakeVoices(voices, count * 2));
        return voices[count];
    }

    /// <summary>Chooses who is heard when there are too many: by priority, then by loudness.</summary>
    public void Choose()
    {
        crowd.Clear();
        foreach (var voice in voices)
        {
            if (voice.State == Voice.Stage.Running && !voice.Ending && voice.Loudness > 0)
                crowd.Add(voice);
        }

        if (crowd.Count > HeardVoices)
        {
            crowd.Sort(static (first, second) => first.Priority != second.Priority
                ? first.Priority.CompareTo(second.Priority)
                : second.Loudness.CompareTo(first.Loudness));
        }

        for (int i = 0; i < crowd.Count; i++)
            crowd[i].Crowded = i >= HeardVoices;
    }

    /// <summary>The next moments of sound, left and right in turn.</summary>
    public void Mix(Span<float> heard)
    {
        heard.Clear();
        for (int done = 0; done < heard.Length; done += 2 * piece)
            MixPiece(heard.Slice(done, Math.Min(2 * piece, heard.Length - done)));
    }

    /// <summary>The same time in silence, for runs that nobody listens to.</summary>
    public void Pass(int frames)
    {
        pieces++;
        foreach (var voice in voices)
        {
            if (voice.State == Voice.Stage.Running)
                voice.Aim(pieces, frames);
        }

        foreach (var voice in voices)
        {
            if (voice.State != Voice.Stage.Running)
                continue;

            try
            {
                voice.Pass(frames);
            }
            catch (Exception error)
            {
                voice.Fail(error);
            }
        }

        volume = Volume;
    }

    private static Voice[] MakeVoices(Voice[] old, int count)
    {
        var voices = new Voice[count];
        old.CopyTo(voices, 0);
        for (int i = old.Length; i < count; i++)
            voices[i] = new Voice();
        return voices;
    }

    private void MixPiece(Span<float> heard)
    {
        int frames = heard.Length / 2;
        var send = echoInput.AsSpan(0, frames);
        send.Clear();

        var present = Volatile.Read(ref voices);
        pieces++;
        foreach (var voice in present)
        {
            if (voice.State == Voice.Stage.Running)
                voice.Aim(pieces, frames);
        }

        foreach (var voice in present)
        {
            if (voice.State != Voice.Stage.Running || !voice.HasAim(pieces))
                continue;

            try
            {
                voice.Mix(heard, send, scratch);
            }
            catch (Exception error)
            {
                voice.Fail(error);
            }
        }

        echo.Add(send, heard);
        Finish(heard);
    }

    /// <summary>Volume over everything, and a soft ceiling in place of hard clipping.</summary>
    private void Finish(Span<float> heard)
    {
        float step = (Volume - volume) / (heard.Length / 2);
        for (int i = 0; i < heard.Length; i += 2)
        {
            volume += step;
            heard[i] = Bend(heard[i] * volume);
            heard[i + 1] = Bend(heard[i + 1] * volume);
        }

        volume = Volume;
    }

    private static float Bend(float sample)
    {
        const float free = 0.8f;
        float size = Math.Abs(sample);
        if (size <= free)
            return sample;

        return MathF.CopySign(free + (1 - free) * MathF.Tanh((size - free) / (1 - free)), sample);
    }
}
