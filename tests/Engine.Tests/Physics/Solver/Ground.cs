using Kerbline.Engine.Physics;

namespace Kerbline.Engine.Tests.Physics.Solver;

/// <summary>Pieces from which tests of the solver are built.</summary>
internal static class Ground
{
    public static readonly Quaternion Level = Quaternion.Identity;

    public static PhysicsWorld NewWorld() => new(new LayerTable());

    /// <summary>A level square of quads, its middle at the place.</summary>
    public static PhysicsShape AddTile(this PhysicsWorld world, Vector3 place, int quads, float quad, Quaternion? turn = null)
    {
        var points = new List<Vector3>();
        var indices = new List<int>();
        float half = quads * quad / 2;
        for (int z = 0; z <= quads; z++)
        {
            for (int x = 0; x <= quads; x++)
                points.Add(new(x * quad - half, 0, z * quad - half));
        }

        for (int z = 0; z < quads; z++)
        {
            for (int x = 0; x < quads; x++)
            {
                int a = z * (quads + 1) + x, b = a + 1, c = a + quads + 1, d = c + 1;
                indices.AddRange([a, c, b, b, c, d]);
            }
        }

        var form = ShapeForm.Mesh(points.ToArray(), indices.ToArray());
        return world.AddScenery(form, place, turn ?? Level);
    }

    public static PhysicsShape AddScenery(this PhysicsWorld world, ShapeForm form, Vector3 place, Quaternion? turn = null)
    {
        return world.AddShape(world.AddScenery(place, turn ?? Level), form);
    }

    public static PhysicsBody AddBox(this PhysicsWorld world, Vector3 place, Vector3 size, float mass,
        BodyKind kind = BodyKind.Dynamic, float friction = 0.6f)
    {
        var body = world.AddBody(place, Level, kind);
        var square = size * size;
        body.SetMass(mass, mass / 12 * new Vector3(square.Y + square.Z, square.X + square.Z, square.X + square.Y));
        world.AddShape(body, ShapeForm.Box(Vector3.Zero, size)).Friction = friction;
        return body;
    }

    public static PhysicsShape AddShape(this PhysicsWorld world, PhysicsBody body, ShapeForm form, bool isVolume = false)
    {
        var shape = new PhysicsShape(body, form, Vector3.Zero, Quaternion.Identity, isVolume);
        world.Add(shape);
        return shape;
    }

    public static void Run(this PhysicsWorld world, int steps, Action? before = null)
    {
        for (int i = 0; i < steps; i++)
        {
            before?.Invoke();
            world.Step(0.02f);
        }
    }
}
