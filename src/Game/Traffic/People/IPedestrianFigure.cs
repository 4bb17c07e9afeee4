namespace VirovovIror.Traffic;

/// <summary>What is seen of somebody. It follows his state player by itself.</summary>
public interface IPedestrianFigure
{
    /// <summary>Falls and lies as a real body would.</summary>
    /// <param name="velocity">m/s with which it is thrown.</param>
    void Fall(Vector3 velocity);

    /// <summary>As before the fall. Does nothing when it stands.</summary>
    void StandUp();
}
