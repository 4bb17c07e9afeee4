using VirovovIror.Vehicles;

namespace VirovovIror.Levels;

/// <summary>How a vehicle stands beside the place that is marked for it.</summary>
/// <param name="Ahead">Metres; below 0 it stands too far back.</param>
/// <param name="Right">Metres; below 0 it stands too far left.</param>
/// <param name="Angle">Degrees between the two directions, of the part that stands most crooked.</param>
public readonly record struct ParkingMiss(float Ahead, float Right, float Angle)
{
    internal static ParkingMiss Of(Vehicle vehicle, Trailer[] trailers, VehicleMarker place)
    {
        var marked = place.cabOutline!.Transform;
        var way = vehicle.Transform.Position - marked.Position;
        float angle = Maths.Angle(vehicle.Transform.Forward, marked.Forward);
        for (int i = 0; i < trailers.Length && i < place.trailerOutlines.Length; i++)
            angle = MathF.Max(angle, Maths.Angle(trailers[i].Transform.Forward, place.trailerOutlines[i].Transform.Forward));

        return new ParkingMiss(Vector3.Dot(way, marked.Forward), Vector3.Dot(way, marked.Right), angle);
    }
}
