namespace VirovovIror.Traffic;

/// <summary>
/// The line of a road: a B-spline that begins and ends at its first and last control point and is drawn towards the others.
/// </summary>
public sealed class RoadSpline
{
    private readonly Vector3[] controls;
    private readonly int degree;

    /// <param name="degree">2 gives round bends. Fewer control points than degree + 1 give a straight line.</param>
    public RoadSpline(IReadOnlyList<Vector3> controls, int degree = 2)
    {
        this.controls = [.. controls];
        this.degree = Math.Clamp(degree, 1, Math.Max(1, controls.Count - 1));
        Knots = MakeKnots(this.degree, controls.Count);
    }

    public IReadOnlyList<int> Knots { get; }

    /// <summary>Parameters run from 0 to this.</summary>
    public float End => Knots[^1];

    public Vector3 At(float u)
    {
        u = Math.Clamp(u, 0, End);
        return DeBoor(degree, Math.Min((int)u, Knots[^1] - 1), u);
    }

    /// <param name="r">Depth; 0 is a control point.</param>
    public Vector3 DeBoor(int r, int i, float u)
    {
        if (r == 0)
            return controls[i];

        float share = (u - Knots[i + r]) / (Knots[i + degree + 1] - Knots[i + r]);
        return (1 - share) * DeBoor(r - 1, i, u) + share * DeBoor(r - 1, i + 1, u);
    }

    private static int[] MakeKnots(int degree, int count)
    {
        var knots = new int[degree + count + 1];
        for (int i = 0; i < knots.Length; i++)
            knots[i] = Math.Clamp(i - degree, 0, Math.Max(count - degree, 1));

        return knots;
    }
}
