using Kerbline.Engine.Physics;
using VirovovIror.Gameplay;
using VirovovIror.Scoring;
using VirovovIror.Vehicles;

namespace VirovovIror.Traffic;

/// <summary>
/// How a driver treats the player, of whom the crossings know nothing: gives way to him there, hoots when he blocks the road, and
/// lets him know when he comes along the wrong lane.
/// </summary>
internal sealed class PlayerManners(TrafficCarBehaviour car)
{
    /// <summary>Seconds of level time between two warnings.</summary>
    private const float dangerPause = 5;

    /// <summary>Metres to the crossing within which the player goes first.</summary>
    private const float closeTo = 14;

    /// <summary>
    /// The same in seconds: in so many a car gets from its line over the lanes that it crosses, and its tail follows with so many m/s.
    /// </summary>
    private const float toCross = 6, tailPace = 4;

    /// <summary>Seconds of green in which a player who stands before it may still set off, and m/s that are expected of him.</summary>
    private const float newGreen = 6, startingPace = 6;

    /// <summary>Metres in the middle of a crossing that have to be free, and m/s of those who wait before it.</summary>
    private const float middle = 8, waiting = 1;

    /// <summary>Metres to the end of his way.</summary>
    private const float atEnd = 15;

    private float lastHornTime;
    private float lastCausedDanger;
    private Body? lastSeen;

    public void Reset() => (lastHornTime, lastCausedDanger, lastSeen) = (-car.timeBetweenHorn, -dangerPause, null);

    /// <summary>
    /// A player comes and has the right of way, or is still driving over the crossing. Only for cars that have not entered it yet.
    /// </summary>
    public bool GivesWay(TrafficMoment now)
    {
        for (int i = 0; i < now.Players.Count; i++)
        {
            if (GivesWayTo(now.Players[i]))
                return true;
        }

        return false;
    }

    /// <summary>He needs room to turn into his place, or back to where he turns in from the road.</summary>
    public static bool IsParking(TrafficMoment now) => GameManager.Instance?.FinishMonitor.Alive()?.IsNear(now.PlayerPlace) == true
        || TrafficGPS.Instance is { EndsBackwards: true, InParkingZone: false } guide && guide.Line.Length - guide.Progress < atEnd;

    /// <summary>He wants to go back to where this car stands or will stand: to a stop, into a gap at the kerb or a way beside the road.</summary>
    public bool IsBackedUpTo(TrafficMoment now) => now.PlayerBacks && Vector3.Dot(now.PlayerForward, now.PlayerPlace - car.CarPosition) > 0;

    /// <summary>
    /// Metres to where the car leaves the entry free into which the player backs from this road. Below 0: it stands in his way. Infinite: it
    /// need not wait.
    /// </summary>
    public float ToEntry(TrafficMoment now)
    {
        const float room = 9; // metres from its middle: a train swings out
        const float across = -6, farthest = 50; // metres by which he is past it
        const float against = -0.5f; // cosine
        if (TrafficGPS.Instance?.BackedEntry is not { } entry || TrafficManager.Instance?.trafficGroups is not { } lanes
            || car.Route[0].groupId >= lanes.Count || !entry.IsOnRoadOf(lanes[car.Route[0].groupId]))
        {
            return float.PositiveInfinity;
        }

        var (place, ahead) = (entry.Position, car.Transform.Forward);
        float player = Vector3.Dot(now.PlayerPlace - place, ahead), left = Vector3.Dot(place - car.CarPosition, ahead) - car.nose;
        bool isBeyond = player > across && player < farthest && Vector3.Dot(now.PlayerForward, ahead) > against;
        return isBeyond && left > -room - 2 * car.nose ? left - room : float.PositiveInfinity;
    }

    /// <summary>After each look at what is ahead.</summary>
    /// <param name="now">This frame.</param>
    /// <param name="left">Metres to where the car would stand before the player.</param>
    public void React(TrafficMoment now, float left)
    {
        if (now.Time < lastCausedDanger)
            (lastCausedDanger, lastSeen) = (-dangerPause, null); // a rewind has taken it back

        bool isPlayer = now.IsBefore(car);
        if (isPlayer && lastSeen != now.PlayerBody)
            WarnWrongWay(now);

        lastSeen = car.ObstacleDetected ? car.ObstacleRigidbody : null;
        if (isPlayer && !car.Braking && left < car.stopDistance &&
            car.CarTurnDirection is Direction.Straight or Direction.None &&
            Vector3.Dot(car.Transform.Forward, now.PlayerForward) < 0.7f)
        {
            Complain(now.Time);
        }
    }

    private bool GivesWayTo(TrafficMoment now)
    {
        if (!car.OnCrossroad || car.RouteWrapper?.lastCrossing.Alive() is not { } crossing || car.CarTurnDirection == Direction.None)
            return false;

        const float standing = 0.5f;
        float speed = now.PlayerVelocity.Length();
        bool mayStart = HasNewGreen(crossing);
        if (speed < standing && !mayStart)
            return false;

        float sameWay = Vector3.Dot(car.Transform.Forward, now.PlayerForward);
        if (car.CurrentVelocity < waiting && sameWay < 0.6f && (sameWay > -0.6f || car.CarTurnDirection == Direction.Left) &&
            IsOn(crossing.Transform.Position, now))
        {
            return true;
        }

        var toCrossing = (crossing.Transform.Position - now.PlayerPlace) with { Y = 0 };
        float distance = toCrossing.Length(), pace = mayStart ? MathF.Max(speed, startingPace) : speed;
        var heading = speed < standing ? now.PlayerForward : now.PlayerVelocity / speed;
        if (distance > closeTo && distance > (toCross + 2 * car.nose / tailPace) * pace || Vector3.Dot(toCrossing, heading) < 0.7f * distance)
            return false;

        if (sameWay < -0.6f)
            return car.CarTurnDirection == Direction.Left;

        return sameWay < 0.6f && MustLetOthersGo(crossing);
    }

    /// <summary>Any part of his vehicle or of a trailer.</summary>
    private static bool IsOn(Vector3 crossing, TrafficMoment now)
    {
        var place = new VehicleOutline(new Vector2(crossing.X, crossing.Z), Vector2.UnitY, middle, middle);
        foreach (ref readonly var outline in now.PlayerOutlines)
        {
            if (outline.ApartFrom(place) <= 0)
                return true;
        }

        return false;
    }

    /// <summary>It comes from a stop sign, or drives although its light is red: to the right, or because it was let in before.</summary>
    private bool MustLetOthersGo(TrafficCrossing crossing) => TrafficManager.Instance?.trafficGroups is { } lanes
        && car.Route[0].groupId < lanes.Count && lanes[car.Route[0].groupId] is var lane
        && (crossing.allwaysGreen ? lane.stopSign : crossing.lightsStates[(int)lane.incomingSide] == LightState.Red);

    private static bool HasNewGreen(TrafficCrossing crossing) => !crossing.allwaysGreen && TrafficManager.Instance is { } timing
        && crossing.ElapsedTimeWithOffset % timing.TotalLightsTimeCycle < newGreen;

    /// <summary>
    /// Only whoever drives towards it: one who shunts into a place or waits there has surprised nobody, least of all those behind him. Not in a
    /// match: only the program that leads the traffic notices it, and its player alone would pay.
    /// </summary>
    private void WarnWrongWay(TrafficMoment now)
    {
        const float sameWay = 0.7f, shunting = 3; // cosine; m/s
        if (now.IsMatch || Vector3.Dot(car.Transform.Forward, now.PlayerForward) > sameWay || Vector3.Dot(now.PlayerVelocity, now.PlayerForward) < shunting ||
            now.Time - lastCausedDanger <= dangerPause || car.CurrentVelocity <= 0.2f ||
            TrafficGPS.Instance is not { InParkingZone: false, isPlayerDrivingUpstream: true, ClosestPoint: { } place } ||
            place.groupId == car.Route[0].groupId)
        {
            return;
        }

        lastCausedDanger = now.Time;
        ComfortPoints.Instance?.DecreasePoints(ComfortPointsType.Upstream);
    }

    private void Complain(float time)
    {
        if (time < lastHornTime)
            lastHornTime = time - car.timeBetweenHorn; // time was wound back

        if (time <= lastHornTime + car.timeBetweenHorn)
            return;

        if (Chance.Game.Happens(0.5f))
        {
            lastHornTime = time;
            if (car.HornAudioSource is { IsPlaying: false } horn)
            {
                horn.Volume = SoundController.Loudness;
                horn.Play();
            }
        }

        if (Chance.Game.Happens(0.5f))
            (car.CarBlink, lastHornTime) = (true, time);
    }
}
