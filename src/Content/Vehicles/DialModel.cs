using VirovovIror.Vehicles;

namespace Kerbline.Content.Vehicles;

/// <summary>A round instrument before the driver.</summary>
/// <param name="Place">Its middle; the driver looks at it along z.</param>
public sealed record DialModel(DashDial Kind, Vector3 Place, float Radius);
