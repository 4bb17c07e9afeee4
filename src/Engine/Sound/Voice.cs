namespace Kerbline.Engine.Sound;

/// <summary>
/// One running sound. The game's thread sets where it shall go, the sound thread moves it there without a click and says when it
/// is over. Both sides only use plain fields; <see cref="State"/> hands the voice over.
/// </summary>
internal sealed class Voice
{
    public enum Stage { Free, Running, Over }

    /// <summary>A full change of volume takes at least this many frames: 8 ms.</summary>
    private const float shortestFade = Mixer.Rate * 0.008f;

    private int stage;
    private SoundClip? clip;
    private Playhead head;
    private double seconds;
    private float left, right, sent;
    private float pitch;
    private bool isNew, isStanding;
    private long lastPiece;

    // The game's wishes.
    public Speaker? Owner;
    public float Left, Right, Echo, Pitch;
    public float Loudness;
    public bool Loop, Held, Ending, Crowded;
    public Voice? Leader;

    /// <summary>Set by the sound thread when a stream has failed.</summary>
    public Exception? Fault { get; private set; }

    public Stage State => (Stage)Volatile.Read(ref stage);

    public SoundClip? Clip => clip;

    public int Priority => Owner?.Priority ?? 0;

    /// <summary>Its share of the owner's volume.</summary>
    public float Scale { get; private set; }

    /// <summary>False for a clip that plays once on top of the owner's own.</summary>
    public bool IsOwn { get; private set; }

    /// <summary>Seconds from the clip's beginning.</summary>
    public double Seconds => Volatile.Read(ref seconds);

    /// <summary>Gives it a clip; nothing is heard before <see cref="Start"/>.</summary>
    public void Prepare(Speaker owner, SoundClip clip, double from, float scale, bool isOwn)
    {
        Owner = owner;
        Scale = scale;
        IsOwn = isOwn;
        this.clip = clip;
        head = clip.Open(from);
        seconds = from;
        left = right = sent = 0;
        isNew = true;
        isStanding = false;
        Held = Ending = Crowded = false;
        Leader = null;
        Fault = null;
    }

    /// <summary>Hands it to the sound thread.</summary>
    /// <param name="soft">Rises from silence: for what does not begin with its own first sample.</param>
    public void Start(bool soft)
    {
        pitch = Pitch;
        if (!soft)
            (left, right, sent) = Held ? (0, 0, 0) : (Left, Right, Echo);
        Volatile.Write(ref stage, (int)Stage.Running);
    }

    /// <summary>Fades out at once and ends; nobody owns it any more.</summary>
    public void End()
    {
        Owner = null;
        Ending = true;
    }

    /// <summary>Takes it back after its end.</summary>
    public void Release()
    {
        Owner = null;
        clip = null;
        Leader = null;
        Volatile.Write(ref stage, (int)Stage.Free);
    }

    /// <summary>Reads the wishes for the next piece. A leader comes first, so that both read at the same place.</summary>
    public void Aim(long piece, int frames)
    {
        if (lastPiece == piece)
            return;

        lastPiece = piece;
        if (Leader is { State: Stage.Running } leader && leader.clip != null)
        {
            leader.Aim(piece, frames);
            head = leader.head;
            pitch = leader.pitch;
            isStanding = leader.isStanding || !leader.clip.IsReady;
            return;
        }

        isStanding = (Held || Ending) && (isNew || (left == 0 && right == 0));
        float goal = Math.Clamp(Pitch, -3, 3);
        float next = pitch + (goal - pitch) * Share(frames);
        if (Math.Abs(goal - next) < 1e-5f)
            next = goal;

        double scale = clip!.Rate / (double)Mixer.Rate;
        head.Step = pitch * scale;
        head.Bend = (next - pitch) * scale / frames;
        pitch = next;
    }

    /// <summary>False for one that began while this piece was already being mixed.</summary>
    public bool HasAim(long piece) => lastPiece == piece;

    /// <summary>Adds the next piece to what is heard.</summary>
    /// <param name="heard">Left and right in turn.</param>
    /// <param name="echo">What goes into the surroundings, one channel.</param>
    public void Mix(Span<float> heard, Span<float> echo, Span<float> scratch)
    {
        int frames = heard.Length / 2;
        head.Loop = Loop;
        if (!clip!.IsReady)
        {
            if (Ending)
                Finish(false);
            return;
        }

        // At pitch 0 a clip stands still on one value, which would be heard as a knock at its begin and end.
        bool shallBeSilent = Held || Ending || Crowded || isStanding || Math.Abs(pitch) < 0.001f;
        if (isNew && shallBeSilent)
            left = right = sent = 0;
        float leftStep = Slope(left, Left, shallBeSilent, frames);
        float rightStep = Slope(right, Right, shallBeSilent, frames);
        float echoStep = Slope(sent, Echo, shallBeSilent, frames);
        isNew = false;

        if (left == 0 && right == 0 && leftStep == 0 && rightStep == 0)
        {
            Skip(frames);
            return;
        }

        int count = clip.Read(ref head, scratch[..(2 * frames)]);
        for (int i = 0; i < count; i++)
        {
            float first = scratch[2 * i];
            float second = scratch[2 * i + 1];
            heard[2 * i] += first * (left += leftStep);
            heard[2 * i + 1] += second * (right += rightStep);
            echo[i] += (first + second) * (sent += echoStep);
        }

        left = Arrived(left, shallBeSilent ? 0 : Left);
        right = Arrived(right, shallBeSilent ? 0 : Right);
        sent = Arrived(sent, shallBeSilent ? 0 : Echo);
        Finish(count == frames);
    }

    /// <summary>Moves on unheard, all changes done at once.</summary>
    public void Pass(int frames)
    {
        bool isSilent = Held || Ending;
        (left, right, sent) = isSilent ? (0, 0, 0) : (Left, Right, Echo);
        isNew = false;
        head.Loop = Loop;
        isStanding |= isSilent;
        Skip(frames);
    }

    public void Fail(Exception error)
    {
        Fault = error;
        Volatile.Write(ref stage, (int)Stage.Over);
    }

    private void Skip(int frames)
    {
        if (Ending)
            Finish(false);
        else if (!Held && !isStanding)
            Finish(clip!.Skip(ref head, frames));
    }

    private void Finish(bool goesOn)
    {
        Volatile.Write(ref seconds, head.Position / clip!.Rate);
        if (!goesOn)
            Volatile.Write(ref stage, (int)Stage.Over);
    }

    /// <summary>Change of a volume for each frame of this piece.</summary>
    private static float Slope(float value, float goal, bool silent, int frames)
    {
        float most = frames / shortestFade;
        return silent ? Math.Max(-value, -most) / frames : Math.Clamp((goal - value) * Share(frames), -most, most) / frames;
    }

    /// <summary>Wishes come some 60 times a second: gliding over 10 ms hides the steps between them.</summary>
    private static float Share(int frames) => Math.Min(1, frames / (Mixer.Rate * 0.01f));

    private static float Arrived(float value, float goal) => Math.Abs(value - goal) < 1e-5f ? goal : value;
}
