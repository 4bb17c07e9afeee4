namespace Kerbline.Engine.Physics;

/// <summary>
/// Works through all simple wheels of a run, right before the solver: first the springs, which tell how many wheels carry each
/// body, then the tyres.
/// </summary>
internal sealed class SimpleWheels
{
    /// <summary>Share of its slip that a tyre takes away in one step; with more it shivers.</summary>
    private const float grasp = 0.4f;

    /// <summary>How much harder than the spring it is when the wheel is fully pressed.</summary>
    private const float bumpStop = 10;

    /// <summary>m/s up to which a wheel also holds against the slope.</summary>
    private const float holdSpeed = 2;

    /// <summary>m/s below which a wheel stays on the same ground, and how much less often it then looks at it.</summary>
    private const float standing = 0.3f;
    private const int restsFor = 5;

    private readonly List<SimpleWheel> wheels = [];
    private readonly Dictionary<Body, int> carriers = [];

    public void Add(SimpleWheel wheel) => wheels.Add(wheel);

    public void Remove(SimpleWheel wheel) => wheels.Remove(wheel);

    public void Step(float time)
    {
        foreach (var wheel in wheels)
        {
            if (wheel.MotorTorque != 0)
                wheel.Body?.Wake();
        }

        carriers.Clear();
        foreach (var wheel in wheels)
        {
            var state = wheel.State;
            (state.LastPressed, state.LastSpin) = (state.Pressed, state.Spin);
            if (wheel.Body is not { Solid: { IsDynamic: true } solid } body)
                continue;

            if (body.IsAsleep)
                continue;

            solid.Rolls();
            PressSpring(wheel, body);
            if (state.IsGrounded)
                carriers[body] = carriers.GetValueOrDefault(body) + 1;
        }

        foreach (var wheel in wheels)
        {
            if (wheel.Body is not { Solid.IsDynamic: true } body)
                wheel.State.Turning = 0;
            else if (!body.IsAsleep)
                Turn(wheel, body, time);
        }
    }

    private static void PressSpring(SimpleWheel wheel, Body body)
    {
        var state = wheel.State;
        var up = wheel.Transform.Up;
        var hub = wheel.Transform.Position;

        // From above the hub: a hard landing may press the road higher than that.
        var from = hub + up * wheel.Radius;
        float reach = 2 * wheel.Radius + wheel.Travel;
        var hit = state.Contact;
        bool wasPutElsewhere = Vector3.DistanceSquared(from, hit.Point) > (reach + 1) * (reach + 1);
        if (--state.UntilLook > 0 && state.IsGrounded && hit.Collider.Body == null && !wasPutElsewhere)
        {
            FollowPlane(from, -up, ref hit);
            state.IsGrounded = hit.Distance < reach;
        }
        else
        {
            state.UntilLook = state.IsGrounded ? PauseOf(wheel, body) : FirstPauseOf(wheel, hub);
            var filter = new CastFilter(wheel.Ground) { Except = body, SmoothNormals = true };
            state.IsGrounded = Casts.Ray(from, -up, reach, filter, out hit);
        }

        if (!state.IsGrounded)
        {
            state.Pressed = state.Load = 0;
            return;
        }

        state.Contact = hit;
        float pressed = reach - hit.Distance;
        state.Pressed = MathF.Min(pressed, wheel.Travel);

        float closing = -Vector3.Dot(SlipOf(body, hit), up);
        float beyond = MathF.Max(pressed - wheel.Travel, 0);
        state.Load = MathF.Max((pressed + beyond * bumpStop) * wheel.Spring + closing * wheel.Damper, 0);
        var push = hit.Normal * state.Load;
        body.AddForceAt(push, hub, wake: false);
        hit.Body?.AddForceAt(-push, hit.Point, wake: false);
    }

    /// <summary>
    /// Wheels that begin together do not all look in the same step. Their places decide, not their numbers: what was made before must
    /// change nothing.
    /// </summary>
    private static int FirstPauseOf(SimpleWheel wheel, Vector3 hub) => 1 + (int)((MathF.Abs(hub.X) + MathF.Abs(hub.Z)) % wheel.LooksEvery);

    /// <summary>Steps until the wheel may have come to other ground.</summary>
    private static int PauseOf(SimpleWheel wheel, Body body) =>
        wheel.LooksEvery > 1 && body.Velocity.LengthSquared() < standing * standing ? wheel.LooksEvery * restsFor : wheel.LooksEvery;

    /// <summary>Where the wheel meets the plane that it stood on.</summary>
    private static void FollowPlane(Vector3 from, Vector3 down, ref Hit hit)
    {
        float slope = MathF.Min(Vector3.Dot(down, hit.Normal), -0.1f);
        float distance = Vector3.Dot(hit.Point - from, hit.Normal) / slope;
        hit = hit with { Point = from + down * distance, Distance = distance };
    }

    private void Turn(SimpleWheel wheel, Body body, float time)
    {
        var state = wheel.State;
        if (!state.IsGrounded)
        {
            // About as heavy as a real one, so that it runs up and down in about a second.
            float inertia = 2.5f * wheel.Radius;
            state.Turning += wheel.MotorTorque / inertia * time;
            state.Turning = Maths.MoveTowards(state.Turning, 0, wheel.BrakeTorque / inertia * time);
            Roll(state, time);
            return;
        }

        var hit = state.Contact;
        var steered = Vector3.Transform(Vector3.UnitZ, Maths.FromAngles(new(0, wheel.SteerAngle, 0)));
        var forward = wheel.Transform.DirectionToWorld(steered);
        var right = Maths.Normalized(Vector3.Cross(hit.Normal, forward));
        forward = Vector3.Cross(right, hit.Normal);

        var slip = SlipOf(body, hit);
        float speed = Vector3.Dot(slip, forward);
        float grip = body.Mass / carriers[body] / time * grasp;
        float across = -Vector3.Dot(slip, right) * grip;
        float along = -speed * grip;
        if (slip.LengthSquared() < holdSpeed * holdSpeed)
        {
            // Else a parked car would creep down the slope by what the springs give way in each step.
            var weight = Maths.Normalized(Simulation.Gravity) * (state.Load / MathF.Max(0.3f, hit.Normal.Y));
            across -= Vector3.Dot(weight, right);
            along -= Vector3.Dot(weight, forward);
        }

        float brake = wheel.BrakeTorque / wheel.Radius;
        along = Math.Clamp(along, -brake, brake) + wheel.MotorTorque / wheel.Radius;
        var most = wheel.Grip * state.Load;
        float use = new Vector2(along / MathF.Max(most.X, 1e-3f), across / MathF.Max(most.Y, 1e-3f)).Length();
        bool slides = use > 1;
        if (slides)
            (along, across) = (along / use, across / use);

        // A little above the ground: a body without a suspension of its own would lean too far.
        var push = forward * along + right * across;
        var place = hit.Point + wheel.Transform.Up * (wheel.Radius * 0.5f);
        body.AddForceAt(push, place, wake: wheel.MotorTorque != 0);
        hit.Body?.AddForceAt(-push, hit.Point, wake: false);

        bool isLocked = slides && brake > MathF.Abs(along) && wheel.MotorTorque == 0;
        state.Turning = isLocked ? 0 : speed / wheel.Radius;
        Roll(state, time);
    }

    private static void Roll(WheelState state, float time)
    {
        float spin = state.LastSpin + state.Turning * time;
        state.Spin = spin % (2 * MathF.PI);
        state.LastSpin += state.Spin - spin;
    }

    /// <summary>Of the wheel over the ground, which may move itself.</summary>
    private static Vector3 SlipOf(Body body, in Hit hit) =>
        body.VelocityAt(hit.Point) - (hit.Body?.VelocityAt(hit.Point) ?? Vector3.Zero);
}
