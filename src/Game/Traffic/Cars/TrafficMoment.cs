using System.Runtime.CompilerServices;
using GameStateRecording;
using Kerbline.Engine.Physics;
using VirovovIror.Gameplay;
using VirovovIror.Multiplayer;
using VirovovIror.Vehicles;

namespace VirovovIror.Traffic;

/// <summary>What all traffic cars want to know in a frame, looked up once for all of them.</summary>
internal sealed class TrafficMoment
{
    private static readonly PerRun<TrafficMoment> latest = new(() => new());
    private readonly ConditionalWeakTable<Vehicle, TrafficMoment> others = [];
    private Bounds? size;
    private (Vector3 Place, double Since) rest;
    private readonly List<TrafficMoment> players = [];
    private VehicleOutline[] outlines = new VehicleOutline[1];
    private int outlineCount;
    private VehicleOutline[] soon = new VehicleOutline[soonSteps];
    private long frame = -1;

    public static TrafficMoment Now
    {
        get
        {
            var moment = latest.Value;
            if (moment.frame != Clock.FrameCount)
                moment.Refresh();

            return moment;
        }
    }

    /// <summary>A level is played and time runs forwards. Else all cars stand.</summary>
    public bool Runs { get; private set; }

    /// <summary>Seconds of level time; it may jump back.</summary>
    public float Time { get; private set; }

    public bool IsMatch { get; private set; }

    /// <summary>Null while there is none.</summary>
    public Vehicle? Player { get; private set; }

    /// <summary>Null, too, while he is clear as glass: cars drive through him.</summary>
    public Body? PlayerBody { get; private set; }

    public Vector3 PlayerPlace { get; private set; }

    public Vector3 PlayerForward { get; private set; }

    public Vector3 PlayerVelocity { get; private set; }

    /// <summary>All whom somebody can meet: this, and the same for each other player of a match. Not who is clear as glass.</summary>
    public IReadOnlyList<TrafficMoment> Players => players;

    /// <summary>He stands there for longer than any light is red.</summary>
    public bool IsPlayerParked => TrafficManager.Instance is { } timing && Clock.Now - rest.Since > 2 * timing.TotalLightsTimeCycle;

    /// <summary>His reversing lamps are lit.</summary>
    public bool PlayerBacks => Player is Car { Drivetrain.IsInReverse: true };

    public bool PlayerHoots => Player is Car { SoundController.CarHornSource.IsPlaying: true };

    /// <summary>His vehicle and its trailers on the ground.</summary>
    public ReadOnlySpan<VehicleOutline> PlayerOutlines => outlines.AsSpan(0, outlineCount);

    /// <summary>Where his vehicle will be after 1, 2, 3 ... such steps, when he drives and steers on as he does now.</summary>
    public ReadOnlySpan<VehicleOutline> PlayerSoon => SoonOf(0);

    /// <summary>The same for each of the outlines: trailers come behind the vehicle.</summary>
    public ReadOnlySpan<VehicleOutline> SoonOf(int outline) => soon.AsSpan(outline * soonSteps, soonSteps);

    /// <summary>Seconds.</summary>
    public const float SoonStep = 0.5f;

    private const int soonSteps = 6;

    /// <summary>Metres within which he has not moved on.</summary>
    private const float samePlace = 1;

    /// <summary>The same with another player in place of the own one: in a match cars treat whoever stands before them alike.</summary>
    public TrafficMoment With(Vehicle player)
    {
        if (player == Player)
            return this;

        var his = others.GetOrCreateValue(player);
        if (his.frame == frame)
            return his;

        (his.frame, his.Runs, his.Time, his.IsMatch, his.outlineCount) = (frame, Runs, Time, IsMatch, 0);
        his.Watch(player);
        his.Take(player.Rigidbody, his.size ??= Util.CalculateObjectBounds(player.Object, player.Transform.Position, player.Transform.Rotation), Vector3.Zero);
        return his;
    }

    /// <summary>His vehicle is the next thing that the car has before it.</summary>
    public bool IsBefore(TrafficCarBehaviour car) => car.ObstacleDetected && PlayerBody != null && car.ObstacleRigidbody == PlayerBody;

    /// <summary>His vehicle, or one of its trailers.</summary>
    public bool IsPlayer(Body body)
    {
        if (body == PlayerBody)
            return true;

        foreach (var trailer in GameManager.Instance?.Trailers ?? [])
        {
            if (trailer.Alive()?.Rigidbody == body)
                return true;
        }

        return false;
    }

    private void Refresh()
    {
        frame = Clock.FrameCount;
        var level = GameManager.Instance;
        Runs = level is { IsGameStarted: true } or { GameState: GameState.EndGameAnimation } &&
            GameStateRecorder.Instance is { IsRewinding: false };
        Time = level?.ElapsedTime ?? 0;
        IsMatch = level != null && GameplaySettings.GameplayType.Value == GameplayType.AsyncMultiplayer;
        outlineCount = 0;
        Watch(level?.Vehicle.Alive());
        if (PlayerBody != null)
            TakeOutlines(level!);

        players.Clear();
        if (PlayerBody != null)
            players.Add(this);

        for (int i = 0; IsMatch && i < MultiplayerModule.cars.Count; i++)
        {
            if (MultiplayerModule.cars[i].Alive()?.Object.Get<Vehicle>() is { } other && other != Player && With(other) is { PlayerBody: not null } his)
                players.Add(his);
        }
    }

    private void Watch(Vehicle? player)
    {
        (Player, PlayerBody) = (player, player?.Rigidbody is { Touches: true } solid ? solid : null);
        if (PlayerBody == null)
            return;

        (PlayerPlace, PlayerVelocity) = (PlayerBody.Position, PlayerBody.Velocity);
        PlayerForward = Vector3.Transform(Vector3.UnitZ, PlayerBody.Rotation);
        if (Vector3.Distance(PlayerPlace, rest.Place) > samePlace)
            rest = (PlayerPlace, Clock.Now);
    }

    private void TakeOutlines(GameManager level)
    {
        var size = level.VehicleSize;
        int trailers = Math.Min(level.Trailers?.Length ?? 0, size.trailersBounds.Length);
        if (outlines.Length <= trailers)
            (outlines, soon) = (new VehicleOutline[trailers + 1], new VehicleOutline[(trailers + 1) * soonSteps]);

        Take(PlayerBody!, size.cabBounds, size.cabPosition);
        for (int i = 0; i < trailers; i++)
        {
            if (level.Trailers![i].Alive() is { } trailer)
                Take(trailer.Rigidbody, size.trailersBounds[i], size.trailersPositions[i]);
        }
    }

    private void Foresee(Body body, int outline)
    {
        var (place, turned) = (outlines[outline], body.AngularVelocity.Y * SoonStep);
        var move = new Vector2(body.Velocity.X, body.Velocity.Z) * SoonStep;
        var (sine, cosine) = MathF.SinCos(turned);
        for (int i = 0; i < soonSteps; i++)
        {
            place = place with { Middle = place.Middle + move, Ahead = Turn(place.Ahead) };
            move = Turn(move);
            soon[outline * soonSteps + i] = place;
        }

        Vector2 Turn(Vector2 way) => new(way.X * cosine + way.Y * sine, way.Y * cosine - way.X * sine);
    }

    private void Take(Body body, in Bounds box, Vector3 origin)
    {
        var middle = body.Position + Vector3.Transform(box.Centre - origin, body.Rotation);
        var ahead = Vector3.Transform(Vector3.UnitZ, body.Rotation);
        outlines[outlineCount] = new VehicleOutline(new Vector2(middle.X, middle.Z),
            Vector2.Normalize(new Vector2(ahead.X, ahead.Z) + new Vector2(0, 1e-6f)), box.Size.Z, box.Size.X);
        Foresee(body, outlineCount++);
    }
}
