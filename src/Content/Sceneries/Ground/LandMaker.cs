using Kerbline.Content.Sceneries.Blocks;
using Kerbline.Content.Sceneries.Plans;
using Kerbline.Content.Sceneries.Streets;

namespace Kerbline.Content.Sceneries.Ground;

/// <summary>What lies behind the pavements: yards, lawns, parks, car parks, open country.</summary>
internal sealed class LandMaker(GroundMesh ground, City city)
{
    /// <summary>Land beside country roads lies a little lower, so that their edges cover its seam.</summary>
    private const float Lower = -0.14f, Verge = 2.4f;

    /// <summary>Metres beside a sloping lot over which the land comes down to it.</summary>
    private const float BankWidth = 5;

    private const float CountryCell = 24, ShoreCell = 12, ValleyCell = 8;

    /// <summary>Metres from a country road to where the land begins.</summary>
    public static float EdgeOf(Rim rim, int index) => Verge + (Ditches.End - Verge) * rim.Ditch(index);

    public void Add(Block block, Rim rim)
    {
        var land = LandOf(block, rim);
        foreach (var lot in city.Lots)
        {
            if (!block.Sides.Contains(lot.Side))
                continue;

            land -= Region.Of(lot.Corners);
            if (lot.Plan.Slope != 0)
                land -= Region.Of(BanksOf(lot));
        }

        if (city.Plan.Waters.Count > 0)
            land -= Region.Of(city.Plan.Waters);
        if (city.Plan.Ice.Count > 0)
            land -= Region.Of(city.Plan.Ice);

        float lift = block.Sides.All(side => side.Depth > 0) ? Kerb.Height - 0.005f : Lower;
        if (city.Plan.Waters.Count > 0 && block.Zone == Zone.Country)
        {
            // A paved quay along the water.
            var quay = Region.Of(city.Plan.Waters).Widened(city.Plan.Quay) & land;
            ground.Fill(Cover.Quay, quay, Kerb.Height - 0.005f, 24);
            land -= quay;
            AddEdge(quay, land);
        }

        switch (block.Zone)
        {
            case Zone.Park:
                var paths = ParkPaths.Of(land);
                ground.Fill(Cover.Lawn, land - paths, lift);
                ground.Fill(Cover.Path, land & paths, lift);
                break;
            case Zone.Country:
                bool hasShore = ground.Terrain.HeightAt(ParkPaths.Middle(block.Land(0))) < Landscape.WaterLevel;
                // Valleys need smaller squares.
                var valleys = Region.Of(city.Bridges.Select(bridge => Around(bridge.Road.Line.At(bridge.At), Brook.Reach)));
                ground.Fill(at => CountryCover.At(at, ground.Terrain, city.Plan), land - valleys, lift,
                    hasShore ? ShoreCell : CountryCell);
                // Small and large squares bend differently at their border: they overlap, else one looks through.
                ground.Fill(at => CountryCover.At(at, ground.Terrain, city.Plan), land & valleys.Widened(0.5f), lift, ValleyCell);
                break;
            case Zone.Downtown or Zone.Centre:
                var green = Courtyard(block, land);
                ground.Fill(Cover.Yard, land - green, lift);
                ground.Fill(Cover.Lawn, green, lift);
                break;
            default:
                ground.Fill(CoverOf(block.Zone), land, lift);
                break;
        }
    }

    public void Add(Lot lot)
    {
        var outline = lot.Corners;
        var cover = lot.Side.Road.Form.Gravel ? Cover.Gravel : Cover.Lot;
        for (float x = lot.Left; x < lot.Right - 0.01f; x += 20)
        {
            float right = MathF.Min(x + 20, lot.Right);
            float land = MathF.Min(lot.Depth, lot.Deck), front = MathF.Min(lot.Front, land);
            for (float y = 0; y < front - 0.01f; y += 20)
                Plate(lot, cover, x, right, y, MathF.Min(y + 20, front));
            for (float y = front; y < land - 0.01f; y += 20)
                Plate(lot, cover, x, right, y, MathF.Min(y + 20, land));
            if (land < lot.Depth)
                Plate(lot, Cover.Deck, x, right, land, lot.Depth);
        }

        if (lot.Side.Depth > 0)
        {
            if (lot.Plan.Ferry > 0)
            {
                QuayWall(lot, new(lot.Right, 0), new(lot.Right, lot.Deck));
                QuayWall(lot, new(lot.Left, lot.Deck), new(lot.Left, 0));
            }

            return;
        }

        // In the country a drive leads there, and the ground falls off round it.
        float half = lot.EntryWidth / 2;
        Plate(lot, cover, -half, half, -lot.SetBack - 0.2f, 0);
        Skirt(lot, new(-half, 0), new(-half, -lot.SetBack));
        Skirt(lot, new(half, -lot.SetBack), new(half, 0));
        Skirt(lot, new(lot.Left, 0), new(-half, 0));
        Skirt(lot, new(half, 0), new(lot.Right, 0));
        float quay = MathF.Min(lot.Depth, lot.Quay);
        float level = lot.Plan.Slope == 0 ? quay : lot.Front;
        Skirt(lot, new(lot.Right, 0), new(lot.Right, level));
        Skirt(lot, new(lot.Left, level), new(lot.Left, 0));
        if (level < quay)
        {
            Bank(lot, new(lot.Right, level), new(lot.Right, quay));
            Bank(lot, new(lot.Left, quay), new(lot.Left, level));
        }

        if (quay < lot.Depth)
        {
            QuayWall(lot, new(lot.Right, quay), new(lot.Right, lot.Deck));
            QuayWall(lot, new(lot.Left, lot.Deck), new(lot.Left, quay));
        }
        else
        {
            Skirt(lot, new(lot.Right, lot.Depth), new(lot.Left, lot.Depth));
        }
    }

    /// <summary>The paving ends in a kerb where lower land begins.</summary>
    private void AddEdge(Region quay, Region land)
    {
        const float beyond = 0.2f, foot = 0.5f;
        foreach (var outline in quay.Outlines)
        {
            for (int i = 0; i < outline.Length; i++)
            {
                Vector2 from = outline[i], to = outline[(i + 1) % outline.Length], way = to - from;
                if (way.LengthSquared() < 0.01f || !land.Contains((from + to) / 2 + Vector2.Normalize(new(way.Y, -way.X)) * beyond))
                    continue;

                ground.Show(Cover.Kerb, On(to, Kerb.Height), On(from, Kerb.Height), On(from, -foot), On(to, -foot), Vector4.One);
            }
        }

        Vector3 On(Vector2 at, float lift) => new(at.X, ground.Terrain.HeightAt(at) + lift, at.Y);
    }

    /// <summary>Lawns between the houses, with a way round them.</summary>
    private Region Courtyard(Block block, Region land)
    {
        const float way = 2.4f, narrowest = 2;
        var outline = block.Land(0);
        var houses = city.Plots.Where(plot => Polygon.Contains(outline, Middle(plot.Corners))).Select(plot => plot.Corners);
        return (land - Region.Of(houses).Widened(way)).Widened(-way - narrowest).Widened(narrowest);
    }

    private static Vector2 Middle(IReadOnlyList<Vector2> corners) =>
        corners.Aggregate(Vector2.Zero, (sum, corner) => sum + corner) / corners.Count;

    private Region LandOf(Block block, Rim rim)
    {
        var edge = new List<Vector2>(rim.Count);
        for (int i = 0; i < rim.Count; i++)
        {
            if (!rim.HasPavement(i))
            {
                AddVerge(i);
                continue;
            }

            // It goes round the ends of a pavement: with bays that is deeper than the verge beside it reaches.
            if (!rim.HasPavement(i + rim.Count - 1))
                AddVerge(i);
            edge.Add(rim.At(i, 0, fromBack: true));
            if (!rim.HasPavement(i + 1))
                AddVerge(i);
        }

        if (!block.IsOutside)
            return Region.Of(edge);

        var (min, max) = ground.Terrain.Bounds;
        return Region.Of([min, new(max.X, min.Y), max, new(min.X, max.Y)]) - Region.Of(edge);

        void AddVerge(int index) => edge.Add(rim.At(index, rim.IsBridge(index) ? RimMaker.BridgeEdge : EdgeOf(rim, index)));
    }

    /// <summary>A square along the grid, so that its edges meet those of the larger pieces.</summary>
    private static Vector2[] Around(Vector2 place, float reach)
    {
        float left = MathF.Floor((place.X - reach) / CountryCell) * CountryCell,
            right = MathF.Ceiling((place.X + reach) / CountryCell) * CountryCell;
        float bottom = MathF.Floor((place.Y - reach) / CountryCell) * CountryCell,
            top = MathF.Ceiling((place.Y + reach) / CountryCell) * CountryCell;
        return [new(left, bottom), new(right, bottom), new(right, top), new(left, top)];
    }

    private static Cover CoverOf(Zone zone) => zone switch
    {
        Zone.Downtown => Cover.Yard,
        Zone.Square => Cover.Quay,
        Zone.Industry or Zone.Yard or Zone.Containers => Cover.Lot,
        _ => Cover.Lawn
    };

    private void Plate(Lot lot, Cover cover, float left, float right, float front, float back)
    {
        Vector3 a = At(lot, new(left, front), 0), b = At(lot, new(right, front), 0), c = At(lot, new(right, back), 0),
            d = At(lot, new(left, back), 0);
        ground.Show(cover, a, b, c, d, Vector4.One);
        ground.Solid(cover.Kind, a, b, c, d);
    }

    /// <summary>Corners with the lot on the left.</summary>
    private void Skirt(Lot lot, Vector2 from, Vector2 to)
    {
        const float width = 3, drop = 0.9f;
        var out_ = Vector2.Normalize(new Vector2(to.Y - from.Y, from.X - to.X)) * width;
        Vector3 a = At(lot, from, 0), b = At(lot, to, 0), c = At(lot, to + out_, -drop), d = At(lot, from + out_, -drop);
        ground.Show(Cover.Meadow, b, a, d, c, Vector4.One);
        ground.Solid(GroundKind.Grass, b, a, d, c);
    }

    /// <summary>From a sloping lot to the land beside it, which is higher or lower. Corners with the lot on the left.</summary>
    private void Bank(Lot lot, Vector2 from, Vector2 to)
    {
        const float longest = 4;
        int parts = (int)MathF.Ceiling(Vector2.Distance(from, to) / longest);
        var out_ = Vector2.Normalize(new Vector2(to.Y - from.Y, from.X - to.X)) * BankWidth;
        for (int i = 0; i < parts; i++)
        {
            Vector2 near = Vector2.Lerp(from, to, (float)i / parts), far = Vector2.Lerp(from, to, (i + 1f) / parts);
            Vector3 a = At(lot, near, 0), b = At(lot, far, 0), c = OnLand(far + out_), d = OnLand(near + out_);
            var cover = CountryCover.At(new Vector2(c.X + d.X, c.Z + d.Z) / 2, ground.Terrain, city.Plan);
            ground.Show(cover, b, a, d, c, Vector4.One);
            ground.Solid(cover.Kind, b, a, d, c);
        }

        Vector3 OnLand(Vector2 own)
        {
            const float below = 0.05f; // the land covers the seam
            var at = lot.At(own);
            return new Vector3(at.X, ground.Terrain.HeightAt(at) + Lower - below, at.Y);
        }
    }

    /// <summary>The land begins a little nearer than the banks end.</summary>
    private static Vector2[] BanksOf(Lot lot)
    {
        const float reach = BankWidth - 0.5f;
        return [lot.At(new(lot.Left - reach, lot.Front)), lot.At(new(lot.Right + reach, lot.Front)),
            lot.At(new(lot.Right + reach, lot.Depth)), lot.At(new(lot.Left - reach, lot.Depth))];
    }

    /// <summary>Corners with the lot on the left.</summary>
    private void QuayWall(Lot lot, Vector2 from, Vector2 to)
    {
        const float drop = 5;
        ground.Show(Cover.Kerb, At(lot, to, 0), At(lot, from, 0), At(lot, from, -drop), At(lot, to, -drop), Vector4.One);
    }

    private static Vector3 At(Lot lot, Vector2 own, float lift)
    {
        var at = lot.At(own);
        return new Vector3(at.X, lot.HeightAt(own.Y) + lift, at.Y);
    }
}
