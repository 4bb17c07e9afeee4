using System.Diagnostics;

namespace Kerbline.Engine.Physics;

/// <summary>
/// A little world out of sight in which boxes drive, crash and are asked for, until the machine code of all that is ready.
/// </summary>
internal static class Rehearsal
{
    private const double seconds = 0.7;

    public static void Play()
    {
        long began = Stopwatch.GetTimestamp();
        while (Stopwatch.GetElapsedTime(began).TotalSeconds < seconds)
        {
            using var world = new PhysicsWorld(new LayerTable());
            AddGround(world);
            AddThings(world);
            for (int i = 0; i < 100 && Stopwatch.GetElapsedTime(began).TotalSeconds < seconds; i++)
                Step(world);
        }
    }

    private static void AddGround(PhysicsWorld world)
    {
        const int side = 20;
        var points = new Vector3[side * side];
        var indices = new List<int>();
        for (int i = 0; i < points.Length; i++)
        {
            int x = i % side, z = i / side;
            points[i] = new(x * 4 - 40, 0.2f * MathF.Sin(x), z * 4 - 40);
            if (x > 0 && z > 0)
                indices.AddRange([i - side - 1, i - 1, i - side, i - side, i - 1, i]);
        }

        Add(world, world.AddScenery(Vector3.Zero, Quaternion.Identity), ShapeForm.Mesh(points, indices.ToArray()));
        Add(world, world.AddScenery(new(0, 1, 15), Quaternion.Identity), ShapeForm.Box(Vector3.Zero, new(30, 4, 1)));
        Add(world, world.AddScenery(Vector3.Zero, Quaternion.Identity), ShapeForm.Box(Vector3.Zero, new(20)), isVolume: true);
    }

    private static void AddThings(PhysicsWorld world)
    {
        PhysicsBody? last = null;
        for (int i = 0; i < 24; i++)
        {
            var body = world.AddBody(new(i % 6 * 3 - 8, 1 + i / 6, i % 4 * 5 - 15), Quaternion.Identity);
            Add(world, body, (i % 4) switch
            {
                0 => ShapeForm.Ball(Vector3.Zero, 0.5f),
                1 => ShapeForm.Capsule(Vector3.Zero, Vector3.UnitX, 0.3f, 1.5f),
                _ => ShapeForm.Box(Vector3.Zero, new(1.8f, 1, 4))
            });
            body.SetMass(1000, new Vector3(1000));
            body.Velocity = new(0, 0, 5 + i);
            if (i % 8 == 7)
                new PhysicsJoint(world, body, last!, new(0, 0, 2), new(0, 0, -2), 0).LimitTwist(Vector3.UnitZ, -5, 5);

            last = body;
        }
    }

    private static void Add(PhysicsWorld world, PhysicsBody body, ShapeForm form, bool isVolume = false) =>
        world.Add(new PhysicsShape(body, form, Vector3.Zero, Quaternion.Identity, isVolume));

    private static void Step(PhysicsWorld world)
    {
        var query = new CastQuery(LayerSet.All) { Volumes = true, SmoothNormals = true };
        foreach (var body in world.Movers)
        {
            body.AddForceAt(new(0, 100, 3000), body.Position, wake: true);
            world.Casts.Ray(body.Position, -Vector3.UnitY, 3, query with { Except = body }, out _);
        }

        world.Casts.BallAll(Vector3.Zero, 1, Vector3.UnitZ, 20, query);
        world.Casts.InBox(new(Vector3.Zero, new(5)), Quaternion.Identity, query);
        world.Step(0.02f);
    }
}
