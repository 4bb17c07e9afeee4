using Kerbline.Content.Sceneries;
using Kerbline.Content.Screens.Map;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Physics;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Pickups.Coins;

namespace Kerbline.Content.Tests.Levels;

public sealed class FreeDrives
{
    /// <summary>Metres between two steps of the search, and room that a car needs.</summary>
    private const float Step = 1.5f, Room = 1.9f;

    [Theory]
    [InlineData("Halvesk_FreeRoam")]
    [InlineData("LakeSide_FreeRoam")]
    [InlineData("WinterHills_FreeRoam")]
    [InlineData("Tavoren_FreeRoam")]
    public void EveryCoinLiesOnTheGroundAndACarGetsFromItToTheStreet(string pack)
    {
        using var game = new HeadlessHost(new HostOptions { Start = () => GameStart.Begin(new StartChoice { Mission = pack + "/level01" }) });
        Assert.True(game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }));
        var lanes = new HashSet<(int, int)>();
        foreach (var point in SceneryCatalogue.City(GameManager.Instance!.lastLoadedScenery!)!.Streets.Lanes.Points)
            lanes.Add(CellOf(point.At));

        var coins = PickupCoinManager.Instance.Coins.Cast<PersistentCoin>().ToArray();
        Assert.Equal(30, coins.Select(coin => coin.ElementGUID).Distinct().Count());
        string[] lost = [.. coins.Where(coin => !LeadsToALane(coin.Transform.Position, lanes)).Select(coin => coin.ElementGUID)];
        Assert.True(lost.Length == 0, "Out of reach: " + string.Join(", ", lost));

        // Whoever has keys or a pad is led only to what stands in the list.
        var map = Core.UI.GetWindow<TownMapWindow>()!;
        map.Show(GameManager.Instance.lastLoadedScenery);
        Assert.Equal(map.names.Names.Where(name => name.Room == 0).Select(name => name.TextKey).Distinct(),
            map.places.Where(place => place.Object.Active).Select(place => place.caption!.LocaleKey));
        Assert.Empty(game.Errors);
    }

    private static (int, int) CellOf(Vector3 place) => ((int)MathF.Round(place.X / Step), (int)MathF.Round(place.Z / Step));

    private static bool LeadsToALane(Vector3 coin, HashSet<(int, int)> lanes)
    {
        const int most = 20000; // steps: some 200 m around
        if (!IsFree(coin, out float ground) || MathF.Abs(ground - coin.Y) > 0.3f)
            return false;

        var heights = new Dictionary<(int X, int Z), float> { [CellOf(coin)] = ground };
        var next = new Queue<(int X, int Z)>(heights.Keys);
        while (next.TryDequeue(out var from) && heights.Count < most)
        {
            if (lanes.Contains(from))
                return true;

            foreach (var (x, z) in (ReadOnlySpan<(int, int)>)[(1, 0), (-1, 0), (0, 1), (0, -1)])
            {
                var to = (X: from.X + x, Z: from.Z + z);
                if (heights.ContainsKey(to))
                    continue;

                bool isOpen = IsFree(new Vector3(to.X * Step, heights[from], to.Z * Step), out ground)
                    && MathF.Abs(ground - heights[from]) < 0.5f;
                if (!isOpen)
                    continue;

                heights[to] = ground;
                next.Enqueue(to);
            }
        }

        return false;
    }

    /// <summary>There is ground, and nothing stands on it that a car could hit.</summary>
    private static bool IsFree(Vector3 place, out float ground)
    {
        ground = 0;
        var moving = Layers.Of(LayerNames.Vehicle, LayerNames.Traffic, LayerNames.Pedestrian);
        if (!Casts.Ray(place + new Vector3(0, 1.2f, 0), -Vector3.UnitY, 3, LayerSet.All.Without(moving), out var hit))
            return false;

        ground = hit.Point.Y;
        var found = new Collider[64];
        var space = new Bounds(hit.Point + new Vector3(0, 0.9f, 0), new Vector3(Room, 1.1f, Room));
        int count = Casts.InBox(space, Quaternion.Identity, LayerSet.All.Without(moving), found);
        return !found.AsSpan(0, count).ToArray().Any(thing => thing is not MeshShape && !thing.IsVolume && thing.Body == null);
    }
}
