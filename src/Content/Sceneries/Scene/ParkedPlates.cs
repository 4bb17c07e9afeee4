using Kerbline.Content.Vehicles;
using Kerbline.Engine.Drawing;
using VirovovIror.Controls;

namespace Kerbline.Content.Sceneries.Scene;

/// <summary>The number plates of all parked cars, drawn together number by number.</summary>
internal sealed class ParkedPlates(Transform root)
{
    /// <summary>Metres up to which one can read them.</summary>
    private const float ReadableUntil = 17;

    private readonly ManyModels?[] plates = new ManyModels?[StrangersPlates.Count];
    private int cars;

    /// <summary>Gives the next car its number.</summary>
    /// <returns>The number, the plates that bear it, and the first of this car's.</returns>
    public (int Number, ManyModels Plates, int First) Add(VehicleModel vehicle, Vector3 at, Quaternion turn)
    {
        int number = cars++ % plates.Length;
        var models = plates[number] ??= Make(number, vehicle);
        int first = models.Count;
        models.Count += vehicle.Plates.Count;
        for (int i = 0; i < vehicle.Plates.Count; i++)
        {
            var plate = vehicle.Plates[i];
            models.Items[first + i] = new ModelCopy(at + Vector3.Transform(StrangersPlates.Over(plate), turn), turn * plate.Rotation);
        }

        models.Changed();
        return (number, models, first);
    }

    private ManyModels Make(int number, VehicleModel vehicle)
    {
        var home = new SceneObject($"Plates {number}", root);
        var models = home.Add<ManyModels>();
        (models.Mesh, models.Levels, models.Materials) = (StrangersPlates.Get(number), [new DetailLevel(ReadableUntil, null)], vehicle.Materials);
        models.CastsShadow = false;
        home.Add<ReadableWriting>();
        return models;
    }
}
