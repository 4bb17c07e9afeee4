using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Vehicles;

public enum MirrorSide { Inside, Left, Right }

/// <summary>
/// The glass of a mirror: one quad, a little before the dark one of the body. It shows a whole picture, left and right changed
/// over, as mirrors do.
/// </summary>
/// <param name="Place">Middle of the glass, where a mirror's camera stands.</param>
/// <param name="Rotation">Forward looks backwards out of the glass, to what the driver sees in it.</param>
/// <param name="Size">Across and up.</param>
public sealed record MirrorModel(MirrorSide Side, Mesh Glass, Vector3 Place, Quaternion Rotation, Vector2 Size);
