using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;
using VirovovIror.Multiplayer;
using VirovovIror.Vehicles;

namespace VirovovIror.Traffic;

/// <summary>
/// Keeps the pavements round the player filled. People appear where no camera can make them out: beside the picture, behind
/// houses or far away. They go once they are far from the player and have been out of sight for a while.
/// </summary>
internal sealed class PeopleFlow(PedestrianManager people)
{
    /// <summary>Seconds out of sight.</summary>
    public const float UnseenTime = 3;

    /// <summary>Room that somebody with his shadow needs.</summary>
    private static readonly Vector3 room = new(2, 2, 2);

    /// <summary>Metres beside, and before or behind the player's vehicle and trailers, where nobody appears.</summary>
    private const float aside = 3, along = 9;

    /// <summary>Metres from each player of a match: nobody knows what the others see.</summary>
    private const float farFromOthers = 50;

    /// <summary>Share of all people who are kept for pavements with open crossings, and how many may be on one.</summary>
    private const float marketShare = 0.65f;
    private const int marketCrowd = 5;

    /// <summary>One in so many brings somebody along who walks about as fast: m/s between them.</summary>
    private const int pairEvery = 3;
    private const float sameSpeed = 0.16f;

    private SpawnMap<TrafficPointData>? map;
    private int sent;
    private int keptForMarket;
    private int lookedAt;
    private bool isRunning;

    /// <summary>The first ones. The player does not see the level yet.</summary>
    public void Begin(List<TrafficPointData> places, Vehicle player)
    {
        Resume(places);
        float reach = people.spawnFromDinstance + people.spawnRange;
        var centre = CentreOf(player.Transform);
        var near = places.FindAll(place => Vector3.DistanceSquared(place.cachedGlobalPosition, centre) < reach * reach);
        foreach (var place in TrafficUtils.ShuffleList(near))
        {
            if (IsFree(place) && !Send(place))
                return;
        }
    }

    /// <summary>Goes on with those who are there.</summary>
    public void Resume(List<TrafficPointData> places)
    {
        map = new(places, place => place.cachedGlobalPosition);
        bool hasMarket = people.TrafficGroups.Exists(IsMarket);
        keptForMarket = hasMarket ? (int)(marketShare * (people.ActivePedestrians.Count + people.multiplayerPedestrianInstances.Count)) : 0;
        isRunning = true;
    }

    public void Stop() => isRunning = false;

    /// <summary>One frame: takes one, or brings at most one with his company.</summary>
    public void Follow(Vehicle player)
    {
        bool isMatch = TrafficMoment.Now.IsMatch;
        if (!isRunning || isMatch && !TrafficManager.enabledInMultiplayer)
            return;

        var centre = CentreOf(PlayersOnRoad.Next(player));
        if (!isMatch && TakeFar(centre)) // in a match whoever sees somebody decides
            return; // whoever came back in the same frame would fly in a recording

        float inner = people.spawnFromDinstance;
        for (int i = 0; i < people.checkPointsPerFrame && people.multiplayerPedestrianInstances.Count > 0; i++)
        {
            if (map!.Draw(centre, inner, inner + people.spawnRange) is { } place && IsFree(place) &&
                !(isMatch && PlayersOnRoad.IsAnyNear(place.cachedGlobalPosition, farFromOthers)) && IsHidden(place.cachedGlobalPosition))
            {
                Send(place);
                return;
            }
        }
    }

    /// <summary>False when nobody is left.</summary>
    private bool Send(TrafficPointData place)
    {
        if (people.SpawnPedestrian(place, null) is not { } first)
            return false;

        bool hasRoom = first.CurrentGroup!.ObjectsOnGroup < people.maxPedestriansOnGroup;
        if (hasRoom && !TrafficMoment.Now.IsMatch && ++sent % pairEvery == 0 && FindCompany(first) is { } second)
            people.SpawnPedestrian(place, second)!.WalkWith(first);

        return true;
    }

    private PedestrianBehaviour? FindCompany(PedestrianBehaviour first)
    {
        foreach (var other in people.multiplayerPedestrianInstances)
        {
            if (MathF.Abs(other.maxMoveSpeed - first.maxMoveSpeed) < sameSpeed)
                return other;
        }

        return null;
    }

    private Vector3 CentreOf(Transform player) => player.Position + player.Forward * people.aheadOfPlayer;

    private bool TakeFar(Vector3 centre)
    {
        var active = people.ActivePedestrians;
        for (int i = Math.Min(people.checkPointsPerFrame, active.Count); i > 0; i--)
        {
            lookedAt = (lookedAt + 1) % active.Count;
            var person = active[lookedAt];
            if (person.IsUnseenFor(UnseenTime) && (person.Crashed ||
                Vector3.DistanceSquared(person.PedestrianPosition, centre) >= people.despawnDistance * people.despawnDistance))
            {
                people.DisablePedestrian(person, true);
                return true;
            }
        }

        return false;
    }

    private bool IsFree(TrafficPointData place)
    {
        var pavement = people.TrafficGroups[place.groupId];
        bool isMarket = IsMarket(pavement);
        if (pavement.ObjectsOnGroup >= (isMarket ? marketCrowd : people.maxPedestriansOnGroup) ||
            !isMarket && people.multiplayerPedestrianInstances.Count <= keptForMarket)
        {
            return false;
        }

        float distance = people.spawnDistanceToOthePedestrians * people.spawnDistanceToOthePedestrians;
        foreach (var person in people.ActivePedestrians)
        {
            if (Vector3.DistanceSquared(person.PedestrianPosition, place.cachedGlobalPosition) < distance)
                return false;
        }

        return !Onlookers.StandAt(place.cachedGlobalPosition, aside, along);
    }

    private static bool IsMarket(TrafficLineGroup pavement) => pavement.openCrossings.Count > 0;

    private static bool IsHidden(Vector3 place)
    {
        if (!Onlookers.See(place, room))
            return true;

        var cameras = Camera.All;
        for (int i = 0; i < cameras.Count; i++)
        {
            if (cameras[i].CountsAsViewer && !IsHiddenFrom(cameras[i].Transform.Position, place))
                return false;
        }

        return true;
    }

    private static bool IsHiddenFrom(Vector3 eye, Vector3 place)
    {
        var head = place + new Vector3(0, room.Y, 0);
        var way = head - eye;
        float distance = way.Length();
        if (distance > Quality.Current.SmallThings * room.Y)
            return true; // too small to be drawn

        // Behind a house, and not only behind a pole.
        var side = Maths.Normalized(new Vector3(way.Z, 0, -way.X));
        return IsBlocked(eye, head + side) && IsBlocked(eye, head - side);
    }

    private static bool IsBlocked(Vector3 eye, Vector3 place) =>
        Casts.Ray(eye, place - eye, Vector3.Distance(eye, place), LayerSet.Of(Layers.Default), out _);
}
