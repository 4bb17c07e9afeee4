using Kerbline.Content.Look;
using Kerbline.Content.Vehicles.Bodies;
using Kerbline.Engine.Drawing;
using static Kerbline.Content.Garage.Hall.HallMeasures;

namespace Kerbline.Content.Garage.Hall;

/// <summary>Walls, gates, ceiling and lamps of the hall.</summary>
internal static class HallShell
{
    private const float stripe = 1.32f; // height of the amber line along the wall

    private static readonly Finish lowWall = new(Color.Hex(0x3E4B5A)), highWall = new(Color.Hex(0x8C7A68)),
        steel = new(Color.Hex(0x39424E));
    private static readonly Finish amber = new(Palette.Main), dark = new(Color.Hex(0x16181C)), slat = new(Color.Hex(0x56616E));

    /// <param name="hasStreet">Gates beside the platforms are open to it.</param>
    public static Mesh Make(bool hasStreet)
    {
        var mesh = new MeshBuilder { Daylight = DaylightAt };
        for (int gate = FirstGate; gate <= LastGate; gate++)
        {
            AddPier(mesh, GateMiddle(gate) - GatePitch / 2);
            AddGate(mesh, GateMiddle(gate), hasStreet && IsOpen(gate), gate - FirstGate + 1);
        }

        AddPier(mesh, GateMiddle(LastGate) + GatePitch / 2);
        foreach (float x in (ReadOnlySpan<float>)[Left, Right])
            AddWall(mesh, new Vector3(x, 0, (Front + Back) / 2), new Vector3(WallThickness, Ceiling, Back - Front));

        AddCeiling(mesh);
        return mesh.Build("Garage hall");
    }

    /// <summary>Dim below the ceiling and in the corners.</summary>
    private static float DaylightAt(Vector3 place)
    {
        float high = Maths.Share(2.2f, Ceiling, place.Y), low = 1 - Maths.Share(0, 0.5f, place.Y);
        return 0.62f - 0.34f * high - 0.18f * low;
    }

    /// <summary>The piece of wall between two gates, with a pillar.</summary>
    private static void AddPier(MeshBuilder mesh, float x)
    {
        const float pillar = 0.34f;
        float width = GatePitch - GateWidth;
        AddWall(mesh, new Vector3(x, 0, Back + WallThickness / 2), new Vector3(width, Ceiling, WallThickness));
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            var foot = new Vector3(x + side * (width / 2 - pillar / 2), 0, Back - pillar / 2);
            mesh.Finish = steel;
            mesh.Box(foot + new Vector3(0, Ceiling / 2, 0), new Vector3(pillar, Ceiling, pillar), 0.02f);
            for (int i = 0; i < 6; i++)
            {
                mesh.Finish = i % 2 == 0 ? amber : dark;
                mesh.Box(foot + new Vector3(0, 0.11f + i * 0.22f, 0), new Vector3(pillar + 0.02f, 0.22f, pillar + 0.02f));
            }
        }
    }

    private static void AddWall(MeshBuilder mesh, Vector3 foot, Vector3 size)
    {
        var thin = new Vector3(0.02f, 0, 0.02f);
        Part(lowWall, 0, stripe, Vector3.Zero);
        Part(amber, stripe, stripe + 0.1f, thin);
        Part(highWall, stripe + 0.1f, size.Y, Vector3.Zero);
        Part(dark, 0, 0.14f, thin);

        void Part(Finish finish, float bottom, float top, Vector3 more)
        {
            mesh.Finish = finish;
            // In steps, for the light falls off towards floor and ceiling.
            int steps = Math.Max(1, (int)((top - bottom) / 0.8f));
            for (int i = 0; i < steps; i++)
            {
                float from = bottom + (top - bottom) * i / steps, to = bottom + (top - bottom) * (i + 1) / steps;
                mesh.Box(foot + new Vector3(0, (from + to) / 2, 0), new Vector3(size.X, to - from, size.Z) + more);
            }
        }
    }

    private static void AddGate(MeshBuilder mesh, float x, bool isOpen, int number)
    {
        float above = Ceiling - GateHeight;
        mesh.Finish = highWall;
        mesh.Box(new Vector3(x, Ceiling - above / 2, Back + WallThickness / 2), new Vector3(GateWidth, above, WallThickness));
        mesh.Finish = steel;
        mesh.Box(new Vector3(x, GateHeight + 0.12f, Back - 0.14f), new Vector3(GateWidth + 0.2f, 0.42f, 0.4f), 0.05f);
        mesh.Rod(new Vector3(x - GateWidth / 2, GateHeight + 0.2f, Back - 0.2f),
            new Vector3(x + GateWidth / 2, GateHeight + 0.2f, Back - 0.2f), 0.2f, 0.2f);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
            mesh.Box(new Vector3(x + side * (GateWidth / 2 - 0.06f), GateHeight / 2, Back + 0.05f),
                new Vector3(0.14f, GateHeight, 0.24f));

        float bottom = isOpen ? GateHeight - 0.32f : 0;
        const float height = 0.16f;
        for (float y = bottom; y < GateHeight; y += height)
        {
            mesh.Finish = y == 0 ? dark : slat;
            mesh.Box(new Vector3(x, y + height / 2, Back + 0.12f), new Vector3(GateWidth - 0.2f, height - 0.015f, 0.07f), 0.018f);
        }

        if (isOpen)
            return;

        mesh.Finish = new Finish(Color.Hex(0x8794A3));
        SolidLetters.Add(mesh, $"{number:00}", new Vector3(x - 1.1f, 2.55f, Back + 0.08f), Vector3.UnitX, Vector3.UnitY, 1.35f);
    }

    private static void AddCeiling(MeshBuilder mesh)
    {
        const float beams = 4, lampsX = 6, lampsZ = 3.2f;
        mesh.Finish = new Finish(Color.Hex(0x2A2E35));
        for (float x = Left; x < Right; x += 7)
            mesh.Box(new Vector3(x + 3.5f, Ceiling + 0.5f, (Front + Back) / 2), new Vector3(7, 0.2f, Back - Front));

        mesh.Finish = steel;
        for (float x = Left + beams / 2; x < Right; x += beams)
        {
            mesh.Box(new Vector3(x, Ceiling + 0.26f, (Front + Back) / 2), new Vector3(0.08f, 0.34f, Back - Front));
            mesh.Box(new Vector3(x, Ceiling + 0.09f, (Front + Back) / 2), new Vector3(0.24f, 0.04f, Back - Front));
        }

        // Where paint mirrors them, see Surroundings.Ceiling.
        for (float x = MathF.Floor(Left / lampsX) * lampsX + 1.5f * lampsX; x < Right - 2.5f; x += lampsX)
        {
            for (float z = -8.5f * lampsZ; z < Back - 0.5f; z += lampsZ)
            {
                mesh.Finish = steel;
                mesh.Box(new Vector3(x, Ceiling + 0.05f, z), new Vector3(5.1f, 0.1f, 0.7f));
                mesh.Finish = new Finish(new Color(1, 0.93f, 0.8f)) { Glow = 0.8f };
                mesh.Box(new Vector3(x, Ceiling - 0.015f, z), new Vector3(5, 0.05f, 0.56f));
            }
        }
    }
}
