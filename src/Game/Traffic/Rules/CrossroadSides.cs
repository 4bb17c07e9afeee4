namespace VirovovIror.Traffic;

/// <summary>Which side of a crossing something lies on, and whether the signals fit the way from side to side.</summary>
public static class CrossroadSides
{
    /// <param name="c">Place of the crossing.</param>
    /// <param name="dir">From its middle outwards.</param>
    public static CrossroadSide GetExitSide(Transform c, Vector3 dir)
    {
        float right = Vector3.Dot(dir, c.Right), ahead = Vector3.Dot(dir, c.Forward);
        float most = MathF.Max(MathF.Abs(right), MathF.Abs(ahead));
        return right >= most ? CrossroadSide.Right
            : ahead >= most ? CrossroadSide.Top
            : -right >= most ? CrossroadSide.Left : CrossroadSide.Bottom;
    }

    /// <param name="c">Place of the crossing.</param>
    /// <param name="dir">The way one drives in.</param>
    public static CrossroadSide GetEnterSide(Transform c, Vector3 dir) => GetExitSide(c, -dir);

    /// <summary>The side that many quarters further: 1 a right turn, 2 straight on, 3 a left turn.</summary>
    public static CrossroadSide Turned(this CrossroadSide side, int quarters) => (CrossroadSide)((int)side + quarters & 3);

    public static SignalVerdict CheckBlinkers(
        CrossroadSide enterSide, CrossroadSide exitSide, bool leftBlinkers, bool rightBlinkers)
    {
        if (exitSide == enterSide.Turned(2))
            return leftBlinkers || rightBlinkers ? SignalVerdict.Wrong : SignalVerdict.None;

        bool isRightTurn = exitSide == enterSide.Turned(1);
        var (wanted, other) = isRightTurn ? (rightBlinkers, leftBlinkers) : (leftBlinkers, rightBlinkers);
        return (wanted, other) switch
        {
            (true, false) => SignalVerdict.Good,
            (false, false) => SignalVerdict.Missing,
            (false, true) => SignalVerdict.Wrong,
            _ => SignalVerdict.None,
        };
    }

    /// <summary>Where place and direction name different sides, the driver has the benefit of the doubt.</summary>
    public static SignalVerdict DoubleCheckBlinkers(
        CrossroadSide enterSide, CrossroadSide exitSide, CrossroadSide exitSide2, bool leftBlinkers, bool rightBlinkers)
    {
        var verdict = CheckBlinkers(enterSide, exitSide, leftBlinkers, rightBlinkers);
        return verdict < SignalVerdict.Missing ? verdict : CheckBlinkers(enterSide, exitSide2, leftBlinkers, rightBlinkers);
    }
}
