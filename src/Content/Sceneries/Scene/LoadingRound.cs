namespace Kerbline.Content.Sceneries.Scene;

/// <summary>
/// The way of a fork-lift that carries two pallets to and fro between two places, over and over. It knows where everything is at any
/// moment. The first place is the origin, the second lies ahead.
/// </summary>
internal sealed class LoadingRound
{
    public const int Loads = 2;

    /// <summary>Metres from the fork-lift to what lies on its forks.</summary>
    private const float Reach = 1.75f;

    private const float Speed = 2.1f, LiftTime = 1.3f, High = 0.32f, Aside = 1.5f; // m/s, seconds, metres

    private readonly List<Stage> stages = [];
    private readonly Pose[] begin;

    /// <param name="length">Metres between the two places.</param>
    public LoadingRound(float length)
    {
        Pose here = new(new(-Aside, 0), new(0, -1)), hereToo = here with { At = new(Aside, 0) }, there = new(new(-Aside, length), new(0, 1)),
            thereToo = there with { At = new(Aside, length) };
        begin = [here, thereToo];
        Carry(0, here, there);
        Shift(there, thereToo);
        Carry(1, thereToo, hereToo);
        Cross(hereToo, there, load: -1);
        Carry(0, there, here);
        Shift(here, hereToo);
        Carry(1, hereToo, thereToo);
        Cross(thereToo, here, load: -1);
        Length = stages.Sum(stage => stage.Seconds);
    }

    /// <summary>Seconds until all begins anew.</summary>
    public float Length { get; }

    /// <param name="time">Seconds, as many as you like.</param>
    /// <param name="loads">Gets the place of each pallet.</param>
    public (Pose Lift, float Forks) At(float time, Span<Pose> loads)
    {
        begin.CopyTo(loads);
        time %= Length;
        for (int i = 0; ; i++)
        {
            var stage = stages[i];
            if (time > stage.Seconds && i + 1 < stages.Count)
            {
                time -= stage.Seconds;
                if (stage.Load >= 0)
                    loads[stage.Load] = OnForks(stage.At(1));
                continue;
            }

            float share = Math.Clamp(time / stage.Seconds, 0, 1);
            var lift = stage.At(share);
            float forks = stage.Low + (stage.High - stage.Low) * share;
            if (stage.Load >= 0)
                loads[stage.Load] = OnForks(lift) with { Height = forks };
            return (lift, forks);
        }
    }

    private static Pose OnForks(Pose lift) => lift with { At = lift.At + lift.Ahead * Reach };

    private static Pose Before(Pose load) => load with { At = load.At - load.Ahead * Reach };

    private void Carry(int load, Pose from, Pose to)
    {
        stages.Add(new Stage(Before(from), Before(from), 1, LiftTime, load, 0, High));
        Cross(from, to, load);
        stages.Add(new Stage(Before(to), Before(to), 1, LiftTime, load, High, 0));
    }

    /// <summary>Backwards round a corner, then forwards to the other place.</summary>
    private void Cross(Pose from, Pose to, int load)
    {
        const float back = 3.4f, corner = 2.6f;
        Pose start = Before(from), end = Before(to);
        float outwards = MathF.Sign(from.At.X);
        var turn = new Pose(start.At - start.Ahead * back + new Vector2(outwards * corner, 0), new(-outwards, 0));
        float height = load < 0 ? 0 : High;
        Drive(start, turn, -1, load, height);
        Drive(turn, end, 1, load, height);
    }

    /// <summary>Backwards, then forwards to the pallet beside it.</summary>
    private void Shift(Pose from, Pose to)
    {
        const float back = 4.6f;
        Pose start = Before(from), end = Before(to), between = start with { At = (start.At + end.At) / 2 - start.Ahead * back };
        Drive(start, between, -1, load: -1, height: 0);
        Drive(between, end, 1, load: -1, height: 0);
    }

    private void Drive(Pose from, Pose to, float way, int load, float height) =>
        stages.Add(new Stage(from, to, way, 1.1f * Vector2.Distance(from.At, to.At) / Speed + 0.9f, load, height, height));

    /// <param name="Ahead">Unit vector.</param>
    public readonly record struct Pose(Vector2 At, Vector2 Ahead, float Height = 0);

    /// <param name="Way">1 forwards, -1 backwards.</param>
    /// <param name="Load">Which pallet lies on the forks; -1: none.</param>
    /// <param name="Low">Height of the forks at its beginning, then at its end.</param>
    private sealed record Stage(Pose From, Pose To, float Way, float Seconds, int Load, float Low, float High)
    {
        /// <summary>Along a bend that leaves and arrives straight; slow at both ends.</summary>
        public Pose At(float share)
        {
            float distance = Vector2.Distance(From.At, To.At);
            if (distance < 0.01f)
                return From;

            float u = share * share * (3 - 2 * share), v = 1 - u;
            Vector2 a = From.At, d = To.At, b = a + From.Ahead * (Way * distance * 0.42f), c = d - To.Ahead * (Way * distance * 0.42f);
            var at = v * v * v * a + 3 * v * v * u * b + 3 * v * u * u * c + u * u * u * d;
            var along = v * v * (b - a) + 2 * v * u * (c - b) + u * u * (d - c);
            return new Pose(at, Vector2.Normalize(along) * Way);
        }
    }
}
