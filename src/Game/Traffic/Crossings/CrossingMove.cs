namespace VirovovIror.Traffic;

/// <summary>A way over a crossing, and which ways are in each other's way.</summary>
/// <param name="Side">Number of the <see cref="CrossroadSide"/> from which it comes.</param>
/// <param name="Line">Lane on that side, 0 at the kerb.</param>
/// <param name="Turn">Where it leads.</param>
internal readonly record struct CrossingMove(int Side, int Line, Direction Turn)
{
    private const int fromRight = 1, fromOpposite = 2, fromLeft = 3;

    /// <summary>Who takes it may not enter while somebody who was let in is on the other.</summary>
    public bool GivesWayTo(in CrossingMove other)
    {
        int from = (other.Side - Side) & 3;
        return Turn switch
        {
            Direction.Left => WhileTurningLeft(from, other),
            Direction.Right => WhileTurningRight(from, other),
            Direction.Straight => WhileTurningStraight(from, other),
            _ => false,
        };
    }

    private bool WhileTurningLeft(int from, in CrossingMove other) => from switch
    {
        fromRight => true,
        fromOpposite => other.Turn is Direction.Straight or Direction.Left || other.Turn == Direction.Right && other.Line >= Line,
        fromLeft => other.Turn is Direction.Straight or Direction.Left,
        _ => other.Line < Line && other.Turn == Direction.Left ||
            other.Line > Line && other.Turn is Direction.Straight or Direction.Right,
    };

    private bool WhileTurningRight(int from, in CrossingMove other) => from switch
    {
        fromRight => false,
        fromOpposite => other.Turn == Direction.Left && other.Line <= Line,
        fromLeft => other.Turn == Direction.Straight && other.Line <= Line,
        _ => other.Line < Line && other.Turn is Direction.Left or Direction.Straight ||
            other.Line > Line && other.Turn == Direction.Right,
    };

    private bool WhileTurningStraight(int from, in CrossingMove other) => from switch
    {
        fromRight => true,
        fromOpposite => other.Turn == Direction.Left,
        fromLeft => other.Turn is Direction.Straight or Direction.Left,
        _ => other.Line < Line && other.Turn == Direction.Left || other.Line > Line && other.Turn == Direction.Right,
    };
}
