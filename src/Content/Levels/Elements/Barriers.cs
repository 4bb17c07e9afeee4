using GameStateRecording;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;
using VirovovIror;
using VirovovIror.Levels;

namespace Kerbline.Content.Levels.Elements;

/// <summary>Things that close a way, 2 m wide.</summary>
internal static class Barriers
{
    private const float Width = 2;

    private static readonly Finish red = new(Color.Hex(0xD8342A)) { Gloss = 0.4f };
    private static readonly Finish white = new(Color.Hex(0xF4F2EC)) { Gloss = 0.3f };
    private static readonly Finish rubber = new(Color.Hex(0x23252B));
    private static readonly Finish concrete = new(Color.Hex(0xB4AFA6));

    private static readonly PerRun<Mesh> fence = new(MakeFence);
    private static readonly PerRun<Mesh> block = new(MakeBlock);

    /// <summary>A striped board on two feet; it gives way.</summary>
    public static void Fence(SceneObject root)
    {
        root.Tag = TagNames.Movable;
        root.Add<Model>(model => (model.Mesh, model.Material) = (fence.Value, Plastic.Material));
        root.Add<BoxShape>(box =>
            (box.Size, box.Centre, box.Surface) = (new Vector3(Width, 0.7f, 0.08f), new Vector3(0, 0.62f, 0), Plastic.Smooth));
        foreach (float side in (ReadOnlySpan<float>)[-0.7f, 0.7f])
            AddFoot(root, side);

        root.Add<Body>(body => (body.Mass, body.CentreOfMass) = (14, new Vector3(0, 0.25f, 0)));
        root.Add<RigidbodyStateRecorder>();
        root.Add<Obstacle>();
        root.Add<GivesWay>(thing => thing.outline =
        [
            .. Enumerable.Range(-4, 9).Select(step => new Vector3(step * Width / 8, 0.9f, 0)),
            new(0.7f, 0, 0.25f), new(-0.7f, 0, 0.25f), new(0.7f, 0, -0.25f), new(-0.7f, 0, -0.25f)
        ]);
    }

    /// <summary>The same board, part of something larger: it stands firm.</summary>
    public static SceneObject AddBoard(SceneObject parent)
    {
        var board = new SceneObject("Board", parent.Transform);
        board.Add<Model>(model => (model.Mesh, model.Material, model.StandsStill) = (fence.Value, Plastic.Material, true));
        board.Add<BoxShape>(box => (box.Size, box.Centre) = (new Vector3(Width, 1, 0.12f), new Vector3(0, 0.5f, 0)));
        return board;
    }

    private static void AddFoot(SceneObject root, float side) => root.Add<BoxShape>(box =>
    {
        (box.Size, box.Centre) = (new Vector3(0.22f, 0.08f, 0.5f), new Vector3(side, 0.04f, 0));
        box.Surface = Plastic.Feet;
    });

    /// <summary>Concrete: it does not.</summary>
    public static void Block(SceneObject root)
    {
        root.Add<Model>(model => (model.Mesh, model.Material) = (block.Value, Plastic.Material));
        root.Add<BoxShape>(box => (box.Size, box.Centre) = (new Vector3(Width, 0.8f, 0.5f), new Vector3(0, 0.4f, 0)));
        root.Add<Obstacle>();
    }

    private static Mesh MakeFence()
    {
        var builder = new MeshBuilder();
        foreach (float side in (ReadOnlySpan<float>)[-0.7f, 0.7f])
        {
            builder.Finish = rubber;
            builder.Box(new Vector3(side, 0.04f, 0), new Vector3(0.22f, 0.08f, 0.5f), bevel: 0.02f);
            builder.Finish = white;
            builder.Box(new Vector3(side, 0.5f, 0), new Vector3(0.07f, 0.9f, 0.05f), bevel: 0.01f);
        }

        AddStripes(builder, 0.86f, 0.22f);
        AddStripes(builder, 0.42f, 0.16f);
        return builder.Build("Fence");
    }

    private static void AddStripes(MeshBuilder builder, float height, float width)
    {
        const int stripes = 8;
        const float length = Width / stripes;
        for (int i = 0; i < stripes; i++)
        {
            builder.Finish = i % 2 == 0 ? red : white;
            builder.Box(new Vector3((i + 0.5f) * length - Width / 2, height, 0), new Vector3(length, width, 0.07f));
        }
    }

    private static Mesh MakeBlock()
    {
        var builder = new MeshBuilder { Finish = concrete };
        builder.Box(new Vector3(0, 0.14f, 0), new Vector3(Width, 0.28f, 0.5f), bevel: 0.04f);
        builder.Box(new Vector3(0, 0.52f, 0), new Vector3(Width - 0.02f, 0.56f, 0.26f), bevel: 0.04f);
        foreach (float side in (ReadOnlySpan<float>)[-0.13f, 0.13f])
        {
            builder.Finish = red;
            builder.Box(new Vector3(0, 0.62f, side), new Vector3(Width - 0.3f, 0.12f, 0.01f));
        }

        return builder.Build("Block");
    }
}
