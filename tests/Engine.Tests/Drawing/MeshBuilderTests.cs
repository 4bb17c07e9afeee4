using Kerbline.Engine.Drawing;

namespace Kerbline.Engine.Tests.Drawing;

public class MeshBuilderTests
{
    private static readonly Vector3 Centre = new(1, 2, 3);

    public static TheoryData<string, Action<MeshBuilder>, int> Solids => new()
    {
        { "box", builder => builder.Box(Centre, new(1, 2, 3)), 12 },
        { "bevelled box", builder => builder.Box(Centre, new(1, 2, 3), 0.1f), 44 },
        { "rod", builder => builder.Rod(Centre - Vector3.UnitX, Centre + Vector3.UnitX, 0.3f, 0.2f, 8), 28 },
        { "cone", builder => builder.Rod(Centre - Vector3.UnitY, Centre + Vector3.UnitY, 0.3f, 0, 8), 14 },
        { "ball", builder => builder.Ball(Centre, 0.5f, 2), 320 },
        { "lathe", Bottle, 32 }
    };

    [Theory, MemberData(nameof(Solids))]
    public void SolidsAreClosedAndShowTheirOutside(string name, Action<MeshBuilder> add, int triangles)
    {
        foreach (var place in new[] { Matrix4x4.Identity, Matrix4x4.CreateScale(-2, 1, 1), Matrix4x4.CreateRotationZ(1) })
        {
            var builder = new MeshBuilder { Place = place };
            add(builder);
            builder.Tidy();

            Assert.Equal((name, triangles), (name, builder.Indices.Length / 3));
            var centre = Vector3.Transform(Centre, place);
            var edges = new Dictionary<(Vector3, Vector3), int>();
            for (int i = 0; i < builder.Indices.Length; i += 3)
            {
                var a = builder.Vertices[builder.Indices[i]];
                var b = builder.Vertices[builder.Indices[i + 1]];
                var c = builder.Vertices[builder.Indices[i + 2]];
                var front = Vector3.Cross(b.Position - a.Position, c.Position - a.Position);
                Assert.True(Vector3.Dot(front, a.Position - centre) > 0, $"{name}: triangle {i / 3} faces inwards");
                Assert.True(Vector3.Dot(front, a.Normal + b.Normal + c.Normal) > 0, $"{name}: normals of triangle {i / 3}");
                foreach (var (from, to) in new[] { (a, b), (b, c), (c, a) })
                {
                    edges[(from.Position, to.Position)] = edges.GetValueOrDefault((from.Position, to.Position)) + 1;
                    edges[(to.Position, from.Position)] = edges.GetValueOrDefault((to.Position, from.Position)) - 1;
                }
            }

            Assert.All(edges.Values, open => Assert.Equal(0, open));
        }
    }

    [Fact]
    public void ABandKeepsItsWidthRoundACornerAndLiesFaceUp()
    {
        var builder = new MeshBuilder();
        builder.Band([new(0, 0, 0), new(0, 0, 10), new(10, 0, 10)], 2);

        Assert.Contains(builder.Vertices.ToArray(), vertex => Vector3.Distance(vertex.Position, new(-1, 0, 11)) < 1e-4f);
        Assert.Contains(builder.Vertices.ToArray(), vertex => Vector3.Distance(vertex.Position, new(1, 0, 9)) < 1e-4f);
        for (int i = 0; i < builder.Indices.Length; i += 3)
        {
            var a = builder.Vertices[builder.Indices[i]].Position;
            var front = Vector3.Cross(builder.Vertices[builder.Indices[i + 1]].Position - a,
                builder.Vertices[builder.Indices[i + 2]].Position - a);
            Assert.True(front.Y > 0);
        }
    }

    private static void Bottle(MeshBuilder builder)
    {
        var place = builder.Place;
        builder.Place = Matrix4x4.CreateTranslation(Centre) * place;
        builder.Lathe([new(0, -1), new(0.5f, -1), new(0.5f, 0.5f), new(0, 1)], 8);
        builder.Place = place;
    }
}
