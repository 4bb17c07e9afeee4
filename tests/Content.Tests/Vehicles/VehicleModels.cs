using System.Diagnostics;
using Kerbline.Content.Vehicles;
using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Tests.Vehicles;

public class VehicleModels
{
    /// <summary>From so many metres on; buses and lorries look as large from 1.4 times as far.</summary>
    private static readonly (float From, int Triangles)[] mostTriangles =
        [(0, 19_500), (3, 10_500), (5, 9_500), (9, 7_000), (17, 1_700), (27, 1_000), (48, 600), (90, 400)];

    public static TheoryData<string> Ids => [.. VehicleCatalogue.Ids, .. VehicleCatalogue.OthersIds];

    [Theory, MemberData(nameof(Ids))]
    public void EveryVehicleIsCompleteAndWithinItsBudget(string id)
    {
        var vehicle = VehicleCatalogue.Make(id)!;

        Assert.Equal(id, vehicle.Name);
        Assert.Equal(2, vehicle.Body.PartCount);
        Assert.Equal(vehicle.Materials.Count, vehicle.Body.PartCount);
        float size = vehicle.Boxes.Max(box => box.Size.Z) > 5 ? 1.4f : 1;
        foreach (var part in vehicle.Trailer == null ? [vehicle] : new[] { vehicle, vehicle.Trailer })
        {
            foreach (var (from, mesh) in part.Levels.Prepend(new DetailLevel(0, part.Body)))
                Assert.InRange(mesh!.Indices.Length / 3, 20, mostTriangles.Last(most => from >= most.From * size).Triangles);

            GlowChannel[] rear = [VehicleLamps.Tail, VehicleLamps.Brake, VehicleLamps.Left, VehicleLamps.Right];
            Assert.All(rear, lamp => Assert.Contains(part.Lamps, place => place.Channel == lamp && place.Direction.Z < 0));
            Assert.True(part.Wheels.Count >= (part == vehicle ? 4 : 2) && part.Wheels.Count % 2 == 0);
            Assert.Equal(0, part.Wheels.Sum(wheel => wheel.Place.X), 3);
            Assert.All(part.Wheels, wheel => Assert.Equal(wheel.Radius, wheel.Place.Y, 3));
            Assert.All(part.Boxes, box => Assert.InRange(box.Min.Y, 0.1f, 1.5f));
        }

        Assert.Contains(vehicle.Lamps, lamp => lamp is { Channel: VehicleLamps.Head, Direction.Z: > 0, Position.X: < 0 });
        Assert.Contains(vehicle.Lamps, lamp => lamp is { Channel: VehicleLamps.Head, Direction.Z: > 0, Position.X: > 0 });
        Assert.True(vehicle.Cabin!.Eyes.Y < vehicle.Bounds.Max.Y);
        Assert.Equal(vehicle.Trailer != null, vehicle.Coupling != null);
    }

    [Theory, MemberData(nameof(Ids))]
    public void NoLookFindsAHoleInTheBody(string id)
    {
        var vehicle = VehicleCatalogue.Make(id)!;
        var chance = new Random(4);
        foreach (var mesh in new[] { vehicle.Body, vehicle.Levels.Single(level => level.From == vehicle.OpenUntil).Mesh! })
        {
            var holes = new List<string>();
            for (int i = 0; i < 500; i++)
            {
                // From the eyes of somebody beside it to a point in the middle of it.
                double angle = chance.NextDouble() * Math.Tau;
                var eye = vehicle.Bounds.Centre + new Vector3((float)Math.Sin(angle) * 9, 0.4f + 5 * chance.NextSingle(), (float)Math.Cos(angle) * 14);
                var inside = vehicle.Bounds.Centre + vehicle.Bounds.Size * 0.8f *
                    new Vector3(chance.NextSingle() - 0.5f, (chance.NextSingle() - 0.5f) * 0.5f, chance.NextSingle() - 0.5f);
                if (FirstHole(mesh, eye, Vector3.Normalize(inside - eye)) is { } hole) holes.Add($"{hole:0.00} from {eye:0.0}");
            }

            Assert.True(holes.Count == 0, $"{mesh.Name}: {holes.Count} holes, at {string.Join(" ", holes.Take(12))}");
        }
    }

    [Theory, MemberData(nameof(Ids))]
    public void BothSidesAreAlike(string id)
    {
        // Doors and pipes differ; the outline does not.
        var mesh = VehicleCatalogue.Make(id)!.Shadow;
        foreach (float height in (ReadOnlySpan<float>)[0.2f, 0.6f, 1])
        {
            var slice = mesh.Vertices.ToArray().Where(vertex => vertex.Position.Y <= mesh.Bounds.Max.Y * height).ToArray();
            Assert.Equal(slice.Max(vertex => vertex.Position.X), -slice.Min(vertex => vertex.Position.X), 0.08f);
        }
    }

    [Fact]
    public void BuildingOneTakesLessThanAMoment()
    {
        foreach (string id in VehicleCatalogue.Ids) VehicleCatalogue.Make(id);
        foreach (string id in VehicleCatalogue.Ids)
        {
            // Others may use the machine meanwhile: the best of a few counts.
            double best = double.MaxValue;
            for (int i = 0; i < 20 && best > 150; i++)
            {
                var watch = Stopwatch.StartNew();
                VehicleCatalogue.Make(id);
                best = Math.Min(best, watch.Elapsed.TotalMilliseconds);
            }

            Assert.True(best < 150, $"{id} took {best:0} ms");
        }
    }

    /// <summary>Where a look meets the back of a triangle, which is not drawn, before any front.</summary>
    private static Vector3? FirstHole(Mesh mesh, Vector3 eye, Vector3 way)
    {
        // Linings lie exactly on the inside of the skin.
        const float Skin = 0.002f;
        float front = float.MaxValue, back = float.MaxValue;
        var vertices = mesh.Vertices;
        var indices = mesh.Indices;
        for (int i = 0; i < indices.Length; i += 3)
        {
            Vector3 a = vertices[indices[i]].Position, ab = vertices[indices[i + 1]].Position - a, ac = vertices[indices[i + 2]].Position - a;
            var cross = Vector3.Cross(way, ac);
            float area = Vector3.Dot(ab, cross);
            if (MathF.Abs(area) < 1e-9f) continue;
            var from = eye - a;
            float u = Vector3.Dot(from, cross) / area;
            if (u is < 0 or > 1) continue;
            var other = Vector3.Cross(from, ab);
            float v = Vector3.Dot(way, other) / area, distance = Vector3.Dot(ac, other) / area;
            if (v < 0 || u + v > 1 || distance <= 0) continue;
            if (area > 0) front = MathF.Min(front, distance);
            else back = MathF.Min(back, distance);
        }

        return back + Skin < front ? eye + way * back : null;
    }
}
