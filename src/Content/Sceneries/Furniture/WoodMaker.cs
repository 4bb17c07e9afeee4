using Kerbline.Content.Sceneries.Blocks;
using Kerbline.Content.Sceneries.Furniture.Models;
using Kerbline.Content.Sceneries.Ground;
using Kerbline.Content.Sceneries.Plans;
using Kerbline.Content.Sceneries.Streets;

namespace Kerbline.Content.Sceneries.Furniture;

/// <summary>Trees of the open country: single ones beside the roads, whole groups further away.</summary>
internal sealed class WoodMaker(City city, Terrain terrain)
{
    private const float TreeStep = 8.5f, GroupStep = 30, NearestToRoad = 10, SingleTo = 52, FarthestGroup = 380;

    private readonly int seed = city.Plan.Seed;
    private readonly Vector2[][] taken = [.. city.Lots.Select(lot => lot.Corners),
        .. city.Plots.Select(plot => plot.Corners.ToArray())];

    public static IEnumerable<Thing> Make(City city, Terrain terrain)
    {
        var maker = new WoodMaker(city, terrain);
        return
        [
            .. maker.Trees(),
            .. maker.Groups(),
            .. city.Streets.Roads.Where(road => road.Form.Pavement <= 0)
                .SelectMany(road => maker.Posts(road).Concat(maker.Verge(road)).Concat(maker.Beside(road)))
                .Where(thing => !maker.IsInBay(thing.At)),
            .. maker.Rails(),
            .. new Ditches(city).Pipes()
        ];
    }

    /// <summary>Bays along a country road lie where its edge would be.</summary>
    private bool IsInBay(Vector3 at) => city.Bays.Any(bay => Vector3.DistanceSquared(bay.At, at) < bay.Length * bay.Length / 4);

    private IEnumerable<Thing> Trees()
    {
        if (city.Plan.Waters.Count > 0 || !city.Blocks.Any(block => block.Zone == Zone.Country && !block.IsOutside))
            yield break;

        var chance = new Chance(seed + 77);
        foreach (var at in Grid(TreeStep, chance))
        {
            float distance = terrain.FromRoad(at), wood = Woods.Share(at, seed);
            bool isWanted = wood > 0.5f || chance.Happens(0.012f);
            if (distance is < NearestToRoad or > SingleTo || !isWanted || !IsFree(at, 3))
                continue;

            // Firs like the heights.
            bool isFir = chance.Happens(city.Season.IsWinter ? 0.92f : wood > 0.62f ? 0.75f : 0.15f);
            yield return Stand(isFir ? ThingKind.Fir : ThingKind.Tree, at, isFir ? chance.Range(8f, 15f)
                : chance.Range(6.5f, 11f));
        }
    }

    private IEnumerable<Thing> Groups()
    {
        var chance = new Chance(seed + 78);
        foreach (var at in Grid(GroupStep, chance))
        {
            float distance = terrain.FromRoad(at);
            if (distance is > SingleTo + 14 and < FarthestGroup && Woods.Share(at, seed) > 0.5f && IsFree(at, 20))
                yield return Sunk(Stand(ThingKind.Wood, at, chance.Range(1.05f, 1.45f)));
        }
    }

    /// <summary>Every 25 metres, on both sides.</summary>
    private IEnumerable<Thing> Posts(Road road)
    {
        const float step = 25, fromRoad = 0.9f;
        for (float distance = road.Begin + 6; distance < road.End - 4; distance += step)
        {
            if (city.Bridges.Any(bridge => bridge.Road == road && MathF.Abs(bridge.At - distance) < Brook.HalfBridge + 2))
                continue;

            float yaw = Bearings.Of(road.Line.Direction(distance));
            if (IsFree(backward: false))
                yield return new Thing(city.Season.IsWinter ? ThingKind.SnowStake : ThingKind.RoadPost, road.Place(distance, road.HalfWidth + fromRoad), yaw + 180);
            if (IsFree(backward: true))
                yield return new Thing(city.Season.IsWinter ? ThingKind.SnowStake : ThingKind.RoadPost, road.Place(distance, -road.HalfWidth - fromRoad), yaw);

            // Drivers on the right drive forward; the block beside them is walked backward.
            bool IsFree(bool backward) => !city.Entries.Any(entry => entry.Side.Side == new RoadSide(road.Number, backward) &&
                MathF.Abs((entry.Side.Backward ? road.End - entry.Way : road.Begin + entry.Way) - distance) < entry.Width / 2 +
                    1.5f);
        }
    }

    /// <summary>Clumps of long grass and a few bushes, where nobody mows.</summary>
    private IEnumerable<Thing> Verge(Road road)
    {
        var chance = new Chance(seed * 977 + road.Number);
        for (float distance = road.Begin + 8; distance < road.End - 8; distance += chance.Range(0.7f, 2.2f))
        {
            // Near the road most, so that the edge of the meadow is rough.
            float aside = road.HalfWidth + Ditches.End + 0.2f + 6 * chance.Range(0, 1f) * chance.Range(0, 1f) * chance.Range(0, 1f);
            var place = road.Place(distance, chance.Happens(0.5f) ? aside : -aside);
            var middle = new Vector2(place.X, place.Z);
            if (terrain.FromRoad(middle) < road.HalfWidth + 2 || !IsFree(middle, 4)
                || city.Bridges.Any(bridge => bridge.Road == road && MathF.Abs(bridge.At - distance) < Brook.HalfBridge + 6))
                continue;

            if (chance.Happens(0.05f))
                yield return Grow(ThingKind.Bush, middle, chance.Range(0.9f, 1.7f));
            for (int i = chance.Range(2, 6); i > 0; i--)
                yield return Grow(ThingKind.Tuft, middle + new Vector2(chance.Range(-1.4f, 1.4f), chance.Range(-1.4f, 1.4f)), chance.Range(0.35f, 0.85f));
        }

        Thing Grow(ThingKind kind, Vector2 at, float size) =>
            new(kind, new Vector3(at.X, terrain.HeightAt(at) - 0.16f, at.Y), at.X * 77 % 360, size);
    }

    /// <summary>What people have put along a road: poles with a wire on the left, a row of trees now and then on the right, fences of meadows.</summary>
    private IEnumerable<Thing> Beside(Road road)
    {
        if (city.Plan.Waters.Count > 0 || road.Form.Ice)
            yield break;

        const float poleStep = 36, poleAside = 5.2f, rowStep = 12, rowEvery = 300, rowLength = 96, rowAside = 5.8f, fenceAside = 7.5f;
        for (float way = road.Begin + 16; way < road.End - 14; way += poleStep)
        {
            if (At(way, -poleAside) is { } pole)
                yield return pole with { Kind = ThingKind.WirePole };
        }

        for (float way = road.Begin + 40; way < road.End - 30; way += rowStep)
        {
            if ((way - road.Begin) % rowEvery < rowLength && At(way, rowAside) is { } tree)
                yield return tree with { Kind = ThingKind.StreetTree, Yaw = way * 77 % 360, Size = 6.6f + way % 7 * 0.25f };
        }

        foreach (float side in (float[])[-fenceAside, fenceAside])
        {
            for (float way = road.Begin + 20; way < road.End - 20; way += CountryThings.FencePiece)
            {
                bool isFenced = Landscape.Noise(new Vector2(way / 70, road.Number * 7 + side), seed + 13) > 0.56f;
                if (isFenced && At(way, side) is { } fence)
                    yield return fence with { Kind = ThingKind.MeadowFence, Yaw = fence.Yaw + 90 };
            }
        }

        // Null: something else is there.
        Thing? At(float way, float aside)
        {
            const float room = 5;
            var place = road.Place(way, aside + MathF.Sign(aside) * road.HalfWidth);
            var at = new Vector2(place.X, place.Z);
            bool isFree = terrain.FromRoad(at) > road.HalfWidth + MathF.Abs(aside) - 0.8f && IsFree(at, room) && (MathF.Abs(aside) < 6 || Woods.Share(at, seed) < 0.45f)
                && !city.Bridges.Any(bridge => bridge.Road == road && MathF.Abs(bridge.At - way) < Brook.HalfBridge + 4);
            return isFree ? new Thing(default, new Vector3(at.X, terrain.HeightAt(at) - 0.1f, at.Y), Bearings.Of(road.Line.Direction(way))) : null;
        }
    }

    /// <summary>On both sides of each bridge.</summary>
    private IEnumerable<Thing> Rails()
    {
        const float fromRoad = 0.75f;
        foreach (var (road, at) in city.Bridges)
        {
            float yaw = Bearings.Of(road.Line.Direction(at));
            yield return new Thing(ThingKind.Fence, road.Place(at, road.HalfWidth + fromRoad), yaw + 90, 2 * Brook.HalfBridge);
            yield return new Thing(ThingKind.Fence, road.Place(at, -road.HalfWidth - fromRoad), yaw - 90, 2 * Brook.HalfBridge);
        }
    }

    private IEnumerable<Vector2> Grid(float step, Chance chance)
    {
        var (min, max) = terrain.Bounds;
        for (float x = min.X; x < max.X; x += step)
        {
            for (float y = min.Y; y < max.Y; y += step)
                yield return new Vector2(x + chance.Range(-0.4f, 0.4f) * step, y + chance.Range(-0.4f, 0.4f) * step);
        }
    }

    private bool IsFree(Vector2 at, float distance)
    {
        if (terrain.HasLake && terrain.HeightAt(at) < Landscape.WaterLevel + 0.9f)
            return false;

        foreach (var outline in taken)
        {
            if (Vector2.DistanceSquared(outline[0], at) < 90 * 90
                && (Polygon.Contains(outline, at) || Polygon.Distance(outline, at) < distance))
                return false;
        }

        return true;
    }

    /// <summary>On a slope the lower trees of a group would float.</summary>
    private Thing Sunk(Thing group)
    {
        const float reach = 12;
        float lowest = group.At.Y;
        foreach (var way in (Vector2[])[new(reach, 0), new(-reach, 0), new(0, reach), new(0, -reach)])
            lowest = MathF.Min(lowest, terrain.HeightAt(new Vector2(group.At.X, group.At.Z) + way * group.Size));

        return group with { At = group.At with { Y = lowest } };
    }

    private Thing Stand(ThingKind kind, Vector2 at, float size) =>
        new(kind, new Vector3(at.X, terrain.HeightAt(at) - 0.2f, at.Y), at.X * 77 % 360, size);
}
