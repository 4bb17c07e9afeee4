using Kerbline.Content.Sceneries.Blocks;
using Kerbline.Content.Sceneries.Plans;
using Kerbline.Content.Sceneries.Streets;

namespace Kerbline.Content.Sceneries.Furniture;

/// <summary>Finds places for lamps, trees, signs and all that makes a street look used.</summary>
internal sealed class FurnitureMaker(StreetNet streets, IReadOnlyList<Entry> entries, CityPlan plan)
{
    private const float AvenueLampDistance = 28, StreetLampDistance = 46, AvenueTreeDistance = 12, StreetTreeDistance = 24;

    /// <summary>No crown hides a light from those who drive up to it.</summary>
    private const float BeforeSignals = 15;

    /// <summary>Signs against driving in stand there.</summary>
    private const float BehindCorner = 1.5f;

    /// <summary>From where the lanes end to the stop line.</summary>
    private const float StopLine = 7;

    public IEnumerable<Thing> Along(BlockSide side, Zone zone, Chance chance) =>
        side.Depth > 0 ? OnPavement(side, zone, chance) : Signs(side, new Pavement(side, entries));

    private IEnumerable<Thing> OnPavement(BlockSide side, Zone zone, Chance chance)
    {
        var pavement = new Pavement(side, entries);
        bool isAvenue = side.Road.Form.Forward + side.Road.Form.Backward > 2;
        foreach (var sign in Signs(side, pavement))
            yield return sign;

        foreach (float way in BusStops(side))
        {
            if (pavement.Take(way, 5))
                yield return pavement.InMiddle(ThingKind.BusStop, way);
        }

        // Both sides of a road take turns, so that it is lit evenly. Small streets have dark stretches, where head lamps count.
        float lamps = isAvenue ? AvenueLampDistance : StreetLampDistance;
        for (float way = side.Backward ? lamps / 2 : lamps * 0.9f; way < side.Length; way += lamps)
        {
            if (pavement.Take(way, 1))
                yield return pavement.AtKerb(ThingKind.StreetLamp, way);
        }

        if (plan.IsHarbour)
            yield break;

        float step = isAvenue ? AvenueTreeDistance : StreetTreeDistance;
        for (float way = 9; way < side.Length; way += step)
        {
            if (!pavement.Take(way, 2))
                continue;

            float height = chance.Range(5.5f, isAvenue ? 8.5f : 7f);
            if (way > BeforeSignals && way < side.Length - BeforeSignals)
                yield return pavement.InMiddle(ThingKind.StreetTree, way, height) with { Yaw = way * 77 % 360 };
        }

        for (float way = chance.Range(12f, 24f); way < side.Length; way += chance.Range(26f, 40f))
        {
            if (!pavement.Take(way, 4))
                continue;

            yield return pavement.InMiddle(ThingKind.Bench, way - 0.6f);
            yield return pavement.InMiddle(ThingKind.Bin, way + 1.2f);
        }

        if (zone is Zone.Downtown or Zone.Centre)
        {
            foreach (var thing in BeforeShops(pavement, chance))
                yield return thing;
        }

        float hydrant = chance.Range(10f, side.Length);
        bool isInCorner = pavement.IsEntry(hydrant - 3) || pavement.IsEntry(hydrant + 3); // where those cut it who turn in
        if (!isInCorner && pavement.Take(hydrant, 1))
            yield return pavement.AtKerb(ThingKind.Hydrant, hydrant);
    }

    private static IEnumerable<Thing> BeforeShops(Pavement pavement, Chance chance)
    {
        for (float way = chance.Range(8f, 20f); way < pavement.Length; way += chance.Range(14f, 30f))
        {
            if (chance.Happens(0.5f))
            {
                if (!pavement.IsEntry(way))
                    yield return pavement.AtWall(ThingKind.Planter, way);

                continue;
            }

            int kind = chance.Range(0, 3);
            for (int i = 0; i < 3; i++)
            {
                if (pavement.Take(way + i * 2.7f, 2.4f))
                    yield return pavement.InMiddle(ThingKind.CafeTable, way + i * 2.7f, kind);
            }
        }
    }

    /// <summary>Lamps over the rows, hedges or rails round them, and cars in the bays that nobody needs.</summary>
    public static IEnumerable<Thing> On(Lot lot, bool isHarbour, Chance chance)
    {
        var edge = isHarbour ? ThingKind.Fence : ThingKind.Hedge;
        float inwards = Bearings.Of(lot.Inwards);
        foreach (var (from, to) in lot.Aisles)
        {
            bool isLeft = from.X < 0, isOnly = lot.Aisles.Count == 1;
            for (float y = 10; y < MathF.Min(to.Y, lot.Deck - 4); y += isOnly ? 16 : 20, isLeft ^= isOnly)
                yield return Place(ThingKind.SquareLamp, new(isLeft ? lot.Left + 0.5f : lot.Right - 0.5f, y), 90);
        }

        yield return Place(edge, new((lot.Left - lot.EntryWidth / 2) / 2 - 0.5f, 0.5f), 0,
            -lot.EntryWidth / 2 - lot.Left - 1);
        yield return Place(edge, new((lot.Right + lot.EntryWidth / 2) / 2 + 0.5f, 0.5f), 0,
            lot.Right - lot.EntryWidth / 2 - 1);
        yield return Place(ThingKind.ParkingSign, new(lot.EntryWidth / 2 + 0.8f, -0.6f), 180);
        foreach (var car in Cars(lot.Bays, lot.Plan.Fill, chance))
            yield return car;

        Thing Place(ThingKind kind, Vector2 own, float turn, float size = 0)
        {
            var at = lot.At(own);
            return new Thing(kind, new Vector3(at.X, lot.Height, at.Y), Bearings.Wrap(inwards + turn), size);
        }
    }

    /// <summary>Most stand nose first, none quite straight.</summary>
    public static IEnumerable<Thing> Cars(IEnumerable<Bay> bays, float fill, Chance chance)
    {
        foreach (var bay in bays)
        {
            bool isTaken = chance.Happens(fill), isTurned = chance.Happens(0.3f) && bay.Length > bay.Width && bay.Width > 2.5f;
            var shift = new Vector3(chance.Range(-0.12f, 0.12f), 0, chance.Range(-0.15f, 0.15f));
            float yaw = bay.Yaw + chance.Range(-1.5f, 1.5f) + (isTurned ? 180 : 0);
            if (isTaken && !bay.KeepFree)
                yield return new Thing(ThingKind.ParkedCar, bay.At + shift, Bearings.Wrap(yaw), bay.Length);
        }
    }

    /// <summary>Market stalls in place of some cars; they open towards the pavement.</summary>
    /// <param name="yaw">Of the bays; cars may stand turned round.</param>
    public static IEnumerable<Thing> WithStalls(IEnumerable<Thing> cars, float share, float yaw)
    {
        const int kinds = 3;
        float due = 0;
        int stalls = 0;
        foreach (var car in cars)
        {
            due += share;
            if (due < 1)
            {
                yield return car;
                continue;
            }

            due--;
            yield return car with { Kind = ThingKind.MarketStall, Yaw = Bearings.Wrap(yaw + 90), Size = stalls++ % kinds };
        }
    }

    public static IEnumerable<TrafficLight> LightsAt(Crossing crossing)
    {
        if (!crossing.HasLights)
            yield break;

        foreach (var arm in crossing.Node.Arms.Where(arm => arm.LanesIn > 0))
        {
            // Drivers come towards the node, so their right is the arm's left.
            var at = arm.At(crossing.Node.Reach + StopLine + 0.2f, -arm.Road.HalfWidth - 0.6f);
            yield return new TrafficLight(crossing.Node.Crossing, arm.Side,
                new Vector3(at.X, crossing.Node.Height + Kerb.Height, at.Y),
                arm.Bearing, arm.Road.HalfWidth - 1.5f, LeadsRight: crossing.Node.OnSide((arm.Side + 1) & 3)?.LanesOut > 0);
        }
    }

    /// <summary>Where the limit changes behind a junction, and where drivers have to stop.</summary>
    private IEnumerable<Thing> Signs(BlockSide side, Pavement pavement)
    {
        var road = side.Road;
        // They drive against the way along the block.
        string lane = $"{road.Name}.{(side.Backward ? 'F' : 'B')}0";
        var (start, end) = (side.End, side.Start);
        bool isForbidden = streets.Lanes.Find(lane) < 0;
        if (road.Form.IsOneWay)
        {
            // On both sides of the end at which nobody may drive in.
            float way = isForbidden ? side.Length - BehindCorner : BehindCorner;
            var sign = pavement.ForDrivers(ThingKind.NoEntrySign, way);
            yield return isForbidden ? sign : sign with { Yaw = Bearings.Wrap(sign.Yaw + 180) };
        }

        if (isForbidden)
            yield break;

        if (streets.Lanes.Lanes[streets.Lanes.Find(lane)].StopSign)
            yield return pavement.ForDrivers(ThingKind.StopSign, StopLine + 0.2f);
        if (start.Arms.Exists(arm => arm.Road.Form.Limit != road.Form.Limit))
            yield return pavement.ForDrivers(ThingKind.SpeedSign, side.Length - StopLine - 2, road.Form.Limit);
    }

    private IEnumerable<float> BusStops(BlockSide side)
    {
        string lane = $"{side.Road.Name}.{(side.Backward ? 'F' : 'B')}0";
        return plan.Spots.Where(spot => spot.On == lane && spot.Name.StartsWith("Stop", StringComparison.Ordinal))
            .Select(spot => side.WayOf(spot.At));
    }
}
