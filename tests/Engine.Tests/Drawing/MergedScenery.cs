using Kerbline.Engine.Drawing;
using Kerbline.Engine.Hosting;

namespace Kerbline.Engine.Tests.Drawing;

/// <summary>Fixed things are drawn together and stay as changeable as others.</summary>
public class MergedScenery
{
    private static readonly Color red = new(0.9f, 0.05f, 0.05f);

    [Fact]
    public void APieceLooksLikeItsMembersAndLetsThemGo()
    {
        using var studio = new Studio();
        var street = new SceneObject("Street");
        var material = new Material(Shading.Solid);
        var houses = Enumerable.Range(0, 5).Select(i => House(street, i * 3 - 6, material)).ToArray();
        houses[1].Tint = red;
        var before = studio.Shoot();

        Scenery.Merge(street);
        var merged = studio.Shoot();
        merged.Save("merged");
        foreach (var house in houses)
        {
            Color old = before[studio.At(house.Transform.Position)], now = merged[studio.At(house.Transform.Position)];
            Assert.Equal(old.R, now.R, 0.04f);
            Assert.Equal(old.G, now.G, 0.04f);
            Assert.True(house.IsSeen);
        }

        houses[2].Enabled = false;
        houses[3].Tint = red;
        houses[4].Transform.Position += new Vector3(0, 50, 0);
        Scenery.Merge(street);
        var changed = studio.Shoot();
        changed.Save("changed");
        Assert.True(IsRed(merged[studio.At(houses[1].Transform.Position)]));
        Assert.False(IsWall(changed[studio.At(houses[2].Transform.Position)]));
        Assert.True(IsRed(changed[studio.At(houses[3].Transform.Position)]));
        Assert.False(IsWall(changed[studio.At(new Vector3(6, 0, 12))]));

        houses[2].Enabled = true;
        Assert.True(IsWall(studio.Shoot()[studio.At(houses[2].Transform.Position)]));
        World.DestroyNow(street);
        Assert.False(IsWall(studio.Shoot()[studio.At(new Vector3(-6, 0, 12))]));
    }

    [Fact]
    public void ALoadedSceneIsMergedByItself()
    {
        using var studio = new Studio();
        Scenes.Register("town", Town);
        Assert.NotNull(Scenes.LoadNow("town"));

        studio.Step();
        Assert.InRange(Host.Current!.LastFrame.DrawCalls, 1, 15);

        static IEnumerable<float> Town(Scene scene)
        {
            var material = new Material(Shading.Solid);
            for (int i = 0; i < 60; i++) House(new SceneObject("Plot"), i % 10 - 5, material);
            yield return 1;
        }
    }

    private static Model House(SceneObject street, float x, Material material)
    {
        var builder = new MeshBuilder { Finish = new Finish(new Color(0.5f, 0.5f, 0.45f)) { Paint = 1 } };
        builder.Box(Vector3.Zero, new Vector3(2));
        var house = new SceneObject("House", street.Transform) { Fixed = true, Transform = { LocalPosition = new Vector3(x, 0, 12) } };
        return house.Add<Model>(model => (model.Mesh, model.Material, model.Tint) = (builder.Build("House"), material, new Color(0.8f, 0.7f, 0.1f)));
    }

    /// <summary>Yellow, where the sky behind is blue or white.</summary>
    private static bool IsWall(Color color) => color.B < 0.6f * color.R;

    private static bool IsRed(Color color) => color.R > 2 * color.G;
}
