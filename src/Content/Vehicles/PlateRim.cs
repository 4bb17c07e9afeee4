using Kerbline.Content.Screens.People;
using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Vehicles;

/// <summary>The frame that the player has chosen for his number plate, round the plates of his car.</summary>
internal static class PlateRim
{
    /// <summary>Metres. A body's own plate has a black edge, which this one covers.</summary>
    private const float width = 0.6f, height = 0.2f, edge = 0.035f, depth = 0.02f;

    private const int fields = 10; // along the plate, in both colours by turns

    private static readonly PerRun<Mesh?[]> meshes = new(() => new Mesh?[PlateFrame.Names.Count]);

    /// <param name="figure">After its bumpers were loosened: the frame falls off with them.</param>
    /// <param name="frame">See <see cref="PlateFrame.Names"/>. The first one is the black edge that each plate has.</param>
    public static void Add(VehicleFigure? figure, int frame)
    {
        if (frame == 0 || figure?.Vehicle is not { } vehicle)
            return;

        foreach (var plate in vehicle.Plates)
        {
            var (holder, hold) = HolderOf(plate, figure, vehicle);
            var rim = new SceneObject("Plate rim", holder);
            (rim.Transform.LocalPosition, rim.Transform.LocalRotation) = (plate.Position - hold, plate.Rotation);
            rim.Add<Model>(model =>
            {
                (model.Mesh, model.Levels, model.Materials) = (meshes.Value[frame] ??= Make(frame), [new DetailLevel(vehicle.OpenUntil, null)], vehicle.Materials);
                model.CastsShadow = false;
            });
        }
    }

    private static (Transform Holder, Vector3 Hold) HolderOf(in PlatePlace plate, VehicleFigure figure, VehicleModel vehicle)
    {
        foreach (var part in vehicle.LooseParts)
        {
            if (part.Box.Contains(plate.Position) && figure.Transform.FindChild(part.Name) is { } loose)
                return (loose, part.Hold);
        }

        return (figure.Transform, Vector3.Zero);
    }

    /// <summary>Its front looks along z.</summary>
    private static Mesh Make(int frame)
    {
        var builder = new MeshBuilder();
        var (first, second) = PlateFrame.ColorsOf(frame);
        const float field = width / fields;
        for (int i = 0; i < fields; i++)
        {
            builder.Finish = new Finish(i % 2 == 0 ? first : second) { Gloss = 0.3f };
            float x = (i + 0.5f) * field - width / 2;
            builder.Box(new(x, (height - edge) / 2, 0), new(field, edge, depth));
            builder.Box(new(x, (edge - height) / 2, 0), new(field, edge, depth));
        }

        for (int side = -1; side <= 1; side += 2)
        {
            builder.Finish = new Finish(side > 0 ? second : first) { Gloss = 0.3f };
            builder.Box(new(side * (width - edge) / 2, 0, 0), new(edge, height - 2 * edge, depth));
        }

        builder.Tidy();
        return builder.Build($"Plate rim {PlateFrame.Names[frame]}");
    }
}
