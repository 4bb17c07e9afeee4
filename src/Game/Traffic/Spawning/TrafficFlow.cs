using VirovovIror.Gameplay;
using VirovovIror.Multiplayer;
using VirovovIror.Vehicles;

namespace VirovovIror.Traffic;

/// <summary>
/// Keeps the streets round the player filled. Cars appear in a ring round him and go far away from him, both only where no
/// camera looks.
/// </summary>
internal sealed class TrafficFlow(TrafficManager traffic)
{
    /// <summary>Room that a long car needs round its place, to be out of the picture as a whole.</summary>
    private static readonly Vector3 carRoom = new(14, 5, 14);

    private readonly List<SpawnPoint> certain = [];
    private SpawnMap<SpawnPoint>? map;
    private int lookedAt;
    private bool isRunning;

    /// <summary>Puts the first cars on the road. The player does not see the level yet.</summary>
    public void Begin(List<SpawnPoint> places)
    {
        PlaceCertain(places);
        Resume(places);
        var near = places.FindAll(place => place is { SpawnType: SpawnType.Optional, data: not null } && IsInReach(place.data));
        foreach (var place in TrafficUtils.ShuffleList(near))
        {
            if (!traffic.HasCars)
                return;

            if (IsFree(place))
                Spawn(place);
        }
    }

    /// <summary>Goes on with the cars that are there.</summary>
    public void Resume(List<SpawnPoint> places)
    {
        map = new(places.Where(place => place is { SpawnType: SpawnType.Optional, data: not null }),
            place => place.data!.cachedGlobalPosition);
        isRunning = true;
    }

    public void Stop() => isRunning = false;

    /// <summary>One frame: brings at most one car, and takes at most one.</summary>
    public void Follow(Vehicle player)
    {
        bool isMatch = TrafficMoment.Now.IsMatch;
        if (!isRunning || isMatch && !TrafficManager.enabledInMultiplayer)
            return;

        var centre = PlayersOnRoad.Next(player).Position;
        if (!isMatch) // there whoever sees a car decides
        {
            centre += player.Transform.Forward * traffic.aheadOfPlayer;
            TakeFar(centre);
        }

        float inner = traffic.spawnOptionalCarsFromDinstance;
        if (isMatch && HasItsShare(centre, inner + traffic.spawnOptionalCarsRange))
            return;

        for (int i = 0; i < traffic.checkPointsPerFrame && traffic.HasCars; i++)
        {
            if (map!.Draw(centre, inner, inner + traffic.spawnOptionalCarsRange) is { } place && IsFree(place)
                && !(isMatch && PlayersOnRoad.IsAnyNear(place.data!.cachedGlobalPosition, inner)) && !IsNearPeople(place.data!)
                && (traffic.spawnCarsInView || !Onlookers.See(place.data!.cachedGlobalPosition, carRoom)))
            {
                Spawn(place);
                return;
            }
        }
    }

    /// <summary>In a match the first players must not take all cars from those who drive elsewhere.</summary>
    private bool HasItsShare(Vector3 centre, float reach)
    {
        int near = 0;
        foreach (var car in traffic.activeTrafficCars)
        {
            if (Vector3.DistanceSquared(car.CarPosition, centre) < reach * reach)
                near++;
        }

        return near >= traffic.MostCars * PlayersOnRoad.ShareNear(centre, reach);
    }

    private void PlaceCertain(List<SpawnPoint> places)
    {
        certain.Clear();
        certain.AddRange(places.Where(place => place is { SpawnType: SpawnType.Certain, data: not null }));
        foreach (var place in certain.OrderBy(place => place.PreferedVehicle == PreferedVehicle.Random))
            Spawn(place);

        places.RemoveAll(certain.Contains);
    }

    private void Spawn(SpawnPoint place) => traffic.SpawnVehicle(
        place.PreferedVehicle == PreferedVehicle.Defined ? place.VehicleType : traffic.GetRandomAvailableVehicleType(), place, null);

    private void TakeFar(Vector3 centre)
    {
        var cars = traffic.activeTrafficCars;
        float distance = traffic.despawnDistance * traffic.despawnDistance;
        for (int i = Math.Min(traffic.checkPointsPerFrame, cars.Count); i > 0; i--)
        {
            lookedAt = (lookedAt + 1) % cars.Count;
            var car = cars[lookedAt];
            if (car.RouteWrapper is not RouteWrapperTraffic_v2 { StartingSpawnPoint.SpawnType: SpawnType.Optional } ||
                car.CarBody is { visible: true } || Vector3.DistanceSquared(car.CarPosition, centre) < distance)
            {
                continue;
            }

            traffic.DisableVehicle(car, true);
            return;
        }
    }

    private bool IsInReach(TrafficPointData place)
    {
        float reach = traffic.spawnOptionalCarsFromDinstance + traffic.spawnOptionalCarsRange;
        return GameManager.Instance?.Vehicle.Alive() is { } player &&
            Vector3.DistanceSquared(player.Transform.Position + player.Transform.Forward * traffic.aheadOfPlayer, place.cachedGlobalPosition) < reach * reach;
    }

    /// <summary>Neither players nor other cars stand there, and its street can take one more.</summary>
    private bool IsFree(SpawnPoint place)
    {
        if (traffic.RouteOf(place) is not { groups: [{ Disabled: false } lane, ..] } || LoadOf(lane) >= traffic.maxCarsPerGroup)
            return false;

        var point = place.data!.cachedGlobalPosition;
        foreach (var car in traffic.activeTrafficCars)
        {
            if (Vector3.DistanceSquared(car.CarPosition, point) < traffic.spawnDistanceToOtherCars * traffic.spawnDistanceToOtherCars)
                return false;
        }

        return !Onlookers.StandAt(point, traffic.minXSpawnDistance, traffic.minZSpawnDistance)
            && !PlayersOnRoad.IsAnyNear(point, traffic.minZSpawnDistance);
    }

    /// <summary>Cars on the lane and on those that it leads to.</summary>
    private static int LoadOf(TrafficLineGroup lane)
    {
        int load = lane.ObjectsOnGroup;
        var next = lane.NextGroups;
        for (int i = 0; i < next.Count; i++)
            load += next[i].group!.ObjectsOnGroup;

        return load;
    }

    private bool IsNearPeople(TrafficPointData place)
    {
        if (PedestrianManager.Instance is not { } people)
            return false;

        foreach (var person in people.ActivePedestrians)
        {
            if (Vector3.DistanceSquared(person.PedestrianPosition, place.cachedGlobalPosition) <
                traffic.spawnDistanceToOtherCars * traffic.spawnDistanceToOtherCars)
            {
                return true;
            }
        }

        return false;
    }
}
