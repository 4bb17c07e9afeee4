using Kerbline.Engine.Drawing;

namespace Kerbline.Engine.Tests.Drawing;

/// <summary>Copies without objects, bent meshes, see-through things, targets with clear parts.</summary>
public class ManyKinds
{
    private static readonly Color red = new(0.9f, 0.05f, 0.05f), green = new(0.05f, 0.8f, 0.05f);

    [Fact]
    public void CopiesChooseTheirDetailThemselves()
    {
        using var studio = new Studio();
        var far = Studio.Box(new Vector3(2, 8, 2));
        var many = new SceneObject("Many").Add<ManyModels>(models =>
        {
            (models.Mesh, models.Material) = (Studio.Box(Vector3.One), new Material(Shading.Solid) { Color = red });
            models.Levels = [new DetailLevel(30, far), new DetailLevel(100, null)];
            models.Count = 3;
        });
        many.Items[0].Position = new Vector3(-1, 0, 6);
        many.Items[1].Position = new Vector3(1, 0, 6);
        many.Items[2].Position = new Vector3(0, 0, 40);
        many.Items[1].Tint = green;
        many.Changed();

        var picture = studio.Shoot();
        picture.Save("many");
        Assert.True(IsRed(picture[studio.At(new Vector3(-1, 0, 6))]));
        Assert.True(IsRed(picture[studio.At(new Vector3(0, 3.5f, 40))]));
        Assert.Equal(6, many.Bounds.Min.Z, 1f);

        many.Items[2].Position = new Vector3(0, 0, 120);
        many.Changed();
        Assert.False(IsRed(studio.Shoot()[studio.At(new Vector3(0, 0, 120))]));
    }

    [Fact]
    public void ABentMeshFollowsItsBonesInCopiesToo()
    {
        using var studio = new Studio();
        var mesh = Studio.Box(new Vector3(1, 1, 1));
        var weights = new BoneWeights[mesh.Vertices.Length];
        for (int i = 0; i < weights.Length; i++)
            weights[i] = mesh.Vertices[i].Position.Y > 0 ? new BoneWeights(1, 1) : new BoneWeights(0, 1);

        mesh.Weights = weights;
        var body = new SceneObject("Body") { Transform = { Position = new Vector3(0, 0, 8) } };
        var hip = new SceneObject("Hip", body.Transform).Transform;
        var head = new SceneObject("Head", hip).Transform;
        head.LocalPosition = new Vector3(0, 0.5f, 0);
        body.Add<SkinnedModel>(model =>
        {
            (model.Mesh, model.Material) = (mesh, new Material(Shading.Solid) { Color = red });
            model.Bones = [hip, head];
        });
        var copy = World.Copy(body);
        copy.Transform.Position = new Vector3(3, 0, 8);
        copy.Transform.FindChild("Hip/Head")!.LocalPosition += new Vector3(0, 2, 0);

        var picture = studio.Shoot();
        picture.Save("bones");
        Assert.True(IsRed(picture[studio.At(new Vector3(0, 0, 8))]));
        Assert.False(IsRed(picture[studio.At(new Vector3(0, 2, 8))]));
        Assert.True(IsRed(picture[studio.At(new Vector3(3, 2, 8))]));
    }

    [Fact]
    public void SeeThroughThingsShowWhatLiesBehind()
    {
        using var studio = new Studio();
        Studio.Put("Back", new Vector3(0, 0, 8), new Vector3(4), red);
        var pane = Studio.Put("Pane", new Vector3(0, 0, 4), new Vector3(1, 1, 0.1f), green, Shading.SeeThrough);
        pane.Set(ValueName.Alpha, 0.4f);

        var color = studio.Shoot()[studio.At(pane.Transform.Position)];
        Assert.True(color.R > 0.2f && color.G > 0.2f);

        pane.Set(ValueName.Alpha, 0);
        Assert.True(IsRed(studio.Shoot()[studio.At(pane.Transform.Position)]));
    }

    [Fact]
    public void ATargetStaysClearWhereNothingWasDrawn()
    {
        using var studio = new Studio();
        studio.Camera.Enabled = false;
        studio.Camera.Target = RenderTarget.Create(64, 32);
        (studio.Camera.Clearing, studio.Camera.Background) = (Clearing.Color, Color.Clear);
        Studio.Put("Box", new Vector3(0, 0, 3), Vector3.One, red);
        studio.Step();
        studio.Camera.DrawNow();

        var pixels = new Pixels(Picture.Decode(studio.Camera.Target.ToPng())!);
        Assert.Equal(0, pixels[2, 2].A);
        Assert.Equal(1, pixels[32, 16].A);
        Assert.True(IsRed(pixels[32, 16]));
    }

    [Fact]
    public void QualityChangesThePictureButNotTheScreenshot()
    {
        using var studio = new Studio();
        Studio.Put("Box", new Vector3(0, 0, 6), Vector3.One, red);
        int changes = 0;
        Quality.Changed += () => changes++;
        Quality.Levels = [new QualityLevel("Poor") { PictureScale = 0.5f, ShadowDistance = 0 }, new QualityLevel("Good")];
        Assert.Equal("Poor", Quality.Current.Name);
        Assert.True(IsRed(studio.Shoot()[studio.At(new Vector3(0, 0, 6))]));

        Quality.Level = 7;
        Assert.Equal((1, "Good", 2), (Quality.Level, Quality.Current.Name, changes));
        var small = Screenshots.Take(scale: 0.25f, blur: 2);
        studio.Step();
        Assert.Equal((Studio.Width / 4, Studio.Height / 4), (small.Result!.Width, small.Result.Height));
    }

    private static bool IsRed(Color color) => color.R > 0.3f && color.R > 2 * color.G && color.R > 2 * color.B;
}
