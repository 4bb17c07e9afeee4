using Kerbline.Engine.Drawing;

namespace Kerbline.Engine.Tests.Drawing;

/// <summary>Sun, lamps, wetness and materials change what is seen.</summary>
public class LightAndShade
{
    private static readonly Color grey = new(0.5f, 0.5f, 0.5f);

    [Fact]
    public void TheSunThrowsAShadow()
    {
        using var studio = new Studio();
        studio.Air.ToSun = new Vector3(1, 2, 0);
        LookDown(studio);
        Studio.Put("Ground", new Vector3(0, -0.5f, 0), new Vector3(60, 1, 60), grey, Shading.Ground);
        var box = Studio.Put("Box", new Vector3(0, 3, 0), new Vector3(2), grey);

        var picture = studio.Shoot();
        picture.Save("shadow");
        var shaded = studio.At(new Vector3(-1.5f, 0, 0));
        var sunny = studio.At(new Vector3(4, 0, 4));
        Assert.True(picture.Light(shaded) < picture.Light(sunny) * 0.7f);

        studio.Air.Shadows = new ShadowLook { Strength = 0.5f };
        Assert.Equal((picture.Light(shaded) + picture.Light(sunny)) / 2, studio.Shoot().Light(shaded), 0.1f * picture.Light(sunny));
        studio.Air.Shadows = new ShadowLook { NearPlane = 200 }; // the box lies before it
        Assert.True(studio.Shoot().Light(shaded) > picture.Light(sunny) * 0.9f);
        studio.Air.Shadows = new ShadowLook();
        Assert.Equal(picture.Light(shaded), studio.Shoot().Light(shaded));

        box.CastsShadow = false;
        Assert.True(studio.Shoot().Light(shaded) > picture.Light(sunny) * 0.9f);
    }

    [Fact]
    public void ShadowsOfWhatStandsStillOutlastThoseThatPassOverThem()
    {
        using var studio = new Studio();
        studio.Air.ToSun = new Vector3(1, 2, 0);
        LookDown(studio);
        Studio.Put("Ground", new Vector3(0, -0.5f, 0), new Vector3(60, 1, 60), grey, Shading.Ground);
        var still = Studio.Put("Still", new Vector3(0, 3, 0), new Vector3(2), grey);
        still.StandsStill = true;
        var moving = Studio.Put("Moving", new Vector3(0, 3, 4), new Vector3(2), grey);

        var picture = studio.Shoot();
        Vector2 first = studio.At(new Vector3(-1.5f, 0, 0)), second = studio.At(new Vector3(-1.5f, 0, 4));
        float sunny = picture.Light(studio.At(new Vector3(4, 0, 4)));
        Assert.True(picture.Light(first) < sunny * 0.7f && picture.Light(second) < sunny * 0.7f);

        moving.Transform.Position = still.Transform.Position;
        studio.Shoot();
        moving.Transform.Position = new Vector3(0, 3, -4);
        picture = studio.Shoot();
        Assert.True(picture.Light(first) < sunny * 0.7f);
        Assert.True(picture.Light(second) > sunny * 0.9f);

        still.Enabled = false;
        Assert.True(studio.Shoot().Light(first) > sunny * 0.9f);
    }

    [Fact]
    public void LampsShineOnlyInTheDark()
    {
        using var studio = new Studio();
        LookDown(studio);
        Studio.Put("Ground", new Vector3(0, -0.5f, 0), new Vector3(60, 1, 60), grey, Shading.Ground);
        var lamp = new SceneObject("Lamp") { Transform = { Position = new Vector3(0, 6, 0) } }.Add<Light>();
        var air = studio.Air;
        air.Sun = air.LightFromAbove = new Color(0.03f, 0.04f, 0.08f);
        air.SunCastsShadows = false;
        air.TownLights = 1;

        var picture = studio.Shoot();
        picture.Save("lamp");
        Vector2 below = studio.At(Vector3.Zero), aside = studio.At(new Vector3(8, 0, 0));
        Assert.True(picture.Light(below) > picture.Light(aside) * 1.5f);

        lamp.Enabled = false;
        picture = studio.Shoot();
        Assert.True(picture.Light(below) < picture.Light(aside) * 1.2f);
    }

    /// <summary>It comes from a picture of the town then; with the lamps of two cars in a street the road was white.</summary>
    [Fact]
    public void ABeamLightsTheRoadAlikeWhenOthersAreNearer()
    {
        using var studio = new Studio();
        LookDown(studio);
        Studio.Put("Ground", new Vector3(0, -0.5f, 0), new Vector3(60, 1, 60), grey, Shading.Ground);
        var air = studio.Air;
        (air.Sun, air.LightFromAbove, air.SunCastsShadows, air.TownLights) = (new Color(0.03f, 0.04f, 0.08f), new Color(0.03f, 0.04f, 0.08f), false, 1);
        Add(new Vector3(0, 0.7f, -6), down: 4, brightness: 3);
        var road = studio.At(new Vector3(0, 0, 3));
        float alone = studio.Shoot().Light(road);
        for (int i = 0; i < 2; i++)
            Add(new Vector3(0, 18, 0), down: -90, brightness: 0.01f);

        Assert.InRange(studio.Shoot().Light(road) / alone, 0.75f, 1.33f);

        static void Add(Vector3 place, float down, float brightness)
        {
            var lamp = new SceneObject("Beam");
            lamp.Transform.Place(place, Maths.FromAngles(new Vector3(down, 0, 0)));
            lamp.Add<Light>(light => (light.Kind, light.Range, light.Brightness) = (LightKind.Beam, 40, brightness));
        }
    }

    [Fact]
    public void ValuesOfOneObjectLeaveTheOthersAlone()
    {
        using var studio = new Studio();
        var first = Studio.Put("First", new Vector3(-1, 0, 6), Vector3.One, grey);
        var second = Studio.Put("Second", new Vector3(1, 0, 6), Vector3.One, grey);
        (second.Mesh, second.Materials) = (first.Mesh, first.Materials);
        second.Set(ValueName.Color, new Color(1, 0, 0));

        var picture = studio.Shoot();
        picture.Save("values");
        var (left, right) = (picture[studio.At(first.Transform.Position)], picture[studio.At(second.Transform.Position)]);
        Assert.True(right.R > 2 * right.B);
        Assert.True(left.R < 1.5f * left.B);
        Assert.Equal(grey, first.GetColor(ValueName.Color));

        second.ClearValues();
        second.OwnMaterials[0].Color = new Color(0, 0, 1);
        Assert.Equal(grey, first.Material!.Color);
        var copy = World.Copy(second);
        copy.Transform.Position = new Vector3(0, 1.5f, 6);
        Assert.True(studio.Shoot()[studio.At(copy.Transform.Position)] is var blue && blue.B > 2 * blue.R);
    }

    private static void LookDown(Studio studio) =>
        studio.Camera.Transform.Place(new Vector3(0, 20, 0), Maths.FromAngles(new Vector3(90, 0, 0)));
}
