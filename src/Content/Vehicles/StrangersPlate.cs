using Kerbline.Engine.Drawing;
using VirovovIror.Controls;

namespace Kerbline.Content.Vehicles;

/// <summary>Gives the vehicle figure of this object a number of its own. For all that the player does not drive.</summary>
public sealed class StrangersPlate : Behaviour
{
    private static readonly PerRun<int> last = new();

    /// <summary>See <see cref="StrangersPlates"/>. Null: the next one.</summary>
    public int? number;

    protected override void Started()
    {
        if (Object.Get<VehicleFigure>()?.Vehicle is not { } vehicle)
            return;

        var mesh = StrangersPlates.Get(number ??= last.Value++ % StrangersPlates.Count);
        foreach (var plate in vehicle.Plates)
        {
            var place = new SceneObject("Plate", Transform);
            (place.Transform.LocalPosition, place.Transform.LocalRotation) = (StrangersPlates.Over(plate), plate.Rotation);
            place.Add<Model>(model =>
            {
                (model.Mesh, model.Levels, model.Materials) = (mesh, [new DetailLevel(vehicle.OpenUntil, null)], vehicle.Materials);
                model.CastsShadow = false;
            });
            place.Add<ReadableWriting>();
        }
    }
}
