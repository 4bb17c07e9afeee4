using Kerbline.Content.Vehicles.Bodies;
using Kerbline.Engine.Drawing;
using VirovovIror.Controls;

namespace Kerbline.Content.Vehicles.Driving;

/// <summary>Covers a number plate with one that is turned round, while the whole view is mirrored for left-hand traffic.</summary>
internal sealed class ReadablePlate : MirroredThing
{
    /// <summary>Metres before the letters of the body.</summary>
    private const float Gap = 0.006f;

    /// <summary>On the player's own vehicle, which he always has in view.</summary>
    public static void Add(Transform figure, VehicleModel vehicle)
    {
        foreach (var plate in vehicle.Plates)
        {
            var cover = new SceneObject("Plate", figure);
            cover.Transform.LocalPosition = plate.Position + Vector3.Transform(Gap * Vector3.UnitZ, plate.Rotation);
            (cover.Transform.LocalRotation, cover.Transform.LocalScale) = (plate.Rotation, new Vector3(-1, 1, 1));
            var mesh = new MeshBuilder();
            CarDetails.AddPlate(mesh, plate.Text, Vector3.Zero, facing: 1, level: 0);
            cover.Add<Model>(model => (model.Mesh, model.Materials, model.CastsShadow) = (mesh.Build("Plate"), vehicle.Materials, false));
            cover.Add<ReadablePlate>();
        }
    }

    public override void Invert(bool mirrored) => Object.Get<Model>()!.Enabled = mirrored;
}
