using System.Runtime.CompilerServices;
using VirovovIror.Gameplay;
using VirovovIror.Vehicles;

namespace TarvoGhost;

/// <summary>
/// Remembers how the player's vehicle is driven, ten times a second. What is taken back by a rewind is forgotten. Sits on the
/// vehicle and goes with it.
/// </summary>
public class GhostRecorder : Behaviour
{
    public enum State
    {
        idle = 0,
        record = 1,

        /// <summary>It has been saved.</summary>
        end_record = 2,
    }

    private const float interval = 0.1f;
    private const int mostParts = 4;

    private readonly List<Moment> moments = new(600);
    private readonly Transform?[] parts = new Transform?[mostParts];
    private int partCount;
    private double nextUpdateTime;

    public State state { get; private set; }

    public void Record() => state = State.record;

    /// <summary>Goes on with what there is when it is asked to record again.</summary>
    public void Cancel()
    {
        if (state == State.record)
            state = State.idle;
    }

    /// <summary>
    /// Into the file of this mission, with the time that was scored; a lost drive has none. Once for each vehicle, and only while it records.
    /// </summary>
    public void Save()
    {
        if (state != State.record)
            return;

        state = State.end_record;
        TakeSample();
        if (moments.Count > 0 && GameManager.Instance is { Score: { } run } level)
            GhostManager.Instance?.Save(TableOf(level.GameResult == GameResult.Finished ? run.ScoredTime : 0));
    }

    /// <summary>What there is so far, with the penalties in its time.</summary>
    public GhostRecordsTable GetGhostSavedData() =>
        TableOf(GameManager.Instance is { } level ? level.ElapsedTime + level.PenaltyTime : 0);

    protected override void Created()
    {
        var wheels = Object.Get<Axles>()?.allWheels ?? [];
        Add(wheels.ElementAtOrDefault(0)?.model?.Transform);
        Add((wheels.ElementAtOrDefault(2) ?? wheels.LastOrDefault())?.model?.Transform);
        foreach (var trailer in GameManager.Instance?.Trailers ?? [])
            Add(trailer.Transform);
    }

    protected override void LateFrame()
    {
        if (Clock.Now <= nextUpdateTime)
            return;

        nextUpdateTime = Clock.Now + interval;
        if (state == State.record && GameManager.Instance is { IsGameStarted: true })
            TakeSample();
    }

    private void Add(Transform? part)
    {
        if (partCount < parts.Length)
            parts[partCount++] = part;
    }

    /// <summary>Times only rise: after a rewind the new drive takes the place of the old one.</summary>
    private void TakeSample()
    {
        float time = GameManager.Instance?.ElapsedTime ?? 0;
        while (moments.Count > 0 && moments[^1].Time >= time)
            moments.RemoveAt(moments.Count - 1);

        var now = new Moment { Place = Transform.Position, Turn = Transform.Rotation, Time = time };
        var back = Quaternion.Inverse(now.Turn);
        for (int i = 0; i < partCount; i++)
            now.Parts[i] = parts[i].Alive() is { } part ? Quaternion.Normalize(back * part.Rotation) : Quaternion.Identity;

        // Few moments tell how somebody drives straight on, or stands.
        if (moments.Count > 1 && moments[^1].LiesBetween(moments[^2], now))
            moments.RemoveAt(moments.Count - 1);

        if (moments.Count < GhostRecordsTable.Longest)
            moments.Add(now);
    }

    private GhostRecordsTable TableOf(float time) => new(moments.Count, [.. moments.Select(moment =>
        new GhostRecord(moment.Place, moment.Turn, ((ReadOnlySpan<Quaternion>)moment.Parts)[..partCount], moment.Time))], time);

    private struct Moment
    {
        public Vector3 Place;
        public Quaternion Turn;
        public Turns Parts;
        public float Time;

        public readonly bool LiesBetween(in Moment before, in Moment after)
        {
            const float longest = 0.55f, near = 0.02f, alike = 0.99999f; // seconds, metres, about half a degree
            float length = after.Time - before.Time, share = (Time - before.Time) / length;
            return (length < longest || Vector3.DistanceSquared(before.Place, after.Place) < near * near) &&
                Vector3.DistanceSquared(Place, Vector3.Lerp(before.Place, after.Place, share)) < near * near &&
                MathF.Abs(Quaternion.Dot(Turn, Quaternion.Slerp(before.Turn, after.Turn, share))) > alike;
        }
    }

    [InlineArray(mostParts)]
    private struct Turns
    {
        private Quaternion first;
    }
}
