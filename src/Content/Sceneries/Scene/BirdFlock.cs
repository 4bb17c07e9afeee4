using Kerbline.Engine.Drawing;
using Performance;
using VirovovIror.Gameplay;
using VirovovIror.Weather;

namespace Kerbline.Content.Sceneries.Scene;

/// <summary>
/// Birds that circle over the roofs near the player, now here, now there. They land when it rains. Nothing in the game depends on them, so
/// they draw their luck apart.
/// </summary>
internal sealed class BirdFlock : Behaviour, IBirdFlock
{
    private const int most = 14;
    private const float radius = 17, height = 30; // metres
    private const float speed = 9; // m/s
    private const float wanderTime = 22; // seconds, on average, for one place
    private const float farthest = 70; // metres from the player

    private readonly Chance chance = new(41);
    private readonly Vector4[] luck = new Vector4[most]; // each bird's place on the circle, its distances, and the beat of its wings
    private JointedModel model = null!;
    private Vector3 middle, goal, change;
    private float angle, wait, passed, time;
    private int frame;

    public int _childAmount { get; set; } = most;

    public int _updateDivisor { get; set; } = 1;

    public Color Feathers { get; set; } = Color.Hex(0x4A4F57);

    public static void Add(Color feathers)
    {
        var birds = new SceneObject("Birds");
        birds.Add<JointedModel>(model => model.CastsShadow = false);
        birds.Add<BirdFlock>(flock => flock.Feathers = feathers);
        birds.Add<BirdFlocksPerformanceHelper>();
    }

    protected override void Created()
    {
        model = Object.Get<JointedModel>()!;
        var (wing, material) = (MakeWing(), new Material(Shading.Solid));
        model.Material = material;
        model.Count = 2 * most;
        model.Room = new Bounds(Vector3.Zero, new Vector3(2 * radius + 16, 14, 2 * radius + 16));
        for (int i = 0; i < 2 * most; i++)
            model.Pieces[i] = new JointedPiece(wing, [], Feathers);

        for (int i = 0; i < most; i++)
            luck[i] = new Vector4(chance.Range(0, 1.1f), chance.Range(-4f, 4f), chance.Range(-3f, 3f), chance.Range(0, MathF.Tau));
    }

    protected override void Frame()
    {
        passed += Clock.Delta;
        time += Clock.Delta;
        if (++frame % _updateDivisor != 0)
            return;

        Wander(passed);
        angle += speed / radius * passed;
        passed = 0;
        bool isDry = RainSystem.Instance is not { stormPower: > 0.15f };
        for (int i = 0; i < most; i++)
            PlaceBird(i, isDry && i < _childAmount);

        model.Changed();
    }

    /// <summary>Another place near the player every now and then.</summary>
    private void Wander(float seconds)
    {
        var player = GameManager.Instance?.Vehicle.Alive()?.Transform.Position ?? Vector3.Zero;
        wait -= seconds;
        if (wait <= 0 || Vector3.Distance(goal with { Y = 0 }, player with { Y = 0 }) > 2 * farthest)
        {
            wait = chance.Range(0.5f, 1.5f) * wanderTime;
            goal = player + new Vector3(chance.Range(-farthest, farthest), height + chance.Range(-5f, 9f), chance.Range(-farthest, farthest));
        }

        if (middle == Vector3.Zero)
            middle = goal;

        middle = Maths.Follow(middle, goal, ref change, 6, seconds);
        Transform.Position = middle;
    }

    private void PlaceBird(int number, bool isThere)
    {
        var own = luck[number];
        float place = angle + own.X, away = radius + own.Y;
        var (sin, cos) = MathF.SinCos(place);
        var at = new Vector3(away * cos, own.Z + MathF.Sin(place * 2 + own.W), away * sin);
        const float lean = 0.45f; // radians, into the curve
        var body = Matrix4x4.CreateRotationZ(lean) * Matrix4x4.CreateRotationY(-place) * Matrix4x4.CreateTranslation(at);

        // They beat their wings for a while, then glide.
        float beat = time * 11 + own.W, glide = MathF.Sin(time * 0.9f + own.W * 3);
        float lift = glide > 0.2f ? 0.16f : 0.2f + 0.55f * MathF.Sin(beat);
        float size = isThere ? 1 : 0;
        model.Poses[2 * number] = Matrix4x4.CreateScale(size) * Matrix4x4.CreateRotationZ(lift) * body;
        model.Poses[2 * number + 1] = Matrix4x4.CreateScale(size) * Matrix4x4.CreateRotationY(MathF.PI) * Matrix4x4.CreateRotationZ(-lift) * body;
    }

    /// <summary>The right one with half of the body; the left one is the same, turned round.</summary>
    private static Mesh MakeWing()
    {
        Vector3 front = new(0, 0, 0.12f), back = new(0, 0, -0.12f), bend = new(0.34f, 0.03f, 0.09f), bendBack = new(0.34f, 0.03f, -0.09f);
        Vector3 tip = new(0.68f, 0, 0.02f), tipBack = new(0.66f, 0, -0.04f);
        var mesh = new MeshBuilder { Finish = new Finish(Color.White) { Paint = 1 } };
        mesh.Rod(new Vector3(0, -0.01f, -0.28f), new Vector3(0, -0.01f, 0.28f), 0.05f, 0.05f, 5);
        Both(back, front, bend, bendBack);
        Both(bendBack, bend, tip, tipBack);
        return mesh.Build("Wing");

        void Both(Vector3 a, Vector3 b, Vector3 c, Vector3 d)
        {
            mesh.Quad(a, b, c, d);
            mesh.Quad(d, c, b, a);
        }
    }
}
