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

    protected override void BecomeSingle()
    {
        foreach (var models in crowd)
        {
            models.Items[number].Scale = 0;
            models.Changed();
        }

        World.Destroy(Transform.FindChild("Soft shadow")?.Object); // the figure brings its own
        VehicleFigure.Place(vehicle, Transform).Paint = paint;
    }
}
