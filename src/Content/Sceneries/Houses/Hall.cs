using Kerbline.Content.Sceneries.Plots;
using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Houses;

/// <summary>A works hall with gates towards the street and an office in front.</summary>
internal static class Hall
{
    private const float Margin = 6, OfficeDepth = 7;

    private static readonly (string Name, int Board, int Letters)[] companies =
    [
        ("ORVIK WORKS", 0x2C4A6B, 0xF4F1E8), ("PELKA FOODS", 0xB5342C, 0xF6F0DC), ("GRENT PARTS", 0x24272B, 0xF2C230),
        ("HOLLIN PAPER", 0xF0EDE4, 0x2F6B3C), ("TORVAN TOOLS", 0xE0A526, 0x1D2330), ("HALVESK GLASS", 0x2F7F93, 0xF4F8F8)
    ];

    public static SolidHouse Add(Plot plot, HouseMesh mesh)
    {
        var chance = new Chance(plot.Seed);
        var look = new HouseLook(FacadeLayer.Metal,
            Color.Hex(chance.Pick<int>([0xC9D2D6, 0xB9C4B4, 0xD8CFBF, 0xA9BCCB, 0xC7B39C])), chance.Range(1, 250) / 255f);
        float height = chance.Range(7f, 10f), foot = plot.Height, roof = foot + height;
        var corners = Roofs.Inset(plot.Corners, Margin) ?? [.. plot.Corners];

        float pictures = height / FacadeCanvas.Height;
        for (int i = 0; i < corners.Length; i++)
        {
            var wall = new Wall(corners[i], corners[(i + 1) % corners.Length]);
            int parts = wall.Count(FacadeCanvas.Width);
            for (int part = 0; part < parts; part++)
            {
                float left = wall.Length * part / parts, right = wall.Length * (part + 1) / parts;
                bool isGate = i == 0 && part % 3 == 1;
                wall.Add(mesh.Plain, look.Finish(isGate ? FacadeLayer.Gate : FacadeLayer.Metal, look.Tint), left, right, foot,
                    roof, 0,
                    new Rect(0, 0, 1, MathF.Min(pictures, 1)), 0.7f);
            }

            wall.Beam(mesh.Plain, HouseLook.Plain(0x8C959A), -0.1f, wall.Length + 0.1f, roof, roof + 0.5f, 0.15f, -0.3f);
        }

        Roofs.Flat(mesh.Plain, corners, roof + 0.1f, look.Finish(FacadeLayer.FlatRoof, Color.Hex(0xA8A49C)));
        var front = new Wall(corners[0], corners[1]);
        var office = AddOffice(front, mesh, chance, foot, out float free);
        AddName(front, free, roof, mesh, plot.Name == "MillDock" ? ("LAKE MILL", 0xF0E8D6, 0x4A3226) : companies[plot.Seed % companies.Length]);
        return new SolidHouse(corners, foot, roof) { Annexes = [office] };
    }

    /// <summary>Below the edge of the roof, to be read from the street.</summary>
    private static void AddName(Wall front, float middle, float roof, HouseMesh mesh, (string Name, int Board, int Letters) company)
    {
        const float around = 0.45f;
        float height = 1.1f * MathF.Min(1, front.Length * 0.5f / SolidLetters.Width(company.Name, 1.1f)),
            half = SolidLetters.Width(company.Name, height) / 2 + around, line = roof - 0.25f - around - height / 2;
        front.Beam(mesh.Plain, HouseLook.Plain(company.Board), middle - half, middle + half, line - height / 2 - around, line + height / 2 + around, 0.14f);
        mesh.Details.Finish = HouseLook.Plain(company.Letters);
        SolidLetters.Add(mesh.Details, company.Name, front.At(middle, line, 0.17f), new(front.Along.X, 0, front.Along.Y), Vector3.UnitY, height);
    }

    /// <param name="free">Middle of the part of the front that it leaves.</param>
    private static SolidHouse AddOffice(Wall front, HouseMesh mesh, Chance chance, float foot, out float free)
    {
        const float height = 3.2f;
        float width = MathF.Min(14, front.Length * 0.4f), left = chance.Happens(0.5f) ? 0 : front.Length - width;
        Vector2[] corners = [At(left, OfficeDepth - 2), At(left + width, OfficeDepth - 2), At(left + width, 0), At(left, 0)];
        var look = HouseLook.Of(mesh.Season, chance, [FacadeLayer.Office]);
        for (int i = 0; i < 3; i++)
        {
            var wall = new Wall(corners[(i + 3) % 4], corners[(i + 4) % 4]);
            wall.Add(mesh.Plain, look.Walls, foot, foot + 2 * height, new Rect(0, 0, wall.Count(3) / 2f, 1), 0.7f);
            wall.Beam(mesh.Plain, HouseLook.Trim, 0, wall.Length, foot + 2 * height, foot + 2 * height + 0.5f, 0.1f, -0.25f);
        }

        Roofs.Flat(mesh.Plain, corners, foot + 2 * height + 0.1f, look.Finish(FacadeLayer.FlatRoof, Color.Hex(0xA8A49C)));
        free = left > 0 ? left / 2 : (width + front.Length) / 2;
        return new SolidHouse(corners, foot, foot + 2 * height);

        Vector2 At(float along, float out_)
        {
            var place = front.At(along, 0, out_);
            return new Vector2(place.X, place.Z);
        }
    }
}
