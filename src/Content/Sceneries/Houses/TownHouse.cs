using Kerbline.Content.Sceneries.Plans;
using Kerbline.Content.Sceneries.Plots;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Sceneries.Houses;

/// <summary>A house of the inner town: shops below, flats or offices above, wall to wall with its neighbours.</summary>
internal sealed class TownHouse
{
    private const float ShopHeight = 4, FloorHeight = 3.2f, ShopWidth = 6, BayWidth = 3, Parapet = 0.7f;

    private static readonly FacadeLayer[] layers =
    [
        FacadeLayer.Plaster, FacadeLayer.Plaster, FacadeLayer.Brick, FacadeLayer.Brick, FacadeLayer.French, FacadeLayer.French,
        FacadeLayer.Office, FacadeLayer.Villa
    ];

    private static readonly int[] shopColors =
        [0x34506E, 0x355A48, 0x7A3A3C, 0xC0923C, 0xE9E0CC, 0x3A3D42, 0x3F7C80, 0xA8603C, 0xD8D2C6, 0x5B4A3C];

    private readonly Plot plot;
    private readonly HouseMesh mesh;
    private readonly ShopNames names;
    private readonly Chance chance;
    private readonly HouseLook look;
    private readonly int floors;
    private readonly float foot, shopTop, roof;
    private readonly bool hasShops, isPitched;
    private readonly Landmark? landmark;
    private readonly List<SolidHouse> awnings = [];

    private TownHouse(Plot plot, HouseMesh mesh, ShopNames names)
    {
        (this.plot, this.mesh, this.names) = (plot, mesh, names);
        chance = new Chance(plot.Seed);
        look = plot.Zone == Zone.Centre ? CentreHouse.Look(chance) : HouseLook.Of(mesh.Season, chance, layers);
        landmark = Landmark.Find(plot.Name);
        floors = landmark?.Floors ?? chance.Range(3, 6) + (plot.IsCorner ? 1 : 0) + (plot.Zone == Zone.Centre ? 1 : 0);
        hasShops = landmark?.HasShops ?? (chance.Happens(0.85f) || plot.IsCorner);
        foot = plot.Height;
        shopTop = foot + (hasShops ? ShopHeight : FloorHeight);
        roof = shopTop + floors * FloorHeight;
        isPitched = plot.Zone != Zone.Centre && floors < 6 && look.Layer != FacadeLayer.Office && chance.Happens(0.65f);
    }

    public static SolidHouse Add(Plot plot, HouseMesh mesh, ShopNames names)
    {
        var house = new TownHouse(plot, mesh, names);
        house.AddWalls();
        house.landmark?.AddBoard(new Wall(plot.Corners[0], plot.Corners[1]), mesh, house.shopTop);
        house.AddRoof();
        if (plot.Zone == Zone.Centre)
            CentreHouse.AddTower(plot, mesh, house.roof, house.look);
        return new SolidHouse(plot.Corners, house.foot, house.roof) { Awnings = house.awnings };
    }

    private void AddWalls()
    {
        var shopColor = Color.Hex(chance.Pick<int>(shopColors));
        int balconies = chance.Range(0, 4);
        for (int i = 0; i < plot.Corners.Count; i++)
        {
            var wall = new Wall(plot.Corners[i], plot.Corners[(i + 1) % plot.Corners.Count]);
            var edge = plot.Edges[i];
            float windows = wall.Count(BayWidth) / 2f;
            if (edge == PlotEdge.Street && hasShops)
            {
                int shops = wall.Count(ShopWidth);
                AddShops(mesh.FarOnly, wall, 0, wall.Length, shops, HouseLook.Make(FacadeLayer.ShopTall, shopColor, 1));
                for (int number = 0; number < shops; number++)
                    AddShop(wall, number, shops, shopColor);
            }
            else
            {
                bool isPlain = edge == PlotEdge.Neighbour;
                var finish = isPlain ? look.Finish(FacadeLayer.Plain, look.Tint)
                    : look.Finish(edge == PlotEdge.Street ? FacadeLayer.Entrance : look.Layer, look.Tint);
                float share = (shopTop - foot) / FloorHeight / 2;
                float across = edge == PlotEdge.Street ? MathF.Max(1, MathF.Round(wall.Length / 6)) : windows;
                wall.Add(mesh.Plain, finish, foot, foot + 1.2f, new Rect(0, 0, across, 0.1875f), 0.6f, 0.95f);
                wall.Add(mesh.Plain, finish, foot + 1.2f, shopTop,
                    new Rect(0, 0.1875f, across, MathF.Min(share, 0.5f) - 0.1875f), 0.95f);
            }

            var upper = edge == PlotEdge.Neighbour ? look.Finish(FacadeLayer.Plain, look.Tint) : look.Walls;
            wall.Add(mesh.Plain, upper, shopTop, roof, new Rect(0, 0, windows, floors * 0.5f));
            if (edge == PlotEdge.Street)
                AddTrim(wall, balconies);
        }
    }

    private void AddTrim(Wall wall, int balconies)
    {
        wall.Beam(mesh.Details, HouseLook.Trim, -0.02f, wall.Length + 0.02f, shopTop - 0.02f, shopTop + 0.24f, 0.22f);
        wall.Beam(mesh.Plain, HouseLook.Trim, -0.02f, wall.Length + 0.02f, roof - 0.3f, roof + 0.1f, 0.38f);
        if (floors > 4)
            wall.Beam(mesh.Details, HouseLook.Trim, 0, wall.Length, roof - FloorHeight - 0.18f, roof - FloorHeight, 0.16f);
        if (balconies > 1 || look.Layer is FacadeLayer.Office or FacadeLayer.Brick or FacadeLayer.French)
            return;

        int bays = wall.Count(BayWidth);
        for (int floor = 1; floor < floors; floor++)
        {
            for (int bay = 1 + balconies; bay < bays - 1; bay += 3)
                AddBalcony(wall, wall.Length * (bay + 0.5f) / bays, shopTop + floor * FloorHeight + 0.3f);
        }
    }

    private void AddBalcony(Wall wall, float middle, float height)
    {
        var rail = HouseLook.Plain(0x45494F);
        wall.Beam(mesh.Details, HouseLook.Plain(0xE8E2D8), middle - 1.15f, middle + 1.15f, height - 0.14f, height, 1.1f);
        wall.Beam(mesh.Details, rail, middle - 1.12f, middle + 1.12f, height + 0.86f, height + 0.92f, 1.08f, 1.03f);
        // One panel of pierced metal: single bars would flicker from across the street.
        wall.Add(mesh.Details, HouseLook.Plain(0x8C9196), middle - 1.1f, middle + 1.1f, height + 0.06f, height + 0.84f, 1.06f, default);
    }

    /// <summary>Its window shows what its sign promises.</summary>
    private void AddShop(Wall wall, int number, int shops, Color color)
    {
        float width = wall.Length / shops, middle = width * (number + 0.5f), half = MathF.Min(2.1f, width / 2 - 0.3f);
        var place = wall.From + wall.Along * middle;
        int name = landmark is { Shops: [_, ..] own } ? names.Keep(SignPicture.RowOf(own[number % own.Length]), place)
            : names.Choose(chance.Range(0, SignPicture.Shops), place);
        AddShops(mesh.Details, wall, width * number, width * (number + 1), 1, HouseLook.Make(SignPicture.GoodsOf(name), color, 1));
        if (chance.Happens(0.85f) || names.IsPlanned(place))
        {
            var finish = new Finish(Color.White) { Glow = 0.10f, Channel = GlowChannel.AtNight };
            wall.Add(mesh.Signs.Details, finish, middle - half, middle + half, foot + 3.26f, foot + 3.26f + half * 0.25f,
                0.08f, SignPicture.Part(name));
        }

        if (chance.Happens(0.4f))
            AddAwning(wall, middle, half + 0.4f, foot + 3.15f);
    }

    /// <summary>Darker towards the pavement.</summary>
    private void AddShops(MeshBuilder builder, Wall wall, float left, float right, int count, Finish finish)
    {
        const float dark = 1.4f, share = dark / ShopHeight;
        wall.Add(builder, finish, left, right, foot, foot + dark, 0, new Rect(0, 0, count, share), 0.55f, 0.92f);
        wall.Add(builder, finish, left, right, foot + dark, shopTop, 0, new Rect(0, share, count, 1 - share), 0.92f);
    }

    private void AddAwning(Wall wall, float middle, float half, float height)
    {
        const int stripes = 9;
        const float depth = 1.35f, drop = 0.55f, fringe = 0.22f;
        var (left_, right_) = (wall.From + wall.Along * (middle - half), wall.From + wall.Along * (middle + half));
        var out_ = new Vector2(wall.Normal.X, wall.Normal.Z) * depth;
        awnings.Add(new SolidHouse([left_, right_, right_ + out_, left_ + out_], height - drop - fringe, height));
        int color = chance.Pick<int>([0xC8503C, 0x3F7A5C, 0x3F6A9A, 0xD9A13A]);
        for (int i = 0; i < stripes; i++)
        {
            mesh.Details.Finish = HouseLook.Plain(i % 2 == 0 ? color : 0xF3EFE6);
            float left = middle - half + 2 * half * i / stripes, right = left + 2 * half / stripes;
            Vector3 a = wall.At(left, height - drop, depth), b = wall.At(left, height, 0.1f), c = wall.At(right, height, 0.1f),
                d = wall.At(right, height - drop, depth);
            var down = new Vector3(0, fringe, 0);
            mesh.Details.Quad(a, b, c, d);
            mesh.Details.Quad(a - down, a, d, d - down);
            mesh.Details.Quad(d, c, b, a);
        }
    }

    private void AddRoof()
    {
        var gravel = look.Finish(FacadeLayer.FlatRoof, Color.Hex(0xA8A49C));
        var eaves = Roofs.Inset(plot.Corners, -0.35f);
        var top = isPitched && eaves != null ? Roofs.Inset(plot.Corners, 2.6f) : null;
        if (top == null)
        {
            Roofs.Flat(mesh.Plain, plot.Corners, roof - 0.1f, gravel);
            for (int i = 0; i < plot.Corners.Count; i++)
            {
                var wall = new Wall(plot.Corners[i], plot.Corners[(i + 1) % plot.Corners.Count]);
                wall.Beam(mesh.Plain, HouseLook.Trim, 0, wall.Length, roof, roof + Parapet, 0.02f, -0.25f);
            }

            AddRoofBoxes();
            return;
        }

        const float height = 3.1f;
        var tile = Roofs.Tile(mesh.Season, chance);
        Roofs.Sides(mesh.Plain, eaves!, roof, top, roof + height, look.Finish(FacadeLayer.Tiles, tile));
        Roofs.Flat(mesh.Plain, top, roof + height, gravel);
        for (int i = 0; i < plot.Corners.Count; i++)
        {
            if (plot.Edges[i] == PlotEdge.Street)
                AddDormers(new Wall(plot.Corners[i], plot.Corners[(i + 1) % plot.Corners.Count]), tile);
        }

        var chimney = Vector2.Lerp(top[0], top[2], chance.Range(0.25f, 0.75f));
        mesh.Plain.Finish = look.Finish(FacadeLayer.Plain, Color.Hex(0xB8705A));
        mesh.Plain.Box(new Vector3(chimney.X, roof + height + 0.8f, chimney.Y), new Vector3(1.1f, 1.8f, 0.7f));
    }

    private void AddDormers(Wall wall, Color tile)
    {
        int count = Math.Max(1, (int)(wall.Length / 4.5f));
        for (int i = 0; i < count; i++)
        {
            float middle = wall.Length * (i + 0.5f) / count;
            if (middle < 3 || middle > wall.Length - 3)
                continue;

            wall.Beam(mesh.Details, HouseLook.Plain(0xE8E2D6), middle - 0.75f, middle + 0.75f, roof + 0.3f, roof + 2.2f, -0.6f,
                -2.6f);
            wall.Beam(mesh.Details, look.Finish(FacadeLayer.Tiles, tile), middle - 0.9f, middle + 0.9f, roof + 2.2f,
                roof + 2.35f, -0.45f, -2.6f);
            wall.Add(mesh.Details, look.Finish(FacadeLayer.Cottage, Color.White), middle - 0.5f, middle + 0.5f, roof + 0.55f,
                roof + 2,
                -0.59f, new Rect(0.13f, 0.14f, 0.24f, 0.25f));
        }
    }

    private void AddRoofBoxes()
    {
        var middle = plot.Corners.Aggregate(Vector2.Zero, (sum, corner) => sum + corner) / plot.Corners.Count;
        for (int i = chance.Range(1, 4); i > 0; i--)
        {
            var size = new Vector3(chance.Range(1.5f, 4f), chance.Range(1f, 2.6f), chance.Range(1.5f, 4f));
            mesh.Details.Finish = HouseLook.Plain(0xC9C6BE);
            mesh.Details.Box(new Vector3(middle.X + chance.Range(-3f, 3f), roof + size.Y / 2, middle.Y + chance.Range(-3f, 3f)),
                size);
        }
    }
}
