using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Vehicles;

/// <summary>One wiper at rest.</summary>
/// <param name="Mesh">Turns about its y axis.</param>
/// <param name="Place">Its foot.</param>
/// <param name="Rotation">Of the screen below it.</param>
/// <param name="Sweep">Degrees to its other end.</param>
/// <param name="Inner">The end of its rubber that is nearer to the foot, in the metres of the mesh.</param>
/// <param name="Outer">The other end.</param>
public sealed record WiperModel(Mesh Mesh, Vector3 Place, Quaternion Rotation, float Sweep, Vector3 Inner, Vector3 Outer);
