using Kerbline.Content.Sceneries.Blocks;
using Kerbline.Content.Sceneries.Furniture.Models;
using Kerbline.Content.Sceneries.Ground;
using Kerbline.Content.Sceneries.Plans;
using Kerbline.Content.Sceneries.Plots;

namespace Kerbline.Content.Sceneries.Furniture;

/// <summary>What stands behind the pavements: garden hedges, park trees, courtyards, fences of yards.</summary>
internal sealed class LandscapeMaker(IReadOnlyList<Plot> plots, IReadOnlyList<Lot> lots, IReadOnlyList<Entry> entries)
{
    private const float FenceInwards = 1.2f, BoardStep = 11, FromPavement = 0.55f;

    public IEnumerable<Thing> In(Block block, Chance chance) => block.IsOutside ? [] : block.Zone switch
    {
        Zone.Park => Park(block, chance),
        Zone.Yard => Fence(block),
        Zone.Square => Square(block),
        Zone.Downtown or Zone.Centre => WithGoods(block, [.. Trees(block, chance, step: 11, share: 0.45f)], chance),
        Zone.Industry => WithGoods(block, [.. Containers(block, chance), .. Works(block, chance)], chance),
        Zone.Housing => Trees(block, chance, step: 12, share: 0.55f),
        _ => []
    };

    /// <summary>Hedges in front, bushes at the house, a tree behind it, and a car on every second drive.</summary>
    public static IEnumerable<Thing> Garden(Plot plot)
    {
        var home = Home.On(plot);
        var chance = new Chance(plot.Seed + 2);
        float yaw = Streets.Bearings.Of(-home.Inwards), door = home.Left + home.Width / 2;
        const float beside = 0.4f, besideDrive = Home.DriveWidth + 1.3f;
        float from = home.HasDriveLeft ? besideDrive : beside, to = home.PlotWidth - (home.HasDriveLeft ? beside : besideDrive);
        var edge = chance.Happens(0.75f) ? ThingKind.Hedge : ThingKind.GardenFence;
        yield return Edge(from, door - 0.9f);
        yield return Edge(door + 0.9f, to);
        yield return new Thing(ThingKind.GardenGate, home.Place(door, FromPavement), yaw, plot.Seed % GardenThings.Gates);
        foreach (var side in OpenSides(plot))
            yield return side with { Kind = edge };

        for (int i = chance.Range(1, 4); i > 0; i--)
            yield return new Thing(ThingKind.Bush, home.Place(home.Left + chance.Range(0, home.Width), Home.SetBack - 1.1f), 0,
                chance.Range(0.8f, 1.2f));
        if (chance.Happens(0.5f))
            yield return new Thing(ThingKind.ParkedCar, home.Place(home.DriveMiddle, 5.5f),
                yaw + (chance.Happens(0.5f) ? 180 : 0), 5.5f);

        float behind = Home.SetBack + home.Depth + 4;
        if (chance.Happens(0.8f))
            yield return new Thing(ThingKind.Tree, home.Place(chance.Range(3, home.PlotWidth - 3), behind),
                chance.Range(0, 360f), chance.Range(5f, 7.5f));

        // On the side from which one looks into the garden.
        if (plot.IsCorner)
            yield return new Thing(ThingKind.GardenPiece, home.Place(-1.7f, 13.5f), yaw + 90, plot.Seed % GardenThings.Pieces);
        else if (OpenSides(plot).Any())
            yield return new Thing(ThingKind.GardenPiece,
                home.Place(plot.Edges[1] == PlotEdge.Open ? home.PlotWidth - 3 : 3, behind + 4), yaw, plot.Seed % GardenThings.Pieces);

        Thing Edge(float left, float right) => new(edge, home.Place((left + right) / 2, FromPavement), yaw, right - left);
    }

    /// <summary>Along the streets beside a garden, and where nobody lives next door.</summary>
    private static IEnumerable<Thing> OpenSides(Plot plot)
    {
        for (int i = 1; i < plot.Corners.Count; i++)
        {
            bool isBack = !plot.IsCorner && i == 2;
            if (isBack || plot.Edges[i] == PlotEdge.Neighbour)
                continue;

            Vector2 from = plot.Corners[i], way = plot.Corners[(i + 1) % plot.Corners.Count] - from, inwards = Vector2.Normalize(new(-way.Y, way.X));
            var at = from + way / 2 + inwards * FromPavement;
            yield return new Thing(ThingKind.Hedge, new Vector3(at.X, plot.Height, at.Y), Streets.Bearings.Of(-inwards), way.Length() - 2 * FromPavement);
        }
    }

    /// <summary>Trees and benches in one line round the place.</summary>
    private static IEnumerable<Thing> Square(Block block)
    {
        const float inwards = 4, step = 9;
        var corners = block.Land(inwards);
        var middle = ParkPaths.Middle(corners);
        for (int i = 0; i < corners.Length; i++)
        {
            Vector2 from = corners[i], way = corners[(i + 1) % corners.Length] - from;
            int count = (int)(way.Length() / step);
            for (int k = 0; k < count; k++)
            {
                var at = from + way * k / count;
                yield return Stand(ThingKind.Tree, at, 6.5f);
                if (k % 3 == 1)
                    yield return new Thing(ThingKind.Bench, Place(at + way / count / 2), Streets.Bearings.Of(middle - at));
            }
        }
    }

    /// <summary>Trees in loose rows, none on the ways.</summary>
    private IEnumerable<Thing> Park(Block block, Chance chance)
    {
        var land = block.Land(2);
        var middle = ParkPaths.Middle(land);
        var corners = ParkPaths.Corners(land, middle);
        foreach (var at in Spread(land, 9, 2.2f, chance))
        {
            bool isOnPath = corners.Any(corner => Vector2.Distance(at, Polygon.Nearest(middle, corner, at)) < 3.6f);
            if (isOnPath || Vector2.Distance(at, middle) < ParkPaths.PlaceRadius + 2.5f)
                continue;

            if (chance.Happens(0.8f))
                yield return Stand(ThingKind.Tree, at, chance.Range(6f, 10.5f));
            if (chance.Happens(0.4f))
                yield return Stand(ThingKind.Bush, at + new Vector2(2, 1.4f), chance.Range(0.9f, 1.5f));
        }

        for (int i = 0; i < 8; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * (i + 0.5f) / 8);
            var at = middle + new Vector2(sin, cos) * (ParkPaths.PlaceRadius - 1.5f);
            yield return new Thing(ThingKind.Bench, Place(at), Streets.Bearings.Of(middle - at));
        }

        yield return new Thing(ThingKind.Fountain, Place(middle), 0);
    }

    private IEnumerable<Thing> Trees(Block block, Chance chance, float step, float share)
    {
        var land = block.Land(1);
        var houses = HousesIn(land);
        foreach (var at in Spread(land, step, 2.5f, chance))
        {
            if (chance.Happens(share) && houses.TrueForAll(house => Clear(house, at, 2.5f)) && lots.All(lot => Clear(lot.Corners, at, 2)))
            {
                var kind = chance.Happens(0.75f) ? ThingKind.Tree : ThingKind.Bush;
                yield return Stand(kind, at, kind == ThingKind.Tree ? chance.Range(5f, 8f) : chance.Range(0.8f, 1.6f));
            }
        }
    }

    /// <summary>In groups, turned like the street.</summary>
    private IEnumerable<Thing> Containers(Block block, Chance chance)
    {
        float yaw = Streets.Bearings.Of(block.Sides[0].Ahead(0));
        var houses = HousesIn(block.Land(3));
        foreach (var at in Spread(block.Land(3), 13, 0.5f, chance))
        {
            bool isFree = houses.TrueForAll(house => Clear(house, at, 1)) && lots.All(lot => Clear(lot.Corners, at, 6));
            if (isFree && chance.Happens(0.55f))
                yield return new Thing(ThingKind.Container, Place(at), yaw, chance.Range(0, 5));
        }
    }

    /// <summary>One chimney, and some tanks at the halls.</summary>
    private IEnumerable<Thing> Works(Block block, Chance chance)
    {
        const float fromHall = 3.4f, hallReach = 7;
        int tanks = chance.Range(2, 4);
        bool hasChimney = false;
        var houses = HousesIn(block.Land(4));
        foreach (var at in Spread(block.Land(4), 9, 1, chance))
        {
            float distance = DistanceTo(houses, at);
            if (distance is < fromHall or > hallReach || !lots.All(lot => Clear(lot.Corners, at, 9)) || !chance.Happens(0.3f))
                continue;

            if (hasChimney && tanks-- <= 0)
                yield break;

            yield return new Thing(hasChimney ? ThingKind.Tank : ThingKind.Chimney, Place(at), chance.Range(0, 4) * 90);
            hasChimney = true;
        }
    }

    /// <summary>What was delivered, and the vans that brought it, stands near the walls.</summary>
    private IEnumerable<Thing> WithGoods(Block block, Thing[] things, Chance chance)
    {
        const float nearest = 1.7f, farthest = 6, room = 4, van = 5.5f;
        foreach (var thing in things)
            yield return thing;

        float yaw = Streets.Bearings.Of(block.Sides[0].Ahead(0));
        var houses = HousesIn(block.Land(3));
        foreach (var at in Spread(block.Land(3), 6.5f, 1, chance))
        {
            float distance = DistanceTo(houses, at);
            bool isFree = distance is > nearest and < farthest && lots.All(lot => Clear(lot.Corners, at, 5))
                && Array.TrueForAll(things, thing => Vector2.Distance(new(thing.At.X, thing.At.Z), at) > room);
            if (!isFree || !chance.Happens(0.5f))
                continue;

            yield return distance > 2.6f && chance.Happens(0.4f)
                ? new Thing(ThingKind.ParkedCar, Place(at), yaw + chance.Range(0, 2) * 180, van)
                : new Thing(ThingKind.Crates, Place(at), yaw + chance.Range(0, 2) * 90, chance.Range(0, 4));
        }
    }

    /// <summary>Outlines of all that stand so near that they count.</summary>
    private List<Vector2[]> HousesIn(Vector2[] land)
    {
        const float margin = 12;
        Vector2 least = land.Aggregate(Vector2.Min) - new Vector2(margin), most = land.Aggregate(Vector2.Max) + new Vector2(margin);
        return [.. plots.Select(plot => plot.Corners.ToArray()).Where(corners =>
        {
            Vector2 from = corners.Aggregate(Vector2.Min), to = corners.Aggregate(Vector2.Max);
            return from.X < most.X && from.Y < most.Y && to.X > least.X && to.Y > least.Y;
        })];
    }

    /// <summary>0 within a house, endless without one.</summary>
    private static float DistanceTo(List<Vector2[]> houses, Vector2 at) =>
        houses.Count == 0 ? float.PositiveInfinity : houses.Min(house => Polygon.Contains(house, at) ? 0 : Polygon.Distance(house, at));

    private static bool Clear(Vector2[] outline, Vector2 at, float distance) =>
        !Polygon.Contains(outline, at) && Polygon.Distance(outline, at) > distance;

    private IEnumerable<Thing> Fence(Block block)
    {
        var corners = block.Land(FenceInwards);
        for (int i = 0; i < corners.Length; i++)
        {
            Vector2 from = corners[(i + corners.Length - 1) % corners.Length], to = corners[i],
                along = Vector2.Normalize(to - from);
            float length = Vector2.Distance(from, to), start = 0;
            foreach (var gate in entries.Where(entry => block.Sides[i] == entry.Side))
            {
                float middle = Vector2.Dot(gate.Side.At(gate.Way, 0) - from, along);
                yield return Piece(start, middle - gate.Width / 2);
                start = middle + gate.Width / 2;
            }

            yield return Piece(start, length);
            for (float at = BoardStep / 2; at < length - 3; at += BoardStep)
            {
                if (entries.All(entry => Vector2.Distance(entry.Side.At(entry.Way, 0), from + along * at) > entry.Width + 6))
                {
                    int name = i * 3 + (int)(at / BoardStep);
                    yield return Piece(at - 2, at + 2) with { Kind = ThingKind.Board, Size = name % 6 };
                }
            }

            Thing Piece(float left, float right) =>
                new(ThingKind.Fence, Place(from + along * ((left + right) / 2)),
                    Streets.Bearings.Of(new Vector2(along.Y, -along.X)), right - left);
        }
    }

    /// <summary>Places all over an outline, none quite in line.</summary>
    private static IEnumerable<Vector2> Spread(Vector2[] outline, float step, float shift, Chance chance)
    {
        Vector2 min = new(outline.Min(corner => corner.X), outline.Min(corner => corner.Y)),
            max = new(outline.Max(corner => corner.X), outline.Max(corner => corner.Y));
        for (float x = min.X + step / 2; x < max.X; x += step)
        {
            for (float y = min.Y + step / 2; y < max.Y; y += step)
            {
                var at = new Vector2(x + chance.Range(-shift, shift), y + chance.Range(-shift, shift));
                if (Polygon.Contains(outline, at) && Polygon.Distance(outline, at) > 1.5f)
                    yield return at;
            }
        }
    }

    private static Thing Stand(ThingKind kind, Vector2 at, float size) => new(kind, Place(at), at.X * 77 % 360, size);

    private static Vector3 Place(Vector2 at) => new(at.X, Streets.Kerb.Height, at.Y);
}
