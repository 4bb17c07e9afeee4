namespace VirovovIror.Vehicles;

/// <summary>One crash as the hit car has felt it; all in the car's own space.</summary>
/// <param name="Time">Of the level.</param>
/// <param name="Points">Where it was touched.</param>
/// <param name="Velocity">Of the other as the car saw it, m/s.</param>
/// <param name="Factor">How hard the other car hits with that side.</param>
internal sealed record TakenBlow(float Time, Vector3[] Points, Vector3 Velocity, float Factor);
