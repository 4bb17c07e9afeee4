using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Vehicles;

/// <summary>One wiper at rest.</summary>
/// <param name="Mesh">Turns about its y axis.</param>
/// <param name="Place">Its foot.</param>
/// <param name="Rotation">Of the screen below it.</param>
/// <param name="Sweep">Degrees to its other end.</param>
public sealed record WiperModel(Mesh Mesh, Vector3 Place, Quaternion Rotation, float Sweep);
