namespace VirovovIror.Scoring;

/// <summary>Where the end screen counts a deed.</summary>
public enum DeedSum
{
    None,
    CarHandling,
    RoadRules
}
