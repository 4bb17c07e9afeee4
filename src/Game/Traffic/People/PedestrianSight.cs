using Kerbline.Engine.Physics;

namespace VirovovIror.Traffic;

/// <summary>Sees vehicles and people ahead, and the ground under the feet. Looks only now and then.</summary>
internal sealed class PedestrianSight(PedestrianBehaviour person)
{
    /// <summary>Metres ahead for which he looks out, and half the width that he needs.</summary>
    private const float reach = 5, halfWidth = 0.8f;

    /// <summary>Metres between two people below which the one behind stops, and from which on he walks as he likes.</summary>
    private const float elbowRoom = 0.8f, freeFrom = 2.2f;

    /// <summary>Metres to a vehicle that stands in his way, and m/s below which it does.</summary>
    private const float close = 1, slow = 0.4f;

    /// <summary>Seconds before somebody who stands; of going to the side; and in which he does not wait once more.</summary>
    private const float patience = 7, aside = 1.2f, hurry = 6;

    private static readonly Vector3 chest = new(0, 1.1f, 0);

    private float heldSince, asideUntil, hurriesUntil;

    /// <summary>Height of the ground a step ahead. Null: not looked at yet.</summary>
    public float? Ground { get; private set; }

    /// <summary>m/s of somebody slower before him; else any speed is right.</summary>
    public float Pace { get; private set; } = float.MaxValue;

    /// <summary>Somebody comes towards him.</summary>
    public bool IsMet { get; private set; }

    /// <summary>Direction in which he goes round a vehicle that does not move. Null: nothing is in his way.</summary>
    public Vector3? WayRound { get; private set; }

    /// <summary>
    /// Direction in which he makes room for the player, who comes to where he stands at walking pace: whoever parks needs the edge of
    /// the pavement. Null: he may stay.
    /// </summary>
    public Vector3? WayAside { get; private set; }

    public void Forget()
    {
        (person.DetectedObstacle, person.DetectedPedestrian, Ground, Pace) = (null, null, null, float.MaxValue);
        (WayRound, WayAside, heldSince, hurriesUntil, IsMet) = (null, null, TrafficMoment.Now.Time, 0, false);
    }

    public void Look()
    {
        (person.DetectedObstacle, person.DetectedPedestrian, Pace) = (null, null, float.MaxValue);
        LookForVehicles();
        WayAside = null;
        var players = TrafficMoment.Now.Players;
        for (int i = 0; i < players.Count; i++)
            LookOutFor(players[i]);

        LookForPeople();
        const float step = 0.25f;
        var from = person.PedestrianPosition + person.Forward * step + chest;
        if (Casts.Ray(from, -Vector3.UnitY, 3, LayerSet.Of(Layers.Default), out var hit))
            Ground = hit.Point.Y;
    }

    private void LookOutFor(TrafficMoment driver)
    {
        if (person.DetectedObstacle == null && IsCuttingIn(driver))
            person.DetectedObstacle = driver.Player!.Object;

        WayAside ??= FindWayAside(driver);
    }

    private void LookForVehicles()
    {
        float now = TrafficMoment.Now.Time;
        if (now >= asideUntil || now < heldSince)
            WayRound = null;

        var from = person.PedestrianPosition + chest;
        var filter = new CastFilter(person.detectionLayers) { Except = person.PedestrianRigidbody, StartOverlaps = true };
        bool isHeld = Casts.Ball(from, halfWidth, person.Forward, reach, filter, out var hit);
        if (isHeld && hit.Normal == Vector3.Zero) // at his elbow already: does he walk along it or into it?
            isHeld = Casts.Ray(from, person.Forward, reach, filter with { StartOverlaps = false }, out hit);

        if (!isHeld)
        {
            heldSince = now;
            return;
        }

        // Who stands lets him pass; else both would wait for each other.
        bool moves = hit.Body is { } vehicle && vehicle.Velocity.LengthSquared() > slow * slow;
        if (moves || hit.Distance >= close || now < heldSince)
            heldSince = now;

        if (moves || hit.Distance < close && WayRound == null && !GoesRound(hit, now))
            person.DetectedObstacle = hit.Object;
    }

    /// <summary>After a while: the driver may be waiting for him to go.</summary>
    private bool GoesRound(in Hit hit, float now)
    {
        if (now - heldSince < patience && now >= hurriesUntil)
            return false;

        var along = Maths.Normalized(new Vector3(hit.Normal.Z, 0, -hit.Normal.X));
        float onwards = Vector3.Dot(along, person.Forward);
        if (MathF.Abs(onwards) < 0.3f) // right before him: to the nearer end
            onwards = Vector3.Dot(along, person.PedestrianPosition - hit.Object.Transform.Position);

        WayRound = onwards < 0 ? -along : along;
        (asideUntil, hurriesUntil) = (now + aside, now + hurry);
        return true;
    }

    /// <summary>
    /// He turns in over the pavement, to a car park or a yard: whoever stands well where he is lets him pass. Else people would walk
    /// before a car that they can see.
    /// </summary>
    private bool IsCuttingIn(TrafficMoment driver)
    {
        const float slow = 0.8f, near = 20, room = 0.6f;
        if (driver.PlayerVelocity.LengthSquared() < slow * slow || Vector3.DistanceSquared(driver.PlayerPlace, person.PedestrianPosition) > near * near)
            return false;

        Vector2 here = new(person.PedestrianPosition.X, person.PedestrianPosition.Z), ahead = new(person.Forward.X, person.Forward.Z);
        var step = ahead * (person.maxMoveSpeed * TrafficMoment.SoonStep);
        var body = new VehicleOutline(here, ahead, room, room);
        var soon = driver.PlayerSoon;
        bool meet = false;
        for (int i = 0; i < soon.Length; i++)
        {
            if (body.ApartFrom(soon[i]) < 0)
                return false; // he must get away from here

            // He may be a little sooner or later.
            for (int steps = i; steps <= i + 2; steps++)
                meet |= (body with { Middle = here + step * steps }).ApartFrom(soon[i]) < 0;
        }

        return meet;
    }

    /// <summary>Away from the vehicle and to the side on which he stands, so that nobody is driven before it.</summary>
    private Vector3? FindWayAside(TrafficMoment driver)
    {
        const float slow = 0.2f, walkingPace = 3.5f, near = 12, room = 0.6f;
        const int steps = 3;
        if (driver.PlayerVelocity.Length() is < slow or > walkingPace)
            return null;

        var here = new Vector2(person.PedestrianPosition.X, person.PedestrianPosition.Z);
        var body = new VehicleOutline(here, Vector2.UnitY, 2 * room, 2 * room);
        for (int part = 0; part < driver.PlayerOutlines.Length; part++) // backwards the trailer comes first
        {
            var now = driver.PlayerOutlines[part].Middle;
            if (Vector2.DistanceSquared(now, here) > near * near)
                continue;

            var soon = driver.SoonOf(part)[..steps];
            foreach (var car in soon)
            {
                if (body.ApartFrom(car) >= 0)
                    continue;

                var (right, way) = (new Vector2(car.Ahead.Y, -car.Ahead.X), soon[0].Middle - now);
                var aside = way / MathF.Max(way.Length(), 0.01f) + (Vector2.Dot(here - car.Middle, right) < 0 ? -right : right);
                return Maths.Normalized(new Vector3(aside.X, 0, aside.Y));
            }
        }

        return null;
    }

    /// <summary>
    /// Only those before him who do not come towards him: else two who meet would wait for each other for ever.
    /// </summary>
    private void LookForPeople()
    {
        IsMet = false;
        float nearest = reach;
        foreach (var other in PedestrianManager.Instance!.ActivePedestrians)
        {
            var way = other.PedestrianPosition - person.PedestrianPosition;
            float ahead = Vector3.Dot(way, person.Forward);
            if (other == person || person.IsWith(other) || ahead <= 0 || ahead > nearest ||
                (way - ahead * person.Forward).LengthSquared() > halfWidth * halfWidth)
                continue;

            nearest = ahead;
            person.DetectedPedestrian = other.PedestrianRigidbody;
            float sameWay = Vector3.Dot(other.Forward, person.Forward);
            IsMet = sameWay < -0.3f;

            // Who has got between two who walk together would wait for the first, he for the second, and that one for him.
            if (ahead > freeFrom || sameWay < 0.3f || other.WaitsForOneBehind(person.PedestrianPosition))
                continue;

            Pace = other.Velocity * other.maxMoveSpeed + (ahead - elbowRoom) * 0.6f;
            if (ahead < elbowRoom)
                person.DetectedObstacle = other.Object;
        }
    }
}
