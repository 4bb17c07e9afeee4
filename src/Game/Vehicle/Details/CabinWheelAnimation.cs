using Kerbline.Engine.Animation;
using VirovovIror.Cameras;

namespace VirovovIror.Vehicles;

/// <summary>
/// A large steering wheel that goes from grip to grip: it never rests where no hands could hold it. Sits beside a player with the states
/// "Base.Idle", "Base.Left" and "Base.Right".
/// </summary>
public class CabinWheelAnimation : Behaviour
{
    public const string Idle = "Base.Idle", Left = "Base.Left", Right = "Base.Right", ToLeft = "Left", ToRight = "Right", Speed = "Speed";

    /// <summary>Share of the motion before its goal in which it slows down.</summary>
    private const float slowFrom = 0.1f;

    /// <summary>How much nearer another grip has to be than the present one.</summary>
    private const float patience = 0.05f;

    private static readonly int idle = StatePlayer.IdOf(Idle), left = StatePlayer.IdOf(Left), right = StatePlayer.IdOf(Right);
    private static readonly int toLeft = StatePlayer.IdOf(ToLeft), toRight = StatePlayer.IdOf(ToRight), speedName = StatePlayer.IdOf(Speed);

    private readonly float[] buffer = new float[4];
    private CarController? controller;
    private StatePlayer? player;
    private int bufferIndex;
    private float speed, speedVelocity, lastValidTarget;

    /// <summary>For wheels whose axis points the other way.</summary>
    public bool inverse;

    /// <summary>Also while one looks from outside.</summary>
    public bool visibleInOuterCamera;

    /// <summary>Seconds in which it begins to come back.</summary>
    public float backSmooth = 0.1f;

    // Motions a second, there and back.
    public float forwardSpeed = 0.4f;
    public float backSpeed = -1.8f;

    /// <summary>Shares of full lock at which hands can hold it.</summary>
    public (float From, float To)[] validAnimationSteps = [(-1, -0.52f), (-0.33f, 0.29f), (0.48f, 1)];

    protected override void Started() => (controller, player) = (Object.GetInParents<CarController>(), Object.Get<StatePlayer>());

    protected override void Frame()
    {
        if (controller.Alive() is not { } driver || player is not { IsReady: true } wheel
            || !visibleInOuterCamera && CameraSettingsManager.Instance.CurrentCamType != CameraType.Cabin)
            return;

        float steering = driver.steering * (inverse ? 1 : -1);
        int state = wheel.State;
        float place = wheel.StateTime;
        wheel.Set(toLeft, steering < 0 ? state != right || place <= 0 : state == left && place > 0);
        wheel.Set(toRight, steering > 0 ? state != left || place <= 0 : state == right && place > 0);

        if (state == left && steering < 0 || state == right && steering > 0)
        {
            TurnIn(steering, place);
        }
        else if (state == left || state == right)
        {
            if (place > 1)
                wheel.Play(state, 1);

            speed = Maths.Follow(MathF.Min(speed, 0), backSpeed, ref speedVelocity, backSmooth, Clock.Delta);
        }
        else
        {
            speed = speedVelocity = 0;
        }

        wheel.Set(speedName, speed);
    }

    private void TurnIn(float steering, float place)
    {
        buffer[bufferIndex] = steering;
        bufferIndex = (bufferIndex + 1) % buffer.Length;
        float sum = 0;
        foreach (float value in buffer)
            sum += value;

        float way = FindGrip(MathF.Abs(sum / buffer.Length)) - place;
        speed = (way > 0 ? forwardSpeed : -backSpeed) * Math.Clamp(way / slowFrom, -1, 1);
    }

    /// <summary>The place itself where hands can hold the wheel; else the nearest one where they can.</summary>
    private float FindGrip(float wanted)
    {
        float nearest = MathF.Abs(wanted - lastValidTarget) - patience;
        float found = lastValidTarget;
        foreach (var (from, to) in validAnimationSteps)
        {
            if (wanted > from && wanted < to)
                return lastValidTarget = wanted;

            foreach (float end in (ReadOnlySpan<float>)[from, to])
            {
                if (MathF.Abs(wanted - end) < nearest)
                    (nearest, found) = (MathF.Abs(wanted - end), end);
            }
        }

        return lastValidTarget = found;
    }
}
