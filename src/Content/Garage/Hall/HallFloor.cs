using Kerbline.Content.Look;
using Kerbline.Engine.Drawing;
using static Kerbline.Content.Garage.Hall.HallMeasures;

namespace Kerbline.Content.Garage.Hall;

/// <summary>The polished floor with its painted lines, and the street outside.</summary>
internal static class HallFloor
{
    private const float square = 4; // metres; the light is kept in the corners

    public static Mesh Make()
    {
        var mesh = new MeshBuilder();
        Lay(mesh, Ground(0x565A60, GroundCover.Plain), Left, Right, Front, Back + WallThickness, 0);
        Lay(mesh, Ground(0x9F998F, GroundCover.Slabs), Left - 30, Right + 30, Back + WallThickness, Kerb, -0.01f);
        Lay(mesh, Ground(0xB9B6AE, GroundCover.Plain, 0.99f), Left - 30, Right + 30, Kerb, Kerb + 0.22f, -0.01f);
        Lay(mesh, Ground(0x66686D, GroundCover.Asphalt), Left - 30, Right + 30, Kerb + 0.22f, FarKerb, -0.12f);
        Lay(mesh, Ground(0x9F998F, GroundCover.Slabs), Left - 30, Right + 30, FarKerb, Houses + 8, 0);
        mesh.Finish = Ground(0xE6E5DF, GroundCover.Asphalt) with { Gloss = 0.25f };
        for (float x = Left - 30; x < Right + 30; x += 9)
            Flat(mesh, x, x + 3, (Kerb + FarKerb) / 2 - 0.06f, (Kerb + FarKerb) / 2 + 0.18f, -0.1f);

        for (int gate = FirstGate; gate <= LastGate; gate++)
            AddLane(mesh, GateMiddle(gate));

        foreach (var bay in GarageBay.All)
            AddRing(mesh, bay);

        return mesh.Build("Garage floor");
    }

    private static Finish Ground(int color, GroundCover cover, float gloss = 0) =>
        new(Color.Hex(color)) { Layer = (int)cover, Gloss = gloss };

    private static void Lay(MeshBuilder mesh, Finish finish, float left, float right, float near, float far, float height)
    {
        mesh.Finish = finish;
        for (float x = left; x < right; x += square)
        {
            for (float z = near; z < far; z += square)
                Flat(mesh, x, Math.Min(x + square, right), z, Math.Min(z + square, far), height);
        }
    }

    private static void Flat(MeshBuilder mesh, float left, float right, float near, float far, float height) =>
        mesh.Quad(new(left, height, near), new(left, height, far), new(right, height, far), new(right, height, near));

    /// <summary>Lines that lead to a gate.</summary>
    private static void AddLane(MeshBuilder mesh, float x)
    {
        mesh.Finish = Ground(0xC9CDD2, GroundCover.Plain);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            float middle = x + side * GateWidth / 2;
            Flat(mesh, middle - 0.05f, middle + 0.05f, 5.4f, Back, 0.004f);
        }
    }

    /// <summary>Amber blocks round the platform.</summary>
    private static void AddRing(MeshBuilder mesh, GarageBay bay)
    {
        int blocks = (int)(bay.Radius * MathF.Tau / 0.42f) / 2 * 2;
        for (int i = 0; i < blocks; i++)
        {
            mesh.Finish = i % 2 == 0 ? Ground(0xE09A1C, GroundCover.Plain) : Ground(0x23262B, GroundCover.Plain);
            Vector3 a = On(i, 0.1f), b = On(i, 0.3f), c = On(i + 1, 0.3f), d = On(i + 1, 0.1f);
            mesh.Quad(a, b, c, d);
        }

        Vector3 On(int block, float outside)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * block / blocks);
            return bay.Centre + new Vector3(sin * (bay.Radius + outside), 0.004f, cos * (bay.Radius + outside));
        }
    }
}
