namespace VirovovIror.Traffic;

/// <summary>
/// Who waits at a crossing and who has been let in, by side and lane. Lanes have the numbers that they have in the list of their
/// side.
/// </summary>
internal sealed class CrossingUsers
{
    /// <summary>Nearest to the crossing first.</summary>
    public readonly List<TrafficCarBehaviour>[][] carQueue = [[], [], [], []];

    /// <summary>Each on the way from its stop line to its next lane.</summary>
    public readonly List<TrafficCarBehaviour>[][] carsOnCrossroad = [[], [], [], []];

    public readonly List<PedestrianBehaviour>[] PedestriansOnCrossroad = [[], [], [], []];

    /// <summary>All who wait, in order of arrival, by <see cref="Clock.Now"/>.</summary>
    public readonly List<Arrival> arrivals = [];

    /// <summary>It has waited so long that others let it go first.</summary>
    public Arrival? favoured;

    public readonly record struct Arrival(TrafficCarBehaviour Car, int Side, int Line, double Since);

    public void SetLanes(int side, int count)
    {
        carQueue[side] = new List<TrafficCarBehaviour>[count];
        carsOnCrossroad[side] = new List<TrafficCarBehaviour>[count];
        for (int line = 0; line < count; line++)
            (carQueue[side][line], carsOnCrossroad[side][line]) = ([], []);
    }

    public bool NobodyIsIn
    {
        get
        {
            foreach (var side in carsOnCrossroad)
            {
                foreach (var lane in side)
                {
                    if (lane.Count > 0)
                        return false;
                }
            }

            return true;
        }
    }

    /// <param name="lane">Who stands nearer to its end gets in front, whoever came first.</param>
    public void Queue(TrafficCarBehaviour car, int side, int line, TrafficLineGroup lane)
    {
        var queue = carQueue[side][line];
        if (!queue.Contains(car) && !carsOnCrossroad[side][line].Contains(car))
        {
            var end = lane.points.Count > 0 ? lane.points[^1].cachedGlobalPosition : lane.Transform.Position;
            float way = Vector3.DistanceSquared(car.CarPosition, end);
            int place = queue.Count;
            while (place > 0 && Vector3.DistanceSquared(queue[place - 1].CarPosition, end) > way)
                place--;

            queue.Insert(place, car);
            arrivals.Add(new Arrival(car, side, line, Clock.Now));
        }

        (car.WaitingOnCrossroad, car.OnCrossroad) = (true, false);
    }

    public void Admit(TrafficCarBehaviour car, int side, int line)
    {
        carQueue[side][line].Remove(car);
        ForgetArrival(car);
        if (!carsOnCrossroad[side][line].Contains(car))
            carsOnCrossroad[side][line].Add(car);

        (car.WaitingOnCrossroad, car.OnCrossroad) = (false, true);
    }

    public void RemoveWaiting(TrafficCarBehaviour car)
    {
        ForgetArrival(car);
        RemoveFirst(carQueue, car);
        car.WaitingOnCrossroad = false;
    }

    public void RemoveAdmitted(TrafficCarBehaviour car)
    {
        RemoveFirst(carsOnCrossroad, car);
        car.OnCrossroad = false;
    }

    public bool IsAdmitted(TrafficCarBehaviour car)
    {
        foreach (var side in carsOnCrossroad)
        {
            foreach (var lane in side)
            {
                if (lane.Contains(car))
                    return true;
            }
        }

        return false;
    }

    public void Clear()
    {
        arrivals.Clear();
        favoured = null;
        for (int side = 0; side < 4; side++)
        {
            PedestriansOnCrossroad[side].Clear();
            foreach (var lane in carQueue[side])
                lane.Clear();
            foreach (var lane in carsOnCrossroad[side])
                lane.Clear();
        }
    }

    private void ForgetArrival(TrafficCarBehaviour car)
    {
        if (favoured?.Car == car)
            favoured = null;

        for (int i = arrivals.Count - 1; i >= 0; i--)
        {
            if (arrivals[i].Car == car)
                arrivals.RemoveAt(i);
        }
    }

    private static void RemoveFirst(List<TrafficCarBehaviour>[][] lists, TrafficCarBehaviour car)
    {
        foreach (var side in lists)
        {
            foreach (var lane in side)
            {
                if (lane.Remove(car))
                    return;
            }
        }
    }
}
