using GameStateRecording;
using VirovovIror.Gameplay;
using VirovovIror.Vehicles;

namespace VirovovIror.Traffic.Signs;

/// <summary>
/// A sign that watches the player. It looks the way of those it is for; two volumes below it tell when he comes near and when he
/// passes its line.
/// </summary>
public class Sign : Behaviour
{
    /// <summary>Cosine from which on somebody drives towards the sign's own direction.</summary>
    private const float oncoming = -0.7f;

    private GameManager? level;

    public SignState state;

    /// <summary>What it knows of the player, for when time is wound back. From Created on.</summary>
    protected SettingsRecorder Memory { get; private set; } = null!;

    public virtual void Restart() => state = SignState.PlayerOutsideZone;

    public virtual void OnStartLineEnter()
    {
        if (GameManager.Instance?.Vehicle.Alive() is { } car && Vector3.Dot(WayOf(car), Transform.Forward) > oncoming)
            state = SignState.PlayerInZone;
    }

    public virtual void OnStartLineExit() => state = SignState.PlayerOutsideZone;

    public virtual void OnEndLineEnter() => state = SignState.PlayerOutsideZone;

    public virtual void OnEndLineExit() => state = SignState.PlayerOutsideZone;

    /// <summary>Overrides call the base, as they do in <see cref="Destroyed"/>.</summary>
    protected override void Created()
    {
        level = GameManager.Instance;
        level?.VehicleLoaded += Restart;
        Memory = Object.Add<SettingsRecorder>();
        Memory.Remember(() => state, known => state = known);
    }

    protected override void Destroyed() => level.Alive()?.VehicleLoaded -= Restart;

    /// <summary>Whoever rolls back over the line comes from behind the sign, wherever his car looks.</summary>
    private static Vector3 WayOf(Vehicle car)
    {
        bool isReversing = Vector3.Dot(car.Rigidbody.Velocity, car.Transform.Forward) < 0;
        return isReversing ? -car.Transform.Forward : car.Transform.Forward;
    }
}
