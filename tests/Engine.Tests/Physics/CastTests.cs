using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;

namespace Kerbline.Engine.Tests.Physics;

public class CastTests
{
    private static readonly Vector3 ahead = Vector3.UnitZ;

    [Fact]
    public void RaysTellWhatTheyHit()
    {
        using var game = new Playground(ground: false);
        var near = AddBox(game, "Near", new(0, 0, 5), layer: 2);
        var far = AddBox(game, "Far", new(0, 0, 10));
        var zone = AddBox(game, "Zone", new(0, 0, 3));
        zone.IsVolume = true;
        near.Surface = new Surface("Wood");

        Assert.True(Casts.Ray(Vector3.Zero, ahead * 7, 20, LayerSet.All, out var hit));
        Assert.Equal((near, -ahead, 4.5f, near.Surface), (hit.Collider, hit.Normal, hit.Distance, hit.Surface));
        Assert.Equal(new(0, 0, 4.5f), hit.Point);

        var hits = new Hit[8];
        Assert.Equal(3, Casts.Ray(Vector3.Zero, ahead, 20, new CastFilter(LayerSet.All) { Volumes = true }, hits));
        Assert.Equal([zone, near, far], hits.Take(3).Select(each => each.Collider));
        Assert.Equal(1, Casts.Ray(Vector3.Zero, ahead, 20, LayerSet.Of(2), hits.AsSpan(0, 1)));

        // From inside, too short, and no question at all.
        Assert.True(Casts.Ray(new(0, 0, 5), ahead, 20, LayerSet.All, out hit) && hit.Collider == far);
        Assert.False(Casts.Ray(Vector3.Zero, ahead, 4.4f, LayerSet.All, out _));
        foreach (float length in (float[])[0, -1, float.NaN])
            Assert.False(Casts.Ray(Vector3.Zero, ahead, length, LayerSet.All, out _));

        Assert.False(Casts.Ray(new(float.NaN, 0, 0), ahead, 5, LayerSet.All, out _));
        Assert.False(Casts.Ray(Vector3.Zero, Vector3.Zero, 5, LayerSet.All, out _));
    }

    [Fact]
    public void SweepsMeetWithTheirSize()
    {
        using var game = new Playground(ground: false);
        var wall = AddBox(game, "Wall", new(0, 0, 10), new(4, 4, 2));
        Assert.True(Casts.Ball(Vector3.Zero, 0.6f, ahead, 20, LayerSet.All, out var hit));
        Assert.Equal((8.4f, -1), (MathF.Round(hit.Distance, 3), MathF.Round(hit.Normal.Z, 3)));

        // What it overlaps at the start counts only on request.
        Assert.False(Casts.Ball(new(0, 0, 8.8f), 0.6f, ahead, 20, LayerSet.All, out _));
        Assert.True(Casts.Ball(new(0, 0, 8.8f), 0.6f, ahead, 20, new CastFilter(LayerSet.All) { StartOverlaps = true }, out hit));
        Assert.Equal((0, wall), (hit.Distance, hit.Collider));

        var hits = new Hit[4];
        var turn = Maths.FromAngles(new(0, 45, 0));
        Assert.Equal(1, Casts.Box(new(Vector3.Zero, new(2)), turn, ahead, 20, LayerSet.All, hits));
        Assert.Equal(9 - MathF.Sqrt(2), hits[0].Distance, 3);

        var found = new Collider[4];
        Assert.Equal(0, Casts.InBox(new(new(2.9f, 0, 8), new(1.6f)), Quaternion.Identity, LayerSet.All, found));
        Assert.Equal(1, Casts.InBox(new(new(2.5f, 0, 8.5f), new(1.6f)), turn, LayerSet.All, found));
        Assert.Equal(1, Casts.InBall(new(0, 0, 8.5f), 0.6f, LayerSet.All, found));
        Assert.Same(wall, found[0]);
    }

    [Fact]
    public void AnswersSeeTheWorldAsItIsNow()
    {
        using var game = new Playground(ground: false);
        var parent = game.Add("Parent", Vector3.Zero);
        var box = AddBox(game, "Box", new(0, 0, 5));
        box.Transform.SetParent(parent.Transform);
        Assert.True(Hits(5));
        parent.Transform.Position = new(0, 0, 20);
        Assert.False(Hits(5));
        Assert.True(Hits(25));
        Assert.Equal(new(0, 0, 25), box.Bounds.Centre);
        box.Size = new(1, 1, 30);
        Assert.True(Hits(12));
        parent.Transform.LocalScale = new(0.5f);
        Assert.False(Hits(12));
        box.Enabled = false;
        Assert.False(Hits(25));
        box.Enabled = true;
        Assert.True(Hits(22.5f));
        World.DestroyNow(parent);
        Assert.False(Hits(22.5f));

        static bool Hits(float z) => Casts.Ray(new(0, 5, z), -Vector3.UnitY, 10, LayerSet.All, out _);
    }

    [Fact]
    public void MeshesAreSolidFromTheirFrontWithASurfaceForEachPart()
    {
        using var game = new Playground(ground: false);
        Surface asphalt = new("Asphalt"), grass = new("Grass");
        var builder = new MeshBuilder();
        builder.Quad(new(-5, 0, -5), new(-5, 0, 5), new(0, 0, 5), new(0, 0, -5));
        builder.NextPart();
        builder.Quad(new(0, 0, -5), new(0, 0, 5), new(5, 1, 5), new(5, 1, -5));
        var road = game.Add("Road", new(100, 0, 0));
        road.Add<MeshShape>(mesh => (mesh.Mesh, mesh.PartSurfaces) = (builder.Build("Road"), [asphalt, grass]));

        Assert.Same(asphalt, SurfaceAt(-1));
        Assert.Same(grass, SurfaceAt(1));
        Assert.False(Casts.Ray(new(99, -5, 0), Vector3.UnitY, 10, LayerSet.All, out _));

        // Flat triangles for most, a smooth bend for wheels.
        Assert.True(Casts.Ray(new(100.01f, 5, 0.3f), -Vector3.UnitY, 10, LayerSet.All, out var flat));
        var forWheels = new CastFilter(LayerSet.All) { SmoothNormals = true };
        Assert.True(Casts.Ray(new(100.01f, 5, 0.3f), -Vector3.UnitY, 10, forWheels, out var smooth));
        Assert.InRange(Maths.Angle(flat.Normal, Vector3.UnitY), 11.2f, 11.4f);
        Assert.InRange(Maths.Angle(smooth.Normal, Vector3.UnitY), 5, 6.5f);

        // Mirrored, it still faces up.
        road.Transform.LocalScale = new(-1, 1, 1);
        Assert.Same(grass, SurfaceAt(-1));

        static Surface SurfaceAt(float x) =>
            Casts.Ray(new(100 + x, 5, 0.3f), -Vector3.UnitY, 10, LayerSet.All, out var hit) ? hit.Surface : Surface.Plain;
    }

    [Fact]
    public void CollidersOverlapWhateverTheirKind()
    {
        using var game = new Playground(ground: false);
        var builder = new MeshBuilder();
        builder.Box(Vector3.Zero, new(2));
        var mesh = builder.Build("Block");
        var block = game.Add("Block", Vector3.Zero).Add<MeshShape>(shape => shape.Mesh = mesh);
        var hull = game.Add("Hull", new(1.9f, 0, 0)).Add<HullShape>(shape => shape.Mesh = mesh);
        var zone = AddBox(game, "Zone", new(4, 0, 0), new(2.4f));
        zone.IsVolume = true;
        Assert.True(Casts.Overlap(block, hull));
        Assert.True(Casts.Overlap(hull, zone));
        Assert.False(Casts.Overlap(zone, block));
        hull.Transform.Position = new(2.1f, 0, 0);
        Assert.False(Casts.Overlap(hull, block));
    }

    private static BoxShape AddBox(Playground game, string name, Vector3 place, Vector3? size = null, int layer = 0)
    {
        var thing = game.Add(name, place);
        thing.Layer = layer;
        return thing.Add<BoxShape>(box => box.Size = size ?? Vector3.One);
    }
}
