using Kerbline.Content.Sceneries.Scene;
using Kerbline.Engine.Drawing;
using Velmorin;
using VirovovIror;
using VirovovIror.Levels;
using VirovovIror.Waypoints;

namespace Kerbline.Content.Levels.Elements;

/// <summary>
/// The place to park in: a carpet of light with arrows that point as the bonnet has to, a frame, and low walls that are seen over
/// parked cars. The frame turns green as soon as stopping would do. Where it leads into water, it also lies on the surface.
/// </summary>
internal sealed class LitPlace : ParticleWaypointVisual
{
    private const float Margin = 0.1f;
    private const float FrameWidth = 0.16f;
    private const float WallHeight = 1.25f;
    private const float WallCover = 0.45f;

    /// <summary>While the car is in it, the light may not hide its corners.</summary>
    private const float InsideStrength = 0.6f;

    /// <summary>Metres between two arrows.</summary>
    private const float ArrowDistance = 1.3f;

    private static readonly Color light = Color.Hex(0x38FF8C);
    private static readonly Color frameLight = new(0.92f, 1, 0.95f);

    private Vector3 size;
    private IParkingPoint? place;
    private BusStop? stop;

    /// <summary>What the parking bar shows: the two never contradict each other.</summary>
    private SmartProperty<float> precision = new(0);

    public override Vector3 Size
    {
        get => size;
        set
        {
            size = value;
            Object.Get<Model>()!.Mesh = Make(value.X / 2 - Margin, value.Z / 2 - Margin);
        }
    }

    public override Vector3 Position
    {
        get => base.Position;
        set
        {
            base.Position = value;
            Size = size; // it may lie in water here
        }
    }

    public static void Build(SceneObject root)
    {
        var model = root.Add<Model>(model =>
            (model.Material, model.CastsShadow, model.Tint) = (Signs.Material, false, frameLight));
        root.Add<LitPlace>(visual => visual.renderers = [model]);
    }

    protected override void Started()
    {
        place = Object.GetInParents<IParkingPoint>();
        stop = Object.GetInParents<BusStop>();
        precision = PropertyKeys.ParkingPrecision.Property;
    }

    protected override void Frame()
    {
        bool isInside = place is { IsInFinishZone: true } || stop is { playerInside: true };
        bool isGood = isInside && (stop?.CanOpenDoors ?? precision.Value >= place!.RequiredPrecision);
        renderers[0].Tint = isGood ? light : frameLight;
        renderers[0].Set(ValueName.Alpha, isInside ? InsideStrength : Signs.Breath);
    }

    private Mesh Make(float side, float end)
    {
        const float aboveWater = 0.06f;
        var mesh = new LightMesh { Color = light };
        AddWalls(mesh, side, end);
        AddCarpet(mesh, side, end);
        var (place, ahead, up) = (Transform.Position, Transform.Forward, Transform.Up);
        if (SceneryScene.WaterLevel + aboveWater is { } surface && place.Y - MathF.Abs(ahead.Y) * end < surface)
        {
            mesh.Lift = ((surface - place.Y) / up.Y, -ahead.Y / up.Y); // on land it is below the ground
            AddCarpet(mesh, side, end);
        }

        return mesh.Build("Lit place");
    }

    private static void AddCarpet(LightMesh mesh, float side, float end)
    {
        const float above = 0.005f;
        (mesh.Color, mesh.IsTinted) = (light, false);
        mesh.Strip((-side, side), (-end, end), 0, 0.2f, 0.42f);
        (mesh.Color, mesh.IsTinted) = (Color.White, true);
        mesh.Strip((-side, -side + FrameWidth), (-end, end), above, 0.95f);
        mesh.Strip((side - FrameWidth, side), (-end, end), above, 0.95f);
        mesh.Strip((-side + FrameWidth, side - FrameWidth), (end - FrameWidth, end), above, 0.95f);
        mesh.Strip((-side + FrameWidth, side - FrameWidth), (-end, -end + FrameWidth), above, 0.95f);

        int arrows = Math.Max(1, (int)((end * 2 - 1.5f) / ArrowDistance));
        for (int i = 0; i < arrows; i++)
            mesh.Chevron((i - (arrows - 1) / 2f) * ArrowDistance + 0.4f, reach: side * 0.55f, width: 0.36f, above, 0.85f);
    }

    private static void AddWalls(LightMesh mesh, float side, float end)
    {
        var up = new Vector3(0, WallHeight, 0);
        Vector3 backLeft = new(-side, 0, -end), backRight = new(side, 0, -end);
        Vector3 frontLeft = new(-side, 0, end), frontRight = new(side, 0, end);
        mesh.Sheet(backLeft, backRight, up, WallCover, 0);
        mesh.Sheet(backRight, frontRight, up, WallCover, 0);
        mesh.Sheet(frontRight, frontLeft, up, WallCover, 0);
        mesh.Sheet(frontLeft, backLeft, up, WallCover, 0);
    }
}
