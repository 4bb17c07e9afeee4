using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Furniture.Models;

/// <summary>Lamps of streets, car parks and yards.</summary>
internal static class Lamps
{
    private const float MastHeight = 17;

    /// <summary>In front of the pole and above the ground.</summary>
    private static readonly Vector3 head = new(0, 7.19f, 1.95f);

    private static readonly LampHead[] none = [], street = [new(head, 21, 1.15f, 1)], square = [street[0], street[0] with { Place = head * new Vector3(1, 1, -1) }],
        mast = [new(new Vector3(0, MastHeight, 0), 66, 1.1f, 2.6f)];

    public static LampHead[] HeadsOf(ThingKind kind) => kind switch
    {
        ThingKind.StreetLamp => street,
        ThingKind.SquareLamp => square,
        ThingKind.FloodMast => mast,
        _ => none
    };

    public static Prop Street => new(Make(isDouble: false), MakeFar(isDouble: false), 70, Prop.Post(0.1f, 6));

    public static Prop Square => new(Make(isDouble: true), MakeFar(isDouble: true), 70, Prop.Post(0.1f, 6));

    /// <summary>High over a yard, with a ring of floodlights.</summary>
    public static Prop Mast
    {
        get
        {
            const int lamps = 6;
            var mesh = new MeshBuilder { Finish = Colors.Make(0x8C959A) };
            mesh.Rod(new Vector3(0, 0, 0), new Vector3(0, MastHeight, 0), 0.24f, 0.11f, 9);
            mesh.Rod(new Vector3(0, MastHeight - 0.3f, 0), new Vector3(0, MastHeight - 0.15f, 0), 1, 1, 12);
            mesh.Finish = Colors.Make(0xF2C230);
            mesh.Box(new Vector3(0, 0.5f, 0), new Vector3(0.9f, 1, 0.9f), 0.08f);
            for (int i = 0; i < lamps; i++)
            {
                mesh.Place = Matrix4x4.CreateRotationX(0.6f) * Matrix4x4.CreateTranslation(0, MastHeight, 1.05f) * Matrix4x4.CreateRotationY(MathF.Tau * i / lamps);
                mesh.Finish = Colors.Iron;
                mesh.Box(Vector3.Zero, new Vector3(0.62f, 0.42f, 0.2f), 0.04f);
                mesh.Finish = Colors.LampGlass;
                mesh.Box(new Vector3(0, 0, 0.1f), new Vector3(0.52f, 0.32f, 0.03f));
            }

            mesh.Place = Matrix4x4.Identity;
            return Prop.Of(mesh, new Vector3(0.9f, 6, 0.9f), goneFrom: 0, tolerance: 0.05f);
        }
    }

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
