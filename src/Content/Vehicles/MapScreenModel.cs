namespace Kerbline.Content.Vehicles;

/// <summary>A screen on the dashboard.</summary>
/// <param name="Place">Its middle; the driver looks at it along z.</param>
/// <param name="Size">Metres.</param>
public sealed record MapScreenModel(Vector3 Place, Vector2 Size);
