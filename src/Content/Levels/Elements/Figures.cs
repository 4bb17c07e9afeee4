using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;

namespace Kerbline.Content.Levels.Elements;

/// <summary>People of an errand, and what they carry: they look north and stand still until the vehicle has come.</summary>
internal static class Figures
{
    private const int Skin = 0xE3B08C, Satchel = 0xE9A12C, White = 0xF6F3EC;

    /// <summary>Height in metres, jacket, trousers, hair, skin, and where they stand: to the right and ahead.</summary>
    private static readonly (float Height, int Jacket, int Trousers, int Hair, int Skin, float Right, float Ahead)[] children =
    [
        (1.28f, 0xD8433C, 0x2F4B73, 0x5A3A22, Skin, -1.3f, 0.1f), (1.16f, 0x2F86C8, 0x50555E, 0xD9A441, 0xF0C6A4, -0.65f, -0.25f),
        (1.34f, 0xF0BE32, 0x3A5A40, 0x1F1B1A, 0x8A5A3C, 0, 0.12f), (1.12f, 0x46A35E, 0x6B4A7C, 0xA8502A, Skin, 0.6f, -0.2f),
        (1.24f, 0xE77FA6, 0x2B3A55, 0x3A2A20, 0xC08A62, 1.25f, 0.05f)
    ];

    private static readonly PerRun<Mesh[]> pupils = new(() =>
        [.. children.Select(child => Make("Child", child.Height, child.Jacket, child.Trousers, child.Hair, child.Skin, Satchel))]);

    private static readonly PerRun<Mesh> baker = new(() => Make("Baker", 1.74f, White, 0x4A4F58, White, Skin, satchel: null));
    private static readonly PerRun<Mesh> cake = new(MakeCake);

    /// <summary>Five with their school bags.</summary>
    public static void Children(SceneObject root)
    {
        var boarding = root.Add<Boarding>();
        for (int i = 0; i < children.Length; i++)
        {
            var place = new Vector3(children[i].Right, 0, children[i].Ahead);
            boarding.Add(Put(root, pupils.Value[i], place, new Vector3(0.36f, children[i].Height, 0.3f)));
        }
    }

    /// <summary>A baker who hands over a box.</summary>
    public static void Cake(SceneObject root)
    {
        var boarding = root.Add<Boarding>();
        Put(root, baker.Value, Vector3.Zero, new Vector3(0.5f, 1.74f, 0.35f));
        boarding.Add(Put(root, cake.Value, new Vector3(0, 1.05f, 0.42f), default));
    }

    private static Transform Put(SceneObject root, Mesh mesh, Vector3 place, Vector3 size)
    {
        var figure = new SceneObject(mesh.Name, root.Transform);
        figure.Transform.LocalPosition = place;
        figure.Add<Model>(model => (model.Mesh, model.Material) = (mesh, Plastic.Material));
        if (size != default)
            figure.Add<BoxShape>(box => (box.Size, box.Centre) = (size, new Vector3(0, size.Y / 2, 0)));

        return figure.Transform;
    }

    private static Mesh Make(string name, float height, int jacket, int trousers, int hair, int skin, int? satchel)
    {
        // Small ones have large heads.
        float head = 0.085f + 0.022f * height, hip = height * 0.45f, neck = height - 2 * head, wide = 0.075f * height + 0.045f;
        var mesh = new MeshBuilder { Finish = new Finish(Color.Hex(trousers)) };
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            mesh.Rod(new Vector3(side * wide * 0.55f, 0.05f, 0), new Vector3(side * wide * 0.55f, hip + 0.03f, 0), 0.05f, 0.066f, 8);
            mesh.Box(new Vector3(side * wide * 0.55f, 0.035f, 0.03f), new Vector3(0.09f, 0.07f, 0.2f), 0.02f);
        }

        mesh.Finish = new Finish(Color.Hex(jacket));
        mesh.Rod(new Vector3(0, hip - 0.03f, 0), new Vector3(0, neck, 0), wide * 1.15f, wide * 0.85f, 12);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            var shoulder = new Vector3(side * wide, neck - 0.05f, 0);
            mesh.Rod(shoulder, new Vector3(side * (wide + 0.07f), hip + 0.02f, 0.05f), 0.048f, 0.038f, 8);
        }

        mesh.Finish = new Finish(Color.Hex(skin));
        mesh.Ball(new Vector3(0, height - head, 0), head, 2);
        mesh.Finish = new Finish(Color.Hex(hair));
        mesh.Ball(new Vector3(0, height - head * 0.82f, -head * 0.2f), head * 1.04f, 2);
        if (satchel is { } color)
        {
            mesh.Finish = new Finish(Color.Hex(color));
            mesh.Box(new Vector3(0, (hip + neck) / 2 + 0.03f, -wide - 0.08f), new Vector3(0.26f, 0.3f, 0.14f), 0.03f);
        }

        return mesh.Build(name);
    }

    private static Mesh MakeCake()
    {
        const float size = 0.42f, height = 0.24f, ribbon = 0.05f;
        var mesh = new MeshBuilder { Finish = new Finish(Color.Hex(0xF2A7BE)) };
        mesh.Box(new Vector3(0, height / 2, 0), new Vector3(size, height, size), 0.015f);
        mesh.Finish = new Finish(Color.Hex(White));
        mesh.Box(new Vector3(0, height / 2, 0), new Vector3(size + 0.01f, height + 0.01f, ribbon));
        mesh.Box(new Vector3(0, height / 2, 0), new Vector3(ribbon, height + 0.01f, size + 0.01f));
        mesh.Ball(new Vector3(0, height + 0.03f, 0), 0.05f);
        return mesh.Build("Cake");
    }
}
