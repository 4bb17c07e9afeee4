namespace Kerbline.Content.People.Moves;

/// <summary>What people do while they stand. Times in seconds since it began.</summary>
internal static class Gestures
{
    /// <summary>Breathes and shifts his weight from one leg to the other, whose knee he bends.</summary>
    public static Pose Stand(float time)
    {
        float breath = MathF.Sin(time * 1.7f), weight = MathF.Sin(time * 0.45f);
        weight *= 1.5f - 0.5f * weight * weight; // rests at both ends
        float left = Math.Max(weight, 0), right = Math.Max(-weight, 0);
        return new Pose
        {
            Sway = 0.022f * weight,
            Hips = new Vector3(0, 0, -1.6f * weight),
            Trunk = new Vector3(0.8f * breath, 0, 2.2f * weight),
            Head = new Vector3(-0.5f * breath, 5 * MathF.Sin(time * 0.31f), -weight),
            Left = new Arm(-2, 7 + 0.6f * breath, 20, 24),
            Right = new Arm(-1, 7 + 0.6f * breath, 22, 29),
            LeftLeg = new Leg(2 + 8 * left, 3 + 1.4f * weight, 3 + 13 * left, 1 + 5 * left),
            RightLeg = new Leg(-1 + 8 * right, 3 - 1.4f * weight, 3 + 13 * right, 4 + 5 * right),
        };
    }

    /// <summary>At a table: talks, looks about, and drinks now and then.</summary>
    public static Pose Sit(float time)
    {
        const float pause = 13, sip = 3;
        float since = time % pause, drinks = MathF.Min(MathF.Min(since, sip - since) * 1.6f, 1);
        drinks = drinks > 0 ? drinks * drinks * (3 - 2 * drinks) : 0;
        float breath = MathF.Sin(time * 1.7f), talk = MathF.Sin(time * 0.9f) * MathF.Max(MathF.Sin(time * 0.23f), 0);
        return new Pose
        {
            Hips = new Vector3(-5, 0, 0),
            Trunk = new Vector3(9 + 0.8f * breath - 3 * drinks, 5 * talk, 0),
            Head = new Vector3(-3 + 4 * talk - 8 * drinks, 30 * MathF.Sin(time * 0.19f) * (1 - drinks), 2 * talk),
            Left = new Arm(38 + 5 * talk, 10, 24, 52 + 14 * talk),
            Right = new Arm(38 + 14 * drinks, 10, 22 + 12 * drinks, 54 + 66 * drinks),
            LeftLeg = new Leg(86, 7, 96, -16),
            RightLeg = new Leg(78, 6, 68, -10),
        };
    }

    /// <summary>Looks along the street, to one side and then to the other.</summary>
    public static Pose LookAway(float time)
    {
        float side = time < 2 ? -1 : 1, share = MathF.Min(MathF.Min(time % 2, 2 - time % 2) * 2.2f, 1);
        share *= share * (3 - 2 * share);
        var pose = Stand(time);
        pose.Trunk += new Vector3(0, 14 * side * share, 0);
        pose.Head += new Vector3(0, 52 * side * share, 3 * side * share);
        return pose;
    }

    /// <summary>Holds it before his chest and reads.</summary>
    public static Pose Phone(float time)
    {
        var pose = Stand(time);
        pose.Trunk += new Vector3(3, 0, 0);
        pose.Head = new Vector3(27 + 2 * MathF.Sin(time * 0.8f), 4, 0);
        pose.Right = new Arm(24 + MathF.Sin(time * 1.3f), 4, 26, 104);
        return pose;
    }

    /// <summary>Shrinks back with both hands up.</summary>
    public static Pose Fear(float time)
    {
        float trembling = 1.2f * MathF.Sin(time * 31);
        return new Pose
        {
            Hips = new Vector3(-7, 8, 0),
            Trunk = new Vector3(-9 + trembling * 0.3f, 9, 0),
            Head = new Vector3(12, -14, 4),
            Left = new Arm(64 + trembling, 14, 20, 92),
            Right = new Arm(56 - trembling, 16, 22, 100),
            LeftLeg = new Leg(24, 3, 34, 10),
            RightLeg = new Leg(-4, 4, 22, 26),
        };
    }

    /// <summary>The right hand holds something upright before the shoulder, whatever the rest does.</summary>
    public static Arm Carry(Arm free) => new(30 + free.Forward * 0.12f, 7, 14, 112);
}
