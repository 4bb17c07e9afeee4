using Kerbline.Content.Missions;
using Kerbline.Content.Vehicles;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;
using VirovovIror.Levels;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Levels.Elements;

/// <summary>
/// A car that stands in the way for good. Parameters "vehicle" (an id) and "paint" (0xRRGGBB) choose it; else its place does, out
/// of those that are 4.2 to 4.4 m long, so that gaps are as wide as they were planned. The middle of its body stands at the given
/// place.
/// </summary>
internal sealed class ParkedCar : Obstacle
{
    private static readonly string[] usual = ["Torvan_T150", "KestoCX"];

    private static readonly int[] paints =
        [0xD9DADB, 0x2F5F9E, 0xF0F0EE, 0xB0342C, 0x6F757B, 0xD9A441, 0x3C6B52, 0x2B2D31, 0x7FA3B8, 0x8C3B34];

    protected override void Started()
    {
        base.Started();
        var place = Transform.Position;
        int number = (int)MathF.Abs(place.X * 3.7f + place.Z * 11.3f);
        string id = elementParameters.Read("vehicle", usual[number % usual.Length]);
        if (VehicleCatalogue.Find(id) is not { } vehicle)
        {
            Log.ErrorFormat(this, "There is no vehicle \"{0}\" to park.", id);
            return;
        }

        var figure = VehicleFigure.Place(vehicle, Transform);
        figure.Paint = Color.Hex(elementParameters.Read("paint", paints[number % paints.Length]));
        figure.Transform.LocalPosition = -vehicle.Bounds.Centre with { X = 0, Y = 0 };
        figure.Object.Add<StrangersPlate>();
        figure.Object.Add<CarDamage>();
        foreach (var box in vehicle.Boxes)
            figure.Object.Add<BoxShape>(shape => (shape.Centre, shape.Size) = (box.Centre, box.Size));
    }
}
