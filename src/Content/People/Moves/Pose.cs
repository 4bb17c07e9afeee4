namespace Kerbline.Content.People.Moves;

/// <summary>How somebody holds himself. All zero he stands at attention. Degrees; turns about x, y, z.</summary>
internal record struct Pose
{
    /// <summary>Metres to the right that the hips lie beside the middle.</summary>
    public float Sway { get; set; }

    /// <summary>About the middle of the hips: leans forward, turns right, tips left.</summary>
    public Vector3 Hips { get; set; }

    /// <summary>About the waist, on top of the hips.</summary>
    public Vector3 Trunk { get; set; }

    public Vector3 Head { get; set; }

    public Arm Left { get; set; }

    public Arm Right { get; set; }

    public Leg LeftLeg { get; set; }

    public Leg RightLeg { get; set; }

    public static Pose Mix(in Pose from, in Pose to, float share) => new()
    {
        Sway = from.Sway + (to.Sway - from.Sway) * share,
        Hips = Vector3.Lerp(from.Hips, to.Hips, share),
        Trunk = Vector3.Lerp(from.Trunk, to.Trunk, share),
        Head = Vector3.Lerp(from.Head, to.Head, share),
        Left = Arm.Mix(from.Left, to.Left, share),
        Right = Arm.Mix(from.Right, to.Right, share),
        LeftLeg = Leg.Mix(from.LeftLeg, to.LeftLeg, share),
        RightLeg = Leg.Mix(from.RightLeg, to.RightLeg, share),
    };
}

/// <param name="Forward">The upper arm swings to the front.</param>
/// <param name="Out">It is lifted to the side.</param>
/// <param name="Twist">It turns about itself, so that the bent forearm comes before the body.</param>
/// <param name="Elbow">Bent by so much.</param>
internal readonly record struct Arm(float Forward, float Out, float Twist, float Elbow)
{
    public static Arm Mix(Arm from, Arm to, float share) => new(
        from.Forward + (to.Forward - from.Forward) * share, from.Out + (to.Out - from.Out) * share,
        from.Twist + (to.Twist - from.Twist) * share, from.Elbow + (to.Elbow - from.Elbow) * share);
}

/// <param name="Forward">The thigh swings to the front.</param>
/// <param name="Out">It stands to the side.</param>
/// <param name="Knee">Bent by so much.</param>
/// <param name="Toes">Lifted against the shin.</param>
internal readonly record struct Leg(float Forward, float Out, float Knee, float Toes)
{
    public static Leg Mix(Leg from, Leg to, float share) => new(
        from.Forward + (to.Forward - from.Forward) * share, from.Out + (to.Out - from.Out) * share,
        from.Knee + (to.Knee - from.Knee) * share, from.Toes + (to.Toes - from.Toes) * share);
}
