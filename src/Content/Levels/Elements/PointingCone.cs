using Kerbline.Engine.Drawing;
using VirovovIror.Gameplay;
using VirovovIror.Levels;

namespace Kerbline.Content.Levels.Elements;

/// <summary>A cone that hangs over a place with its point down, above whatever has to stand there.</summary>
internal sealed class PointingCone : Behaviour
{
    private const float Length = 0.7f;
    private const float Radius = 0.42f;

    /// <summary>Metres from the ground to its point, at least.</summary>
    private const float LowestPoint = 2.4f;

    /// <summary>Metres between its point and a high vehicle.</summary>
    private const float Room = 0.7f;

    /// <summary>Metres to the eye. Nearer than the car it would hide it, as when the driver has backed out of the place.</summary>
    private const float Closest = 7;

    /// <summary>How far down an eye may look: from above it is only a spot on the place.</summary>
    private const float Steepest = 0.7f;

    private static readonly PerRun<Mesh> mesh = new(Make);

    private float height = LowestPoint;
    private IParkingPoint? place;
    private Model? model;

    public static void Build(SceneObject root)
    {
        root.Add<Model>(model => (model.Mesh, model.Material, model.CastsShadow) = (mesh.Value, Signs.Material, false));
        root.Add<PointingCone>();
    }

    protected override void Started()
    {
        place = Object.GetInParents<IParkingPoint>();
        model = Object.Get<Model>();
        if (GameManager.Instance is { } level)
            height = MathF.Max(LowestPoint, level.VehicleSize.totalBounds.Max.Y + Room);
    }

    protected override void LateFrame()
    {
        Transform.LocalPosition = new Vector3(0, height + Signs.Breath - 1, 0);
        bool isInTheWay = Camera.Main?.Transform is { } eye
            && (Vector3.Distance(eye.Position, Transform.Position) < Closest || eye.Forward.Y < -Steepest);
        model?.Enabled = !isInTheWay && place is not { IsInFinishZone: true }; // seen from above it would hide the car
    }

    /// <summary>Unlit, so its round shape is painted on.</summary>
    private static Mesh Make()
    {
        const int sides = 20;
        var light = Color.Hex(0x38FF8C);
        var sign = new LightMesh();
        for (int i = 0; i < sides; i++)
        {
            Vector3 from = Edge(i), to = Edge(i + 1);
            float shade = 0.78f + 0.22f * MathF.Cos(MathF.Tau * i / sides + 1);
            sign.Color = new Color(light.R * shade, light.G * shade, light.B * shade);
            sign.Side(Vector3.Zero, from, to);
            sign.Color = new Color(0.9f, 1, 0.94f);
            sign.Side(new(0, Length, 0), to, from);
        }

        return sign.Build("Pointing cone");

        static Vector3 Edge(int side)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * side / sides);
            return new Vector3(cos * Radius, Length, sin * Radius);
        }
    }
}
