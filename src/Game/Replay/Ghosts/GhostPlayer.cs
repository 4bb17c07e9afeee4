using GameStateRecording;
using VirovovIror.Gameplay;

namespace TarvoGhost;

/// <summary>
/// A vehicle that drives as it was recorded, in step with the time of the present drive: a rewind takes it back, too. Touches
/// nobody. At the end it stands where the recorded one stood.
/// </summary>
public class GhostPlayer : Behaviour
{
    public enum State
    {
        idle = 0,
        play = 1,
        finish = 2,
    }

    /// <summary>Metres between two moments that nobody drives: the vehicle was put elsewhere.</summary>
    private const float jump = 15;

    /// <summary>Wheels turn over the way that it goes. Hubs that stand as high as their wheels are big; the front ones first.</summary>
    public List<Transform> wheelsTrans = [];

    /// <summary>Couplings round which the trailers turn, each below the one before it.</summary>
    public List<Transform> trailersTrans = [];

    /// <summary>Seconds by which it comes later: a drive that still goes on elsewhere is known only up to a few seconds ago.</summary>
    public float delay;

    private GhostRecord[] records = [];
    private float wholeTime, rolled;
    private bool knowsTimes;
    private int ghostDataIndex;

    /// <summary>What it plays.</summary>
    public GhostRecordsTable? loadedGhostData { get; private set; }

    public State state { get; private set; }

    public event Action? PlaybackStarted;

    /// <summary>The drive has come to its end. Again when that part was wound back and has passed anew.</summary>
    public event Action? PlaybackEnded;

    /// <summary>Stands where the drive begins.</summary>
    public void LoadGhostData(GhostRecordsTable? table)
    {
        if (table == null)
            return;

        loadedGhostData = table;
        (records, wholeTime, ghostDataIndex) = (table.Data[..table.Count], table.Time, 0);
        knowsTimes = Array.Exists(records, record => record.FrameTime > 0);
        if (records.Length > 0)
            Show(records[0], records[0], 0);
    }

    /// <summary>The same drive, of which more is known by now.</summary>
    public void Continue(GhostRecordsTable table)
    {
        loadedGhostData = table;
        (records, wholeTime, ghostDataIndex) = (table.Data[..table.Count], table.Time, Math.Clamp(ghostDataIndex, 0, table.Count - 1));
        knowsTimes = true;
    }

    /// <summary>Does nothing without a recorded drive.</summary>
    public void Play()
    {
        if (records.Length == 0)
            return;

        state = State.play;
        PlaybackStarted?.Invoke();
    }

    /// <summary>Stands where the drive begins, until it is played anew.</summary>
    public void WaitAgain()
    {
        state = State.idle;
        LoadGhostData(loadedGhostData);
    }

    protected override void Frame()
    {
        if (state == State.idle || GameManager.Instance is not { } level)
            return;

        float time = MathF.Max(0, level.ElapsedTime - delay);
        var record = records[Find(time)];
        var next = records[Math.Min(ghostDataIndex + 1, records.Length - 1)];
        float length = TimeOf(ghostDataIndex + 1) - TimeOf(ghostDataIndex);
        Show(record, next, length > 0 ? Math.Clamp((time - TimeOf(ghostDataIndex)) / length, 0, 1) : 0);

        bool isOver = time >= TimeOf(records.Length - 1);
        if (!isOver)
            state = State.play;
        else if (state == State.play && GameStateRecorder.Instance is not { IsRewinding: true })
            End();
    }

    private void End()
    {
        state = State.finish;
        PlaybackEnded?.Invoke();
    }

    /// <summary>The last moment at or before that time; it is near the one shown before.</summary>
    private int Find(float time)
    {
        while (ghostDataIndex > 0 && TimeOf(ghostDataIndex) > time)
            ghostDataIndex--;

        while (ghostDataIndex + 1 < records.Length && TimeOf(ghostDataIndex + 1) <= time)
            ghostDataIndex++;

        return ghostDataIndex;
    }

    private float TimeOf(int index) => knowsTimes && index < records.Length ? records[index].FrameTime
        : wholeTime * index / records.Length;

    private void Show(GhostRecord from, GhostRecord to, float share)
    {
        if (Vector3.DistanceSquared(from.Position, to.Position) > jump * jump)
            to = from;

        var place = Vector3.Lerp(from.Position, to.Position, share);
        var moved = place - Transform.Position;
        Transform.Place(place, Quaternion.Slerp(Quaternion.Normalize(from.Rotation), Quaternion.Normalize(to.Rotation), share));
        Roll(moved.LengthSquared() < jump * jump ? Vector3.Dot(moved, Transform.Forward) : 0,
            Maths.Lerp(SteeringOf(from.Part(0)), SteeringOf(to.Part(0)), share));
        for (int i = 0; i < trailersTrans.Count; i++)
        {
            if (from.HasPart(2 + i) && to.HasPart(2 + i))
                trailersTrans[i].Rotation = Transform.Rotation * Quaternion.Slerp(from.Part(2 + i), to.Part(2 + i), share);
        }
    }

    /// <summary>Wheels turn faster than they are recorded: only their steering can be blended.</summary>
    private void Roll(float metres, float steering)
    {
        const int steered = 2;
        rolled = (rolled + metres) % 1000;
        for (int i = 0; i < wheelsTrans.Count; i++)
        {
            float radius = MathF.Max(wheelsTrans[i].LocalPosition.Y, 0.2f);
            wheelsTrans[i].LocalRotation = Maths.FromAngles(new(rolled / radius * 180 / MathF.PI, i < steered ? steering : 0, 0));
        }
    }

    /// <summary>Degrees by which a wheel's axle is turned.</summary>
    private static float SteeringOf(Quaternion wheel)
    {
        var axle = Vector3.Transform(Vector3.UnitX, wheel);
        return MathF.Atan2(-axle.Z, axle.X) * 180 / MathF.PI;
    }
}
