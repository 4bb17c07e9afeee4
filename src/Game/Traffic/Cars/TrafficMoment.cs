using GameStateRecording;
using Kerbline.Engine.Physics;
using VirovovIror.Gameplay;
using VirovovIror.Vehicles;

namespace VirovovIror.Traffic;

/// <summary>What all traffic cars want to know in a frame, looked up once for all of them.</summary>
internal sealed class TrafficMoment
{
    private static readonly PerRun<TrafficMoment> latest = new(() => new());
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

    public Body? PlayerBody { get; private set; }

    public Vector3 PlayerPlace { get; private set; }

    public Vector3 PlayerForward { get; private set; }

    public Vector3 PlayerVelocity { get; private set; }

    private void Refresh()
    {
        frame = Clock.FrameCount;
        var level = GameManager.Instance;
        Runs = level is { IsGameStarted: true } or { GameState: GameState.EndGameAnimation } &&
            GameStateRecorder.Instance is { IsRewinding: false };
        Time = level?.ElapsedTime ?? 0;
        IsMatch = level != null && GameplaySettings.GameplayType.Value == GameplayType.AsyncMultiplayer;
        Player = level?.Vehicle.Alive();
        PlayerBody = Player?.Rigidbody;
        if (PlayerBody == null)
            return;

        (PlayerPlace, PlayerVelocity) = (PlayerBody.Position, PlayerBody.Velocity);
        PlayerForward = Vector3.Transform(Vector3.UnitZ, PlayerBody.Rotation);
    }
}
