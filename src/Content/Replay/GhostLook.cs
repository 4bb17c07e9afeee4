using Kerbline.Content.Look;
using Kerbline.Content.Vehicles;
using Kerbline.Engine.Drawing;
using PluginAgents.TarvoAsyncMultiplayer;
using TarvoGhost;
using VirovovIror.Cameras;
using VirovovIror.Gameplay;

namespace Kerbline.Content.Replay;

/// <summary>
/// Makes a recorded vehicle look like one: light, and clear as glass. It fades before it gets into the player's way or between him and his
/// vehicle, and once it has arrived. A vehicle that the level wants to be followed looks like any other.
/// </summary>
internal sealed class GhostLook : Behaviour
{
    /// <summary>Metres from bumper to bumper at which nothing is seen of it, and from which on all.</summary>
    private const float Hidden = 0.5f, Clear = 6.5f;

    /// <summary>Seconds in which it comes and goes.</summary>
    private const float FadeTime = 0.8f;

    /// <summary>How much it hides of what lies behind.</summary>
    private const float Cover = 0.4f;

    private static readonly Color paint = Palette.Special, followed = Color.Hex(0xB5242C);

    private static readonly PerRun<Material[]> glass = new(() =>
        [new Material(Shading.SeeThrough) { Name = "Ghost", Order = Material.Blended, Color = new Color(1, 0.9f, 1.2f, Cover) }]);

    private GhostPlayer player = null!;
    private Model[] models = [];
    private GhostName name = null!;
    private float shown = -1, arrived;

    protected override void Created()
    {
        player = Object.Get<GhostPlayer>()!;
        if (World.Find<GhostLevelElement>() != null)
        {
            foreach (var figure in Object.GetAllInChildren<VehicleFigure>(inactiveToo: true))
                figure.Paint = followed; // the player may have the same model

            Enabled = false;
            return;
        }

        models = Object.GetAllInChildren<Model>(inactiveToo: true);
        foreach (var model in models)
            (model.Materials, model.CastsShadow) = (glass.Value, false);

        foreach (var figure in Object.GetAllInChildren<VehicleFigure>(inactiveToo: true))
            figure.Paint = paint;

        foreach (var shadow in Object.GetAllInChildren<SoftShadow>(inactiveToo: true))
            shadow.Enabled = false;

        name = new SceneObject("Name", Transform).Add<GhostName>(plate =>
        {
            bool hasPassed = GameManager.Instance?.CurrentScoreData is { StarCount: > 0 };
            plate.Text = TarvoAsyncMultiplayerManager.lastMatchData?.opponentName
                ?? Core.Locale?.GetString(hasPassed ? "resultBest" : "ghostLastTry") ?? "";
            plate.Height = models.Max(model => model.Bounds.Max.Y) - Transform.Position.Y + 0.3f;
        });
        Show(0);
    }

    protected override void LateFrame()
    {
        arrived = Maths.MoveTowards(arrived, player.state == GhostPlayer.State.play ? 0 : 1, Clock.RealDelta / FadeTime);
        float gap = GameManager.Instance is { } level && level.Vehicle.Alive() is { } own
            ? DistanceToSight(own.Transform.Position) - level.VehicleSize.totalBounds.Size.Z : Clear;
        Show(Math.Clamp((gap - Hidden) / (Clear - Hidden), 0, 1) * (1 - arrived));
    }

    /// <summary>Metres over the ground to the line on which the player sees his vehicle.</summary>
    private float DistanceToSight(Vector3 own)
    {
        var eye = CameraSettingsManager.Instance.GetCurrentCamera().Alive()?.Transform.Position ?? own;
        var (way, place) = ((eye - own) with { Y = 0 }, (Transform.Position - own) with { Y = 0 });
        float share = Math.Clamp(Vector3.Dot(place, way) / MathF.Max(way.LengthSquared(), 0.01f), 0, 1);
        return Vector3.Distance(place, way * share);
    }

    private void Show(float share)
    {
        if (share == shown)
            return;

        shown = share;
        foreach (var model in models)
        {
            model.Enabled = share > 0;
            model.Set(ValueName.Alpha, share);
        }

        name.Strength = share;
    }
}
