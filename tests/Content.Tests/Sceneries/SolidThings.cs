using Kerbline.Content.Sceneries;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Physics;
using VirovovIror;

namespace Kerbline.Content.Tests.Sceneries;

/// <summary>Nobody drives through what he sees.</summary>
public class SolidThings
{
    /// <summary>Woods give way, and the hull of a ferry lies in the water.</summary>
    private static readonly string[] others = ["Wood", "Ferry", "Ground", "Towers", "Water"];

    private readonly Collider[] near = new Collider[16];

    [Theory]
    [MemberData(nameof(CityTests.Towns), MemberType = typeof(CityTests))]
    public void WallsAtTheHeightOfACarHaveABody(string town)
    {
        const int copies = 60; // of one kind of thing
        const float inReach = 100; // metres from a lane
        using var game = new HeadlessHost(new HostOptions { Start = () => GameStart.Prepare(new StartChoice()) });
        Scenes.LoadNow("game_" + town);
        game.Step(3);
        Vector3[] lanes = [.. SceneryCatalogue.City(town)!.Streets.Lanes.Points.ToArray().Select(point => point.At)];
        var air = new Dictionary<string, Vector3>();
        foreach (var model in World.FindAll<Model>().Where(model => model.Mesh != null && !others.Contains(model.Name)))
            Look(model.Name, model.Mesh!, model.Transform.ToWorld);

        foreach (var models in World.FindAll<ManyModels>().Where(models => models.Mesh != null && !others.Contains(models.Name)))
        {
            foreach (var copy in models.Items[..Math.Min(copies, models.Count)].ToArray())
            {
                var turned = Matrix4x4.CreateScale(copy.Scale) * Matrix4x4.CreateFromQuaternion(copy.Rotation);
                Look(models.Name, models.Mesh!, turned * Matrix4x4.CreateTranslation(copy.Position));
            }
        }

        Assert.True(air.Count == 0, string.Join("; ", air.Select(thing => $"{thing.Key} at {thing.Value}")));

        void Look(string name, Mesh mesh, Matrix4x4 place)
        {
            for (int i = 0; i + 2 < mesh.Indices.Length && !air.ContainsKey(name); i += 3)
            {
                if (AirBehind(Corner(i), Corner(i + 1), Corner(i + 2)) is { } at && Array.Exists(lanes, lane => Vector3.Distance(lane, at) < inReach))
                    air[name] = at;
            }

            Vector3 Corner(int index) => Vector3.Transform(mesh.Vertices[mesh.Indices[index]].Position, place);
        }
    }

    /// <returns>A place on the triangle, if it is a wall above the land and nothing solid is there.</returns>
    private Vector3? AirBehind(Vector3 a, Vector3 b, Vector3 c)
    {
        const float bumper = 0.7f, smallest = 0.15f, narrowest = 0.25f, slack = 0.3f; // m, m2, m, m
        var normal = Vector3.Cross(b - a, c - a) / 2;
        if (normal.Length() < smallest || MathF.Abs(normal.Y) > 0.35f * normal.Length())
            return null;

        float low = MathF.Min(a.Y, MathF.Min(b.Y, c.Y));
        var middle = (a + b + c) / 3;
        if (!Casts.Ray(middle with { Y = MathF.Min(middle.Y, low + 0.6f) + 0.3f }, -Vector3.UnitY, 30, LayerSet.All, out var ground) || !IsLand(ground.Collider))
            return null;

        float height = ground.Point.Y + bumper;
        var edges = new (Vector3 From, Vector3 To)[] { (a, b), (b, c), (c, a) };
        Vector3[] cut = [.. edges.Where(edge => (edge.From.Y - height) * (edge.To.Y - height) < 0)
            .Select(edge => Vector3.Lerp(edge.From, edge.To, (height - edge.From.Y) / (edge.To.Y - edge.From.Y)))];
        if (cut.Length < 2 || Vector3.Distance(cut[0], cut[1]) < narrowest)
            return null;

        var at = (cut[0] + cut[1]) / 2;
        int found = Casts.InBall(at, slack, LayerSet.All, near);
        return near.AsSpan(0, found).ToArray().Any(thing => !thing.IsVolume && !IsLand(thing)) ? null : at;
    }

    private static bool IsLand(Collider thing) => thing is MeshShape;
}
