using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Furniture.Models;

/// <summary>Street lamps. Their light sits at <see cref="Head"/>.</summary>
internal static class Lamps
{
    /// <summary>In front of the pole and above the ground.</summary>
    public static readonly Vector3 Head = new(0, 7.19f, 1.95f);

    public static Prop Street => new(Make(isDouble: false), MakeFar(isDouble: false), 70, Prop.Post(0.1f, 6));

    public static Prop Square => new(Make(isDouble: true), MakeFar(isDouble: true), 70, Prop.Post(0.1f, 6));

    private static Mesh Make(bool isDouble)
    {
        var mesh = new MeshBuilder { Finish = Colors.Iron };
        mesh.Rod(Vector3.Zero, new Vector3(0, 0.5f, 0), 0.11f, 0.09f, 8);
        mesh.Rod(new Vector3(0, 0.5f, 0), new Vector3(0, 6.6f, 0), 0.065f, 0.045f, 7);
        foreach (float side in isDouble ? (ReadOnlySpan<float>)[1, -1] : [1])
        {
            Vector3 neck = new(0, 7.15f, side * 0.6f), end = new(0, 7.25f, side * 1.7f);
            mesh.Finish = Colors.Iron;
            mesh.Rod(new Vector3(0, 6.6f, 0), neck, 0.045f, 0.04f, 6);
            mesh.Rod(neck, end, 0.04f, 0.035f, 6);
            mesh.Box(end + new Vector3(0, 0, side * 0.25f), new Vector3(0.28f, 0.1f, 0.75f), 0.03f);
            mesh.Finish = Colors.LampGlass;
            mesh.Box(end + new Vector3(0, -0.055f, side * 0.25f), new Vector3(0.22f, 0.02f, 0.6f));
        }

        return mesh.Build("Lamp");
    }

    private static Mesh MakeFar(bool isDouble)
    {
        var mesh = new MeshBuilder { Finish = Colors.Iron };
        mesh.Rod(Vector3.Zero, new Vector3(0, 7.1f, 0), 0.07f, 0.05f, 3);
        mesh.Rod(new Vector3(0, 7.1f, isDouble ? -1.9f : 0), new Vector3(0, 7.22f, 1.9f), 0.045f, 0.045f, 3);
        mesh.Finish = Colors.LampGlass;
        mesh.Box(new Vector3(0, 7.18f, 1.95f), new Vector3(0.3f, 0.1f, 0.6f));
        return mesh.Build("Far lamp");
    }
}
