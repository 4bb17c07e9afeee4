using Kerbline.Content.Look;
using Kerbline.Content.Vehicles;
using Kerbline.Engine.Drawing;
using PluginAgents.TarvoAsyncMultiplayer;
using TarvoGhost;
using VirovovIror.Gameplay;

namespace Kerbline.Content.Replay;

/// <summary>
/// Makes a recorded vehicle look like one: light, and clear as glass. It fades before it gets into the player's way, and once it has
/// arrived. A vehicle that the level wants to be followed looks like any other.
/// </summary>
internal sealed class GhostLook : Behaviour
{
    /// <summary>Metres between the two vehicles at which nothing is seen of it, and from which on all.</summary>
    private const float Hidden = 5, Clear = 11;

    /// <summary>Seconds in which it comes and goes.</summary>
    private const float FadeTime = 0.8f;

    /// <summary>How much it hides of what lies behind.</summary>
    private const float Cover = 0.4f;

    private static readonly Color paint = Palette.Special;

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
        float distance = GameManager.Instance?.Vehicle.Alive() is { } own
            ? Vector3.Distance(own.Transform.Position, Transform.Position) : Clear;
        Show(Math.Clamp((distance - Hidden) / (Clear - Hidden), 0, 1) * (1 - arrived));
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
