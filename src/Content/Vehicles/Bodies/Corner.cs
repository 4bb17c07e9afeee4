namespace Kerbline.Content.Vehicles.Bodies;

/// <summary>A corner of a <see cref="Facet"/>.</summary>
internal struct Corner(Vector3 position, Vector3 normal)
{
    public Vector3 Position = position, Normal = normal;

    public static Corner Between(in Corner a, in Corner b, float share) =>
        new(Vector3.Lerp(a.Position, b.Position, share), Vector3.Lerp(a.Normal, b.Normal, share));

    public readonly Corner Mirrored => new(Position with { X = -Position.X }, Normal with { X = -Normal.X });
}
