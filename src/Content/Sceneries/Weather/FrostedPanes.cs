using Kerbline.Engine.Drawing;
using VirovovIror.Gameplay;
using VirovovIror.Vehicles;
using VirovovIror.Weather;

namespace Kerbline.Content.Sceneries.Weather;

/// <summary>Winter: whoever gets into the vehicle finds frost on the windscreen. It creeps in from the edges, and the heater takes it away.</summary>
internal sealed class FrostedPanes : Behaviour
{
    private readonly Material frost = FrostPicture.MakeMaterial();

    protected override void Created()
    {
        GameManager.Instance?.VehicleLoaded += Cover;
        Cover();
    }

    protected override void Destroyed() => GameManager.Instance?.VehicleLoaded -= Cover;

    private void Cover()
    {
        if (GameManager.Instance?.Vehicle.Alive() is not { } vehicle || vehicle.Object.GetInChildren<Windscreen>() is not { corners.Length: > 0 } pane
            || pane.Object.GetInChildren<FreezingWindow>() != null)
            return;

        var ice = new SceneObject("Frost", pane.Transform);
        ice.Add<Model>(model => (model.Mesh, model.Material, model.CastsShadow) = (FrostPicture.Lay(pane.corners), frost, false));
        var growing = ice.Add<FreezingWindow>();
        ice.Add<PaneHeater>(heater => (heater.pane, heater.engine) = (growing, vehicle.Object.Get<Drivetrain>()));
    }
}
