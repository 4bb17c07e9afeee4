namespace Kerbline.Content.Measures.Routes;

/// <summary>
/// Finds ways for long vehicles to back into a place. Thinks the other way round: whoever drives out of it forwards, straight on and
/// then in one bend, can come back in his own tracks. A trailer stands in line with the car where such a way begins.
/// </summary>
/// <param name="room">Metres that stay free round the bodies.</param>
internal sealed class WayOut(DrivenBody car, Obstacles obstacles, float room)
{
    private const float Step = 0.4f;

    /// <summary>Metres that the car rolls while the wheels turn from straight on to full lock.</summary>
    private const float LockWay = 1.8f;

    /// <summary>Metres straight on, at most, before the bend and behind it.</summary>
    private const float LongestStart = 34;
    private const float LongestEnd = 12;

    /// <summary>Radians of fold with which one may begin to back.</summary>
    private const float Straight = 0.03f;

    // Of the smallest radius.
    private static readonly float[] radii = [1.1f, 1.35f, 1.6f, 1.9f, 2.3f];

    /// <summary>Degrees by which the car is turned in the end.</summary>
    private static readonly float[] turns = [90, 75, 60, 105];

    /// <summary>Degrees that it turns too far and back again, which straightens a trailer sooner.</summary>
    private static readonly float[] swings = [0, 15, 30, 45];

    /// <summary>Radians by which a trailer is folded at most: with more, little is left to correct with.</summary>
    private readonly float mostFold = car.Trailer?.FirmFold(car.Radius) ?? 0;

    private readonly List<PathPoint> points = [];
    private Pose at;
    private float fold;
    private float bend;

    /// <summary>All that are free, each from its beginning beside the place to the place.</summary>
    /// <param name="goal">Where the rear axle has to be in the end.</param>
    public IEnumerable<(Pose From, List<PathPoint> Moves)> Find(Pose goal)
    {
        float[] none = [0];
        for (float start = 0; start < LongestStart && Begin(goal) && Drive(start); start += start < 12 ? 1 : 3)
        {
            if (Straighten())
                yield return (at, Back(goal));

            foreach (float turn in turns)
            {
                foreach (float swing in car.Trailer == null ? none : swings)
                {
                    foreach (float radius in radii)
                    {
                        foreach (int side in (int[])[-1, 1])
                        {
                            if (Begin(goal) && Drive(start) && TurnTo(goal, side * (turn + swing), side / radius)
                                && (swing == 0 || TurnTo(goal, side * turn, -side / radius)) && Straighten())
                                yield return (at, Back(goal));
                        }
                    }
                }
            }
        }
    }

    private bool Begin(Pose goal)
    {
        points.Clear();
        (at, fold, bend) = (goal, 0, 0);
        return !car.Meets(obstacles, at, 0, room);
    }

    /// <param name="goal">From where it came.</param>
    /// <param name="degrees">By which it shall be turned against that place.</param>
    /// <param name="share">Of the sharpest bend, positive to the right.</param>
    private bool TurnTo(Pose goal, float degrees, float share)
    {
        float heading = goal.Heading + degrees * MathF.PI / 180;
        while (degrees != 0 && Left() > 0.01f)
        {
            if (!Roll(share / car.Radius))
                return false;
        }

        return true;

        // It turns on while the wheels are turned back.
        float Left()
        {
            float turning = MathF.Max(0, bend * MathF.Sign(share));
            return Pose.Turn(at.Heading, heading) * MathF.Sign(share) - turning * turning * LockWay * car.Radius / 2;
        }
    }

    /// <summary>Until wheels and trailer look straight ahead.</summary>
    private bool Straighten()
    {
        float driven = 0;
        while (MathF.Abs(bend) > 1e-4f || MathF.Abs(fold) > Straight)
        {
            if (driven > LongestEnd || !Roll(0))
                return false;

            driven += Step;
        }

        return points.Count > 0;
    }

    private bool Drive(float metres)
    {
        for (float driven = 0; driven < metres; driven += Step)
        {
            if (!Roll(0))
                return false;
        }

        return true;
    }

    /// <summary>One step ahead, while the wheels turn to where they should be.</summary>
    private bool Roll(float wanted)
    {
        float most = Step / LockWay / car.Radius;
        bend += Math.Clamp(wanted - bend, -most, most);
        points.Add(new PathPoint(at, bend, Backwards: true) { Fold = fold });
        fold = car.Trailer is { } trailer ? trailer.After(fold, Step, bend) : 0;
        at = at.Along(Step, bend);
        return MathF.Abs(fold) <= mostFold && !car.Meets(obstacles, at, fold, room);
    }

    /// <summary>Each point holds the bend by which it is reached from the one farther out.</summary>
    private List<PathPoint> Back(Pose goal)
    {
        var moves = new List<PathPoint>(points);
        moves.Reverse();
        moves[^1] = moves[^1] with { Axle = goal };
        return moves;
    }
}
