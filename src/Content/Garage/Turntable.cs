using NewGarage;

namespace Kerbline.Content.Garage;

/// <summary>
/// Turns the vehicle of one garage slowly before the player's eyes. Long ones only sway, so that they stay large in the picture. He can
/// turn it himself; a while after that it goes on.
/// </summary>
internal sealed class Turntable : Behaviour
{
    private const float turnSpeed = 7; // degrees a second
    private const float swayAngle = 13, swayTime = 26;
    private const float longVehicle = 7; // metres
    private const float rest = 6; // seconds after the player's last turn
    private const float slowing = 0.35f;

    private float push; // degrees a second
    private float resting;
    private double moved;

    public GarageVehiclesList garage = null!;

    /// <summary>Degrees in which vehicles look their best.</summary>
    public float bestAngle = 145;

    public GarageFigure? Figure => garage.CurrentGarageVehicle.modelReference.Alive()?.Get<GarageFigure>();

    /// <summary>By the player, in degrees.</summary>
    public void Turn(float angle, float seconds)
    {
        resting = rest;
        push = seconds > 0 ? angle / seconds : 0;
        Transform.LocalAngles += new Vector3(0, angle, 0);
    }

    protected override void Created() => Transform.LocalAngles = new Vector3(0, bestAngle, 0);

    protected override void Frame()
    {
        float seconds = Clock.RealDelta;
        float angle = Transform.LocalAngles.Y;
        if (resting > 0)
        {
            resting -= seconds;
            push *= MathF.Pow(0.5f, seconds / slowing * 2);
            Transform.LocalAngles = new Vector3(0, angle + push * seconds, 0);
            return;
        }

        moved += seconds;
        bool isLong = Figure?.Size.Size.Z > longVehicle;
        float goal = bestAngle + (isLong ? 8 : 0) + swayAngle * MathF.Sin((float)(moved / swayTime * Math.Tau));
        angle = isLong ? angle + Math.Clamp(Maths.WrapAngle(goal - angle), -turnSpeed * 2 * seconds, turnSpeed * 2 * seconds)
            : angle + turnSpeed * seconds;
        Transform.LocalAngles = new Vector3(0, angle, 0);
    }
}
