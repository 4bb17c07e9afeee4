namespace VirovovIror.Traffic;

/// <summary>What is seen of somebody. It follows his state player by itself.</summary>
public interface IPedestrianFigure
{
    /// <summary>Falls and lies as a real body would. Standing up, it is as before.</summary>
    bool IsLimp { get; set; }
}
