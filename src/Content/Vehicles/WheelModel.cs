using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Vehicles;

/// <summary>One wheel, or a pair of twins. Its mesh has the origin in the hub and rolls about x.</summary>
public sealed record WheelModel
{
    /// <summary>"FL", "FR", "RL", "RR"; further axles count on: "RL2".</summary>
    public required string Name { get; init; }

    public required Mesh Mesh { get; init; }

    /// <summary>Ends where the body's own wheels begin.</summary>
    public required IReadOnlyList<DetailLevel> Levels { get; init; }

    /// <summary>Hub of the standing vehicle.</summary>
    public required Vector3 Place { get; init; }

    public required float Radius { get; init; }

    public required float RimRadius { get; init; }

    public required float Width { get; init; }

    public bool Steers { get; init; }

    public bool IsLeft => Place.X < 0;

    /// <summary>
    /// For the object that carries the mesh, below the one that rolls: all meshes show their outside to the right.
    /// </summary>
    public Quaternion MeshRotation => IsLeft ? new Quaternion(0, 1, 0, 0) : Quaternion.Identity;
}
