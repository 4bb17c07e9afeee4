namespace VirovovIror.Traffic;

/// <summary>
/// The way that a traffic car knows: where on it the car is, and what comes next. Gets new points in time, and asks the crossing
/// ahead for them as soon as the car would have to brake for it.
/// </summary>
internal sealed class CarWay(TrafficCarBehaviour car)
{
    /// <summary>Points that stay known, so that the car can leave the one behind it.</summary>
    private const int leastPoints = 3;

    /// <summary>Share of the way over a crossing after which others may enter it.</summary>
    private const float hasLeftCrossing = 0.9f;

    /// <summary>Metres before a crossing at which drivers show where they will turn.</summary>
    private const float showsTurnFrom = 45;

    /// <summary>Sideways pull in bends that drivers put up with, m/s².</summary>
    private const float bendPull = 2.3f;

    /// <summary>Degrees from which on a piece of the way is a turn.</summary>
    private const float turn = 5;

    /// <summary>Metres from its middle to the bumper of a vehicle that takes tight turns more slowly: its ends swing out.</summary>
    private const float longNose = 3.4f;

    private WayPiece piece;
    private float share;

    /// <summary>Metres that are known in front of the middle of the car.</summary>
    public float Known { get; private set; }

    /// <summary>Metres to the end of the own lane, when the car knows its way over the crossing there; else infinite.</summary>
    public float ToCrossing { get; private set; }

    /// <summary>Metres from the middle of the car to the way.</summary>
    public float Aside { get; private set; }

    /// <summary>Where on the way the car is.</summary>
    public Vector3 Place => piece.At(share);

    /// <summary>The car may not drive on where its known way ends.</summary>
    public bool Ends { get; private set; }

    /// <summary>Leads round somebody who stands on the lane. Null: nobody does.</summary>
    public WayBow? Bow { get; set; }

    private List<TrafficPointData> Route => car.Route;

    /// <summary>After the route was changed by somebody else.</summary>
    public void Restart()
    {
        share = 0;
        Bow = null;
        TakePiece();
    }

    /// <summary>Notes where the car is now, and forgets what it has passed.</summary>
    public void Follow()
    {
        while (Route.Count > 1)
        {
            float next = piece.Nearest(car.CarPosition, share);
            if (next >= hasLeftCrossing && Route[1] is { newGroup: true, crossing: { } crossing })
            {
                Route[1].crossing = null;
                car.RouteWrapper?.RemoveFromCrossroad(crossing);
            }

            bool isBehind = next * piece.Length < -1; // it has reversed, or was pushed back
            share = isBehind ? next : Math.Clamp(next, 0, 1);
            if (next < 1 || Route.Count < leastPoints)
                break;

            PointCopies.Return(Route[0]);
            Route.RemoveAt(0);
            share = 0;
            TakePiece();
        }

        var way = car.CarPosition - Place;
        Aside = MathF.Sqrt(way.X * way.X + way.Z * way.Z);
        Measure();
    }

    /// <summary>Gets points until so many metres are known, as far as nobody has to be asked.</summary>
    /// <param name="sight">Metres to look ahead.</param>
    /// <param name="askFrom">Metres before the end of a lane from which the car needs to know whether it may go on.</param>
    public void Extend(float sight, float askFrom)
    {
        Ends = car.Braking;
        if (car.RouteWrapper is not { } wrapper)
            return;

        while (Route.Count < leastPoints || Known < sight)
        {
            if (!wrapper.HasNextPoint())
            {
                if (car.Braking)
                    return;

                if (!wrapper.HasNextGroup())
                {
                    StopAtEnd(wrapper);
                    return;
                }

                if (!wrapper.LeadsOnFreely)
                {
                    // One crossing after the other.
                    Ends = car.OnCrossroad;
                    if (Ends)
                        return;

                    if (Known < showsTurnFrom)
                        car.GetCrossRoadDirection(wrapper.GetNextGroups());
                    if (Known > askFrom)
                        return;
                }

                if (!wrapper.HasGreenLight())
                {
                    StopAtEnd(wrapper);
                    return;
                }
            }

            if (wrapper.GetNextPoint() is not { } point)
                return;

            Add(point);
        }
    }

    public void Add(TrafficPointData point)
    {
        Route.Add(point);
        if (Route.Count == 2)
            TakePiece();

        Measure();
    }

    /// <summary>The place so many metres in front of the middle of the car; beyond the known way straight on.</summary>
    public Vector3 Ahead(float metres)
    {
        var onLane = AheadOnLane(metres);
        return Bow is { } bow ? bow.Bend(onLane) : onLane;
    }

    private Vector3 AheadOnLane(float metres)
    {
        if (Route.Count < 2)
            return piece.At(0) + car.Transform.Forward * metres;

        var here = piece;
        float from = share;
        for (int i = 1; ; i++)
        {
            float left = here.LengthFrom(from);
            if (metres <= left)
                return here.At(here.Further(from, metres));

            metres -= left;
            if (i + 1 >= Route.Count)
                return here.At(1) + Maths.Normalized(here.Slope(1)) * metres;

            here = new WayPiece(Route[i], Route[i + 1]);
            from = 0;
        }
    }

    /// <summary>Metres to the next point when it is reached straight on, else 0.</summary>
    public float StraightFor(float metres)
    {
        if (Bow != null)
            return 0;

        var here = piece;
        float from = share;
        for (int i = 1; i < Route.Count; i++)
        {
            float left = here.LengthFrom(from);
            if (metres < left)
                return here.IsStraight ? left - metres : 0;

            metres -= left;
            if (i + 1 < Route.Count)
                here = new WayPiece(Route[i], Route[i + 1]);

            from = 0;
        }

        return 0;
    }

    /// <summary>The speed with which all bends ahead can still be driven well, m/s.</summary>
    /// <param name="braking">m/s² that the driver likes.</param>
    public float SpeedForBends(float braking)
    {
        float fastest = float.MaxValue, way = 0;
        var here = piece;
        float from = share;
        for (int i = 1; i < Route.Count; i++)
        {
            float left = here.LengthFrom(from);
            if (!here.IsStraight)
                Limit(Maths.Angle(here.Slope(0), here.Slope(1)), here.Length, way);

            way += left;
            if (i + 1 >= Route.Count)
                break;

            var next = new WayPiece(Route[i], Route[i + 1]);
            Limit(Maths.Angle(here.Slope(1), next.Slope(0)), (here.Length + next.Length) / 2, way);
            (here, from) = (next, 0);
        }

        return fastest;

        void Limit(float degrees, float length, float distance)
        {
            if (degrees < 1)
                return;

            float speed = MathF.Sqrt(bendPull * length / (degrees * MathF.PI / 180)), limit = CarDriver.SlowLimit / SpeedUnitSettings.unitToKm;
            if (degrees > turn)
                speed = car.nose > longNose ? MathF.Min(speed, limit) : limit;

            fastest = MathF.Min(fastest, MathF.Sqrt(speed * speed + 2 * braking * distance));
        }
    }

    private void TakePiece()
    {
        if (Route.Count > 1)
            piece = new WayPiece(Route[0], Route[1]);
        else if (Route.Count == 1)
            piece = new WayPiece(Route[0], Route[0]);
    }

    private void Measure()
    {
        Known = piece.LengthFrom(share);
        ToCrossing = float.PositiveInfinity;
        for (int i = 2; i < Route.Count; i++)
        {
            if (Route[i] is { newGroup: true, crossing: not null })
                ToCrossing = MathF.Min(ToCrossing, Known);

            Known += new WayPiece(Route[i - 1], Route[i]).Length;
        }
    }

    private void StopAtEnd(RouteWrapperBase wrapper)
    {
        car.Braking = Ends = true;
        if (wrapper.HasNextGroup())
            car.GetCrossRoadDirection(wrapper.GetNextGroups());
    }
}
