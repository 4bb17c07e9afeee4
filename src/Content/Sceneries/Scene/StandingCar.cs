using Kerbline.Content.Vehicles;
using Kerbline.Engine.Drawing;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Sceneries.Scene;

/// <summary>One of many parked cars that are drawn together. Whoever is driven into leaves the crowd and shows his own dents.</summary>
internal sealed class StandingCar : CarDamage
{
    public VehicleModel vehicle = null!;
    public Color paint;

    /// <summary>Bodies and wheels of all, and which of them are this car's.</summary>
    public ManyModels[] crowd = [];
    public int number;

    /// <summary>Its plates in the crowd, from the first one on, and their number.</summary>
    public (int Number, ManyModels Plates, int First) plates;

    protected override void BecomeSingle()
    {
        for (int i = 0; i < vehicle.Plates.Count; i++)
            plates.Plates.Items[plates.First + i].Scale = 0;

        plates.Plates.Changed();
        foreach (var models in crowd)
        {
            models.Items[number].Scale = 0;
            models.Changed();
        }

        World.Destroy(Transform.FindChild("Soft shadow")?.Object); // the figure brings its own
        var figure = VehicleFigure.Place(vehicle, Transform);
        figure.Paint = paint;
        figure.Object.Add<StrangersPlate>(plate => plate.number = plates.Number);
    }
}
