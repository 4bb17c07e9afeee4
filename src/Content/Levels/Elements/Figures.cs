using Kerbline.Content.People;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;

namespace Kerbline.Content.Levels.Elements;

/// <summary>People of an errand, and what they carry: they look north and stand still until the vehicle has come.</summary>
internal static class Figures
{
    /// <summary>Who it is, and where he stands: to the right and ahead.</summary>
    private static readonly (string Look, float Right, float Ahead)[] children =
        [("Boy", -1.3f, 0.1f), ("Girl", -0.65f, -0.25f), ("Boy", 0, 0.12f), ("Girl", 0.6f, -0.2f), ("Girl", 1.25f, 0.05f)];

    private static readonly PerRun<Mesh> cake = new(MakeCake);

    /// <summary>Five with their school bags.</summary>
    public static void Children(SceneObject root)
    {
        root.Add<Boarding>();
        foreach (var (look, right, ahead) in children)
            Put(root, look, new Vector3(right, 0, ahead));
    }

    /// <summary>A baker who hands over a box.</summary>
    public static void Cake(SceneObject root)
    {
        root.Add<Boarding>(boarding => boarding.staying = 1);
        Put(root, "Baker", Vector3.Zero);
        var box = new SceneObject("Cake", root.Transform);
        box.Transform.LocalPosition = new Vector3(0, 1.05f, 0.42f);
        box.Add<Model>(model => (model.Mesh, model.Material) = (cake.Value, Plastic.Material));
    }

    /// <summary>Three at a bus stop.</summary>
    public static void Passengers(SceneObject root)
    {
        root.Add<Boarding>();
        Put(root, "Old woman", new Vector3(-0.9f, 0, 0.1f));
        Put(root, "Man in a jumper", new Vector3(0.1f, 0, -0.2f));
        Put(root, "Woman in a dress", new Vector3(1, 0, 0.05f));
    }

    /// <summary>Somebody who wants a lift.</summary>
    public static void Friend(SceneObject root)
    {
        root.Add<Boarding>();
        Put(root, "Student", Vector3.Zero);
    }

    private static void Put(SceneObject root, string look, Vector3 place)
    {
        var figure = new SceneObject(look, root.Transform);
        figure.Transform.LocalPosition = place;
        PersonTemplates.AddFigure(figure, PeopleCast.NumberOf(look));
        figure.Add<CapsuleShape>(rod => (rod.Radius, rod.Length, rod.Centre) = (0.2f, 1.1f, new Vector3(0, 0.65f, 0)));
    }

    private static Mesh MakeCake()
    {
        const float size = 0.42f, height = 0.24f, ribbon = 0.05f;
        var mesh = new MeshBuilder { Finish = new Finish(Color.Hex(0xF2A7BE)) };
        mesh.Box(new Vector3(0, height / 2, 0), new Vector3(size, height, size), 0.015f);
        mesh.Finish = new Finish(Color.Hex(0xF6F3EC));
        mesh.Box(new Vector3(0, height / 2, 0), new Vector3(size + 0.01f, height + 0.01f, ribbon));
        mesh.Box(new Vector3(0, height / 2, 0), new Vector3(ribbon, height + 0.01f, size + 0.01f));
        mesh.Ball(new Vector3(0, height + 0.03f, 0), 0.05f);
        return mesh.Build("Cake");
    }
}
