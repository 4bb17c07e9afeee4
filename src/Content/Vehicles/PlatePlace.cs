namespace Kerbline.Content.Vehicles;

/// <summary>A number plate. The mesh already carries its text.</summary>
/// <param name="Rotation">Forward points out of the plate.</param>
/// <param name="Size">Across and up.</param>
public readonly record struct PlatePlace(string Text, Vector3 Position, Quaternion Rotation, Vector2 Size);
