using Kerbline.Content.Look;
using Kerbline.Content.Vehicles;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;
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

    private static readonly Color paint = Color.Hex(0x6FD0FF);
    private static readonly TextStyle letters = TextStyles.Bold(38);

    private static readonly PerRun<Material[]> glass = new(() =>
        [new Material(Shading.SeeThrough) { Name = "Ghost", Order = Material.Blended, Color = new Color(0.75f, 0.95f, 1, Cover) }]);

    private GhostPlayer player = null!;
    private Model[] models = [];
    private SignText? name;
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

        var above = new SceneObject("Name", Transform);
        above.Transform.LocalPosition = new Vector3(0, models.Max(model => model.Bounds.Max.Y) - Transform.Position.Y + 0.5f, 0);
        name = above.Add<SignText>(text => (text.Style, text.Color, text.Text) =
            (letters, Palette.Main, Core.Locale?.GetString("newTopScore") ?? "Your best so far"));
        Show(0);
    }

    protected override void LateFrame()
    {
        arrived = Maths.MoveTowards(arrived, player.state == GhostPlayer.State.play ? 0 : 1, Clock.RealDelta / FadeTime);
        float distance = GameManager.Instance?.Vehicle.Alive() is { } own
            ? Vector3.Distance(own.Transform.Position, Transform.Position) : Clear;
        Show(Math.Clamp((distance - Hidden) / (Clear - Hidden), 0, 1) * (1 - arrived));
        if (shown > 0 && Camera.Main is { } eye)
            name!.Transform.Rotation = eye.Transform.Rotation;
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

        name!.Enabled = share > 0;
        name.Set(ValueName.Alpha, share);
    }
}
