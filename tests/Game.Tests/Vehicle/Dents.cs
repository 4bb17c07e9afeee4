using Kerbline.Engine.Drawing;
using Kerbline.Engine.Hosting;
using VirovovIror.Vehicles;

namespace Kerbline.Game.Tests.Vehicles;

/// <summary>What a blow does to a surface.</summary>
public sealed class Dents
{
    [Theory, InlineData(0), InlineData(0.2f), InlineData(-0.45f)]
    public void WritingCanStillBeRead(float aside)
    {
        using var game = new HeadlessHost();
        var builder = new MeshBuilder { Finish = new Finish(Color.White) };
        const float field = 0.08f;
        for (int x = -12; x < 12; x++)
        {
            for (int y = 0; y < 24; y++)
                builder.Quad(At(x, y), At(x, y + 1), At(x + 1, y + 1), At(x + 1, y));
        }

        SolidLetters.Add(builder, "HM 8", new Vector3(0, 0.5f, 0.004f), -Vector3.UnitX, Vector3.UnitY, 0.09f); // a bus has its destination above the plate
        SolidLetters.Add(builder, "7 VILLAGE", new Vector3(0, 1.4f, 0.004f), -Vector3.UnitX, Vector3.UnitY, 0.14f);
        var model = new SceneObject("Front").Add<Model>(model => model.Mesh = builder.Build("Front"));
        var surface = new DentedModel(model);
        foreach (float height in new[] { 0.5f, 1.4f })
            surface.Dent(new Press(new Vector3(aside, height, 0), new Vector3(0, 0, -0.2f), Radius: 0.5f, Noise: 0, Most: 0.5f));

        var corners = model.Mesh!.Vertices.ToArray();
        Assert.Contains(corners, corner => corner.Position.Z < -0.05f);
        foreach (var line in corners.Where(corner => corner.Finish.Writing).GroupBy(corner => corner.Position.Y > 1))
        {
            float depth = line.First().Position.Z, end = line.Max(corner => corner.Position.X);
            Assert.All(line, corner => Assert.Equal(depth, corner.Position.Z, 0.0001f));
            Assert.DoesNotContain(corners, corner => MathF.Abs(corner.Position.X) < end
                && MathF.Abs(corner.Position.Y - (line.Key ? 1.4f : 0.5f)) < 0.07f && corner.Position.Z > depth + 0.0001f);
        }

        static Vector3 At(int x, int y) => new(x * field, y * field, 0);
    }

    /// <summary>Where it stayed before the dent it darkened that like dirt.</summary>
    [Fact]
    public void WhatCastsTheShadowGivesWay()
    {
        using var game = new HeadlessHost();
        var builder = new MeshBuilder { Finish = new Finish(Color.White) };
        builder.Quad(new(-1, 0, 0), new(-1, 2, 0), new(1, 2, 0), new(1, 0, 0));
        var outline = builder.Build("Shadow");
        var model = new SceneObject("Door").Add<Model>(model => (model.Mesh, model.ShadowMesh) = (builder.Build("Door"), outline));
        var surface = new DentedModel(model);
        surface.Dent(new Press(new Vector3(0.3f, 1.2f, 0), new Vector3(0, 0, -0.2f), Radius: 0.5f, Noise: 0, Most: 0.5f));
        Assert.InRange(model.ShadowMesh!.Vertices.ToArray().Min(corner => corner.Position.Z), -0.2f, -0.15f);
        surface.Restore();
        Assert.Same(outline, model.ShadowMesh);
    }
}
