using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Showroom;

/// <summary>A simple camera behind a vehicle.</summary>
internal sealed class ChaseEye : Behaviour
{
    private const float Lag = 0.25f; // seconds

    public SceneObject? target;

    /// <summary>Metres.</summary>
    public float distance = 8;
    public float height = 2.6f;

    private float heading;
    private float turning;

    protected override void Created() => Object.GetOrAdd<Camera>();

    protected override void Started() => heading = target.Alive()?.Transform.Angles.Y ?? 0;

    protected override void LateFrame()
    {
        if (target.Alive() is not { } followed)
            return;

        var place = followed.Transform.Position;
        heading = Maths.FollowAngle(heading, followed.Transform.Angles.Y, ref turning, Lag, Clock.RealDelta);
        var back = Vector3.Transform(-Vector3.UnitZ, Maths.FromAngles(new Vector3(0, heading, 0)));
        Transform.Position = place + back * distance + new Vector3(0, height, 0);
        Transform.LookAt(place + new Vector3(0, 1, 0));
    }
}
