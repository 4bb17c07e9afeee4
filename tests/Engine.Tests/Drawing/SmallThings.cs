using Kerbline.Engine.Drawing;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Interface;

namespace Kerbline.Engine.Tests.Drawing;

/// <summary>Lines, writing, shine, soft shadows and particles.</summary>
public class SmallThings
{
    [Fact]
    public void LinesAreAsWideAsTheySayFromEverySide()
    {
        using var studio = new Studio();
        (studio.Camera.Clearing, studio.Camera.Background) = (Clearing.Color, Color.Black);
        var lines = new SceneObject("Lines") { Transform = { Position = new Vector3(0, 0, 5) } }.Add<Lines>();
        lines.SetPoints([new Vector3(-2, 0, 0), new Vector3(0, 0, 0), new Vector3(0, 1.5f, 0)]);
        lines.Width = 0.3f;

        var picture = studio.Shoot();
        picture.Save("lines");
        Assert.True(IsLit(-1, 0.1f) && IsLit(0, 1) && IsLit(0, 0));
        Assert.False(IsLit(-1, 0.25f) || IsLit(1, 0) || IsLit(0.25f, 1));

        lines.SetPoints([new Vector3(1, -1, 0), new Vector3(1, 1, 0)]);
        lines.Width = 0;
        picture = studio.Shoot();
        Assert.True(IsLit(1, 0.5f) && !IsLit(0, 1) && !IsLit(1.1f, 0));

        // One pixel has room for a rounding error to each side.
        bool IsLit(float x, float y)
        {
            var place = studio.At(new Vector3(x, y, 5));
            return Enumerable.Range(-1, 3).Any(step => picture[place + new Vector2(step, 0)].R > 0.3f);
        }
    }

    [Fact]
    public void APaintedLineThatIsSeenFromItsEdgeDoesNotGrowOverTheRoad()
    {
        using var studio = new Studio();
        (studio.Camera.Clearing, studio.Camera.Background) = (Clearing.Color, Color.Black);
        var line = new MeshBuilder();
        foreach (var (x, y, aside) in new[] { (-4f, 0f, -0.1f), (-4, 0, 0.1f), (4, -0.4f, 0.1f), (4, -0.4f, -0.1f) }) // one end is as high as the eye
            line.Vertex(new Vertex(new Vector3(x, y, 30 + aside), Vector3.UnitY, new Finish(Color.White)) { Place = new Vector2(0, aside) });
        line.Triangle(0, 1, 2);
        line.Triangle(0, 2, 3);
        new SceneObject("Line").Add<Model>(model => (model.Mesh, model.Material) = (line.Build("Line"), new Material(Shading.Ground)));

        var picture = studio.Shoot();
        int lit = Enumerable.Range(0, Studio.Width * Studio.Height).Count(i => picture[i % Studio.Width, i / Studio.Width].R > 0.05f);
        Assert.InRange(lit, 1, Studio.Width);
    }

    [Fact]
    public void WordsAreReadFromBehindTheirObject()
    {
        using var studio = new Studio();
        (studio.Camera.Clearing, studio.Camera.Background) = (Clearing.Color, Color.Black);
        var sign = new SceneObject("Sign") { Transform = { Position = new Vector3(0, 0, 4) } }.Add<SignText>();
        (sign.Text, sign.Style, sign.Align) = ("LLLL", new TextStyle(100) { Weight = 900 }, TextAlign.Left);

        var picture = studio.Shoot();
        picture.Save("sign");
        Assert.InRange(sign.Size.X, 1.2f, 4);
        Assert.True(IsWritten(0.1f) && !IsWritten(-1.2f));

        sign.Transform.Angles = new Vector3(0, 180, 0);
        picture = studio.Shoot();
        Assert.False(IsWritten(0.1f) || IsWritten(-1.2f));

        // Anything in a field as wide as two letters.
        bool IsWritten(float from)
        {
            for (float x = from; x < from + 1.1f; x += 0.03f)
            {
                for (float y = -0.5f; y < 0.5f; y += 0.03f)
                {
                    if (picture.Light(studio.At(new Vector3(x, y, 4))) > 0.3f) return true;
                }
            }

            return false;
        }
    }

    [Fact]
    public void AGlowIsSeenFromItsFrontAndASoftShadowDarkensTheGround()
    {
        using var studio = new Studio();
        (studio.Camera.Clearing, studio.Camera.Background) = (Clearing.Color, Color.Black);
        Studio.Put("Ground", new Vector3(0, -2, 8), new Vector3(20, 1, 20), new Color(0.7f, 0.7f, 0.7f));
        var spot = new SceneObject("Lamp") { Transform = { Position = new Vector3(0, 0.8f, 6), Angles = new Vector3(0, 180, 0) } }.Add<GlowSpot>();
        var ground = studio.Shoot();
        Assert.True(ground.Light(studio.At(spot.Transform.Position)) > 0.2f);

        var shadow = new SceneObject("Shadow") { Transform = { Position = new Vector3(0, -1.48f, 8) } }.Add<SoftShadow>();
        spot.Transform.Angles = Vector3.Zero;
        var picture = studio.Shoot();
        picture.Save("shadow");
        Assert.True(picture.Light(studio.At(spot.Transform.Position)) < 0.05f);
        var place = studio.At(new Vector3(0, -1.5f, 8));
        Assert.True(picture.Light(place) < 0.8f * ground.Light(place));
        Assert.True(shadow.Bounds.Contains(new Vector3(0, -1.48f, 10)));
    }

    [Fact]
    public void SmokeIsLitAndFadesAtItsRims()
    {
        using var studio = new Studio();
        (studio.Camera.Clearing, studio.Camera.Background) = (Clearing.Color, Color.Black);
        var smoke = new SceneObject("Smoke") { Transform = { Position = new Vector3(0, 0, 4) } }.Add<Particles>();
        (smoke.StartSize, smoke.Speed, smoke.EndColor) = (new Spread(2), new Spread(0), Color.White);
        smoke.Burst(1);

        var picture = studio.Shoot();
        picture.Save("smoke");
        float middle = picture.Light(studio.At(new Vector3(0, 0, 4))), half = picture.Light(studio.At(new Vector3(0.5f, 0, 4)));
        Assert.True(middle > 0.5f && half > 0.1f && half < middle && picture.Light(studio.At(new Vector3(1.1f, 0, 4))) < 0.02f);
    }

    [Fact]
    public void ParticlesAreBornLiveAndEnd()
    {
        using var game = new HeadlessHost();
        var smoke = new SceneObject("Smoke") { Transform = { Angles = new Vector3(-90, 0, 0) } }.Add<Particles>(particles =>
        {
            (particles.PlayAtStart, particles.Rate, particles.Life, particles.Speed) = (true, 30, new Spread(2), new Spread(1));
            particles.Angle = 5;
        });

        game.StepSeconds(1);
        Assert.InRange(smoke.Alive, 28, 31);
        game.StepSeconds(3);
        Assert.InRange(smoke.Alive, 57, 62);
        Assert.True(smoke.IsPlaying);
        Assert.InRange(smoke.Bounds.Max.Y, 1.9f, 3.5f);

        smoke.Stop();
        game.StepSeconds(1);
        Assert.InRange(smoke.Alive, 28, 32);
        game.StepSeconds(1.1f);
        Assert.Equal((0, false), (smoke.Alive, smoke.IsPlaying));

        (smoke.Loop, smoke.Duration, smoke.Most) = (false, 0.5f, 10);
        smoke.Play();
        game.StepSeconds(0.6f);
        Assert.Equal((10, false), (smoke.Alive, smoke.IsPlaying));
        smoke.Clear();
        smoke.Burst(99);
        Assert.Equal(10, smoke.Alive);
        Assert.Empty(game.Errors);
    }
}
