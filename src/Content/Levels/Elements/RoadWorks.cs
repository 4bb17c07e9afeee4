using Dravosk.Gaming.Engine;
using Kerbline.Content.Sceneries.Furniture.Models;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;
using VirovovIror.Levels;
using VirovovIror.Utilities;

namespace Kerbline.Content.Levels.Elements;

/// <summary>A hole in the ground, striped boards round it that each level places, a lamp, and a board whose arrows run past it.</summary>
internal static class RoadWorks
{
    /// <summary>Boards that a level places.</summary>
    public const int Boards = 3;

    private const float LampHeight = 1.25f;

    private static readonly PerRun<Mesh> hole = new(MakeHole), post = new(MakePost), screen = new(MakeScreen);

    private static readonly PerRun<Material> arrows = new(() =>
        new Material(Shading.Flat) { Name = "Arrows", Picture = MakeArrow(), PictureScale = new Vector2(4, 1) });

    public static void Build(SceneObject root)
    {
        root.Add<Model>(model => (model.Mesh, model.Material, model.StandsStill) = (hole.Value, Plastic.Material, true));
        var boards = new Transform[Boards];
        for (int i = 0; i < Boards; i++)
            boards[i] = Barriers.AddBoard(root).Transform;

        var lamp = new SceneObject("Lamp", boards[0]);
        lamp.Add<Model>(model => (model.Mesh, model.Material, model.StandsStill) = (post.Value, Plastic.Material, true));
        var shine = new SceneObject("Shine", lamp.Transform);
        shine.Transform.LocalPosition = new Vector3(0.9f, LampHeight, 0);
        shine.Add<GlowSpot>(spot => (spot.Color, spot.Radius, spot.Directed, spot.Brightness) = (Color.Hex(0xFFB03A), 0.6f, false, 1.5f));
        shine.Add<FlareScaler>();

        var sign = new SceneObject("Arrows", boards[0]);
        sign.Add<Model>(model => (model.Mesh, model.Material, model.CastsShadow) = (screen.Value, arrows.Value, false));
        sign.Add<UVOffsetAnimation>(run => (run.AnimationType, run.HorizontalUV) = (UVOffsetAnimation.AnimationTypes.Step, [0.25f]));
        root.Add<ObstacleWithChild>(works => works.childTransforms = boards);
        root.Add<StaticBatchingAfterLevelLoadedObstacles>();
    }

    private static Mesh MakeHole()
    {
        var mesh = new MeshBuilder { Finish = Colors.Make(0x3B332B) };
        mesh.Box(new Vector3(0, 0.02f, 0), new Vector3(1.3f, 0.03f, 2.2f));
        mesh.Finish = Colors.Make(0x8C7355);
        mesh.Lathe([new(0.62f, 0), new(0.4f, 0.3f), new(0, 0.46f)], 12);
        mesh.Finish = Colors.Make(0x9AA0A4);
        mesh.Rod(new Vector3(0.2f, 0.25f, 0.2f), new Vector3(0.45f, 1.35f, 0.45f), 0.02f, 0.02f, 6);
        return mesh.Build("Road works");
    }

    private static Mesh MakePost()
    {
        var mesh = new MeshBuilder { Finish = Colors.Make(0x23252B) };
        mesh.Rod(new Vector3(0.9f, 0.9f, 0), new Vector3(0.9f, LampHeight - 0.1f, 0), 0.03f, 0.03f, 6);
        mesh.Finish = new Finish(Color.Hex(0xFFA126)) { Glow = 1.2f };
        mesh.Rod(new Vector3(0.9f, LampHeight, -0.06f), new Vector3(0.9f, LampHeight, 0.06f), 0.12f, 0.12f, 14);
        return mesh.Build("Lamp");
    }

    /// <summary>Seen from both sides.</summary>
    private static Mesh MakeScreen()
    {
        var mesh = new MeshBuilder();
        foreach (float front in (ReadOnlySpan<float>)[-0.05f, 0.05f])
        {
            Vector3 a = new(-0.95f, 1, front), b = new(-0.95f, 1.3f, front), c = new(0.6f, 1.3f, front), d = new(0.6f, 1, front);
            if (front < 0)
                mesh.Quad(a, b, c, d);
            else
                mesh.Quad(d, c, b, a);
        }

        return mesh.Build("Screen");
    }

    /// <summary>One of four lamps wide; the material repeats it.</summary>
    private static Picture MakeArrow()
    {
        const int size = 16;
        byte[] pixels = new byte[size * size * 4];
        for (int i = 0; i < size * size; i++)
        {
            int x = i % size, y = i / size, tip = 11 - Math.Abs(y - size / 2);
            bool isLit = x <= tip && x > tip - 5;
            var color = isLit ? Color.Hex(0xFFB838) : Color.Hex(0x14161A);
            (pixels[i * 4], pixels[i * 4 + 1], pixels[i * 4 + 2], pixels[i * 4 + 3]) =
                ((byte)(color.R * 255), (byte)(color.G * 255), (byte)(color.B * 255), 255);
        }

        var picture = Picture.FromPixels(size, size, pixels);
        picture.Repeats = true;
        return picture;
    }
}
