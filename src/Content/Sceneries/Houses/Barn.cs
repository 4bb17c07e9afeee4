using Kerbline.Content.Sceneries.Plots;
using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Houses;

/// <summary>A wooden barn with a wide gate in front.</summary>
internal static class Barn
{
    private const float Height = 4.2f, Foundation = 0.6f;

    public static SolidHouse Add(Plot plot, HouseMesh mesh)
    {
        var chance = new Chance(plot.Seed);
        var look = new HouseLook(FacadeLayer.Boards, Color.Hex(chance.Pick<int>([0x9A5A44, 0x8A6E55, 0xA08A72, 0x7A5040])), 0);
        Vector2[] corners = [.. plot.Corners];
        float foot = plot.Height - Foundation, top = plot.Height + Height;
        for (int i = 0; i < corners.Length; i++)
        {
            var wall = new Wall(corners[i], corners[(i + 1) % corners.Length]);
            wall.Add(mesh.Plain, look.Walls, foot, top, new Rect(0, 0, wall.Length / FacadeCanvas.Width,
                (top - foot) / FacadeCanvas.Height), 0.6f);
            if (i > 0)
                continue;

            float middle = wall.Length / 2;
            var gate = look.Finish(FacadeLayer.Boards, Color.Hex(0x5A4636));
            wall.Add(mesh.Plain, gate, middle - 2.3f, middle + 2.3f, plot.Height, plot.Height + 3.5f, 0.05f,
                new Rect(0, 0, 0.77f, 0.55f), 0.7f);
            wall.Beam(mesh.Details, HouseLook.Plain(0xE4DCCB), middle - 2.5f, middle + 2.5f, plot.Height + 3.5f,
                plot.Height + 3.68f, 0.12f);
            wall.Beam(mesh.Details, HouseLook.Plain(0xE4DCCB), middle - 0.07f, middle + 0.07f, plot.Height, plot.Height + 3.5f,
                0.1f);
        }

        if (Name(plot.Name) is { } name)
        {
            const float height = 0.8f;
            var front = new Wall(corners[0], corners[1]);
            float middle = front.Length * 0.77f, half = SolidLetters.Width(name, height) / 2 + 0.35f, line = plot.Height + 2.7f;
            front.Beam(mesh.Plain, HouseLook.Plain(0xF0E8D6), middle - half, middle + half, line - 0.7f, line + 0.7f, 0.1f);
            mesh.Details.Finish = HouseLook.Plain(0x4A3226);
            SolidLetters.Add(mesh.Details, name, front.At(middle, line, 0.13f), new(front.Along.X, 0, front.Along.Y), Vector3.UnitY, height);
        }

        FamilyHouse.AddRoof(corners, top, mesh, look, chance);
        return new SolidHouse(corners, foot, top);
    }

    /// <summary>For those who come with an errand.</summary>
    private static string? Name(string place) => place switch
    {
        "Sawmill" => "SAWMILL",
        "Mill" => "LAKE MILL",
        "FarmYard" => "HILL FARM",
        _ => null
    };
}
