using Kerbline.Content.Vehicles;
using Kerbline.Engine.Drawing;
using TarvoGhost;

namespace Kerbline.Content.Replay;

/// <summary>Builds the vehicles of recorded drives: what is seen of each one, and nothing that could be touched.</summary>
internal static class GhostTemplates
{
    public static void Register()
    {
        foreach (string id in VehicleCatalogue.Ids)
            Assets.RegisterTemplate(GhostManager.ghostTemplatePrefix + id, root => Build(root, VehicleCatalogue.Find(id)!));
    }

    private static void Build(SceneObject root, VehicleModel vehicle)
    {
        var player = root.Add<GhostPlayer>();
        var part = AddFigure(root.Transform, vehicle);
        player.wheelsTrans = [.. part.Wheels];
        for (var pulling = vehicle; pulling is { Trailer: { } trailer, Coupling: { } ball }; pulling = trailer)
        {
            var coupling = new SceneObject("Coupling", part.Transform).Transform;
            coupling.LocalPosition = ball;
            part = AddFigure(coupling, trailer);
            part.Transform.LocalPosition = -(trailer.Coupling ?? Vector3.Zero);
            player.trailersTrans.Add(coupling);
        }

        root.Add<GhostLook>();
    }

    private static VehicleFigure AddFigure(Transform parent, VehicleModel vehicle)
    {
        var figure = new SceneObject(vehicle.Name, parent).Add<VehicleFigure>();
        figure.Vehicle = vehicle;
        return figure;
    }
}
