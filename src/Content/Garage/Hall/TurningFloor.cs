using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Garage.Hall;

/// <summary>The turning part of the floor: a disc of steel plates, level with the rest.</summary>
internal static class TurningFloor
{
    private const float height = 0.006f;
    private const int parts = 48;

    public static Mesh Make(float radius)
    {
        var mesh = new MeshBuilder();
        AddRing(mesh, 0, radius * 0.42f, 0x4A4E55);
        AddRing(mesh, radius * 0.42f, radius * 0.43f, 0x25282D);
        AddRing(mesh, radius * 0.43f, radius - 0.05f, 0x43474E);
        AddRing(mesh, radius - 0.05f, radius, 0xB9C0C8);
        mesh.Finish = Of(0x25282D);
        for (int i = 0; i < 8; i++) // seams between the plates
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / 8);
            Vector3 along = new(sin, 0, cos), side = new Vector3(cos, 0, -sin) * 0.012f, up = new(0, height + 0.002f, 0);
            mesh.Quad(along * (radius * 0.43f) - side + up, along * (radius - 0.05f) - side + up,
                along * (radius - 0.05f) + side + up, along * (radius * 0.43f) + side + up);
        }

        return mesh.Build("Platform");
    }

    private static Finish Of(int color) => new(Color.Hex(color));

    private static void AddRing(MeshBuilder mesh, float inner, float outer, int color)
    {
        mesh.Finish = Of(color);
        for (int i = 0; i < parts; i++)
            mesh.Quad(On(i, inner), On(i, outer), On(i + 1, outer), On(i + 1, inner));

        static Vector3 On(int part, float radius)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * part / parts);
            return new Vector3(sin * radius, height, cos * radius);
        }
    }
}
