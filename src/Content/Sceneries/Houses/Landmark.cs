using System.Collections.Frozen;
using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Houses;

/// <summary>A house that drivers are sent to, so that they know it when they see it.</summary>
/// <param name="Sign">Over its front, one of <see cref="SignPicture"/>.</param>
/// <param name="Shops">Signs of its shops; empty: any.</param>
/// <param name="HasShops">Else it has doors and windows below, too.</param>
/// <param name="Floors">Above the ground floor.</param>
internal sealed record Landmark(string Sign, string[] Shops, bool HasShops = true, int Floors = 2)
{
    private static readonly FrozenDictionary<string, Landmark> all = new Dictionary<string, Landmark>
    {
        ["Station"] = new("STATION BAKERY", ["BAKERY", "CAFE MILL"]),
        ["Market"] = new("MARKET HALL", ["Ida's Flowers", "BAKERY", "Greengrocer"]),
        ["Cinema"] = new("CINEMA", ["CINEMA"]),
        ["School"] = new("SCHOOL", [], HasShops: false),
        ["Arcade"] = new("ARCADE", []),
        ["Hotel"] = new("HOTEL", [], HasShops: false, Floors: 6),
        ["Opera"] = new("OPERA CAFE", ["CAFE MILL", "MUSIC"], Floors: 3),
        ["Tower"] = new("TOWER OFFICES", [], HasShops: false, Floors: 7),
        ["Garage"] = new("CITY GARAGE", [], HasShops: false, Floors: 3),
        ["Port"] = new("OLD PORT", ["PIZZA", "CAFE MILL"], Floors: 3),
        ["Shop"] = new("VILLAGE SHOP", ["Greengrocer", "BAKERY"], Floors: 1),
        ["Beacon"] = new("BEACON HALL", ["BOOKS", "CAFE MILL"], Floors: 3),
        ["Casino"] = new("CASINO", [], HasShops: false, Floors: 3) { IsGlittering = true },
        ["Gallery"] = new("GALLERY", ["BOOKS", "MUSIC"], Floors: 3)
    }.ToFrozenDictionary();

    /// <summary>With bulbs round its board.</summary>
    public bool IsGlittering { get; private init; }

    /// <param name="name">Of its car park, or of the bays along the kerb before it.</param>
    public static Landmark? Find(string name) => all.GetValueOrDefault(name);

    /// <summary>A board over the first floor, lit at night and seen from afar, on a canopy that reaches over the doors.</summary>
    /// <param name="height">Upper edge of the ground floor.</param>
    public void AddBoard(Wall wall, HouseMesh mesh, float height)
    {
        const float canopy = 2.4f, thickness = 0.35f, board = 1.5f, shape = 8;
        float half = MathF.Min(wall.Length / 2 - 0.5f, board * shape / 2), middle = wall.Length / 2, top = height + thickness;
        wall.Beam(mesh.Plain, HouseLook.Trim, 1, wall.Length - 1, height, top, canopy);
        wall.Beam(mesh.Plain, HouseLook.Plain(0x2A2D33), middle - half - 0.1f, middle + half + 0.1f, top, top + board + 0.2f,
            canopy - 0.1f, canopy - 0.35f);
        var finish = new Finish(Color.White) { Glow = IsGlittering ? 0.8f : 0.25f, Channel = GlowChannel.AtNight };
        wall.Add(mesh.Signs.Plain, finish, middle - half, middle + half, top + 0.1f, top + 0.1f + half * 2 / shape, canopy - 0.07f,
            SignPicture.PartOf(Sign));
        if (IsGlittering)
            AddBulbs(wall, mesh, middle - half - 0.1f, middle + half + 0.1f, top, top + half * 2 / shape + 0.2f, canopy);
    }

    /// <summary>Along all four edges of the board.</summary>
    private static void AddBulbs(Wall wall, HouseMesh mesh, float left, float right, float bottom, float top, float before)
    {
        const float step = 0.42f, size = 0.13f;
        int across = (int)MathF.Round((right - left) / step), up = (int)MathF.Round((top - bottom) / step);
        for (int i = 0; i <= across; i++)
        {
            Add(left + (right - left) * i / across, bottom);
            Add(left + (right - left) * i / across, top);
        }

        for (int i = 1; i < up; i++)
        {
            Add(left, bottom + (top - bottom) * i / up);
            Add(right, bottom + (top - bottom) * i / up);
        }

        void Add(float along, float height) => wall.Beam(mesh.Plain, HouseLook.Plain(0xFFDC8C) with { Glow = 2.4f },
            along - size / 2, along + size / 2, height - size / 2, height + size / 2, before + 0.03f, before - 0.1f);
    }
}
