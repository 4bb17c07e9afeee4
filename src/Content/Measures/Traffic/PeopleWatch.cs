using VirovovIror.Traffic;

namespace Kerbline.Content.Measures.Traffic;

/// <summary>Finds people whom a car touches, and those who wait at a kerb without end.</summary>
internal sealed class PeopleWatch(TrafficManager traffic, PedestrianManager people)
{
    /// <summary>Metres from the middle of somebody to his elbow.</summary>
    private const float Elbow = 0.25f;

    private readonly HashSet<(TrafficCarBehaviour, PedestrianBehaviour)> touching = [];
    private readonly Dictionary<PedestrianBehaviour, double> since = [];

    public int Touched { get; private set; }

    /// <summary>Where the first ones were touched, and how fast the car was.</summary>
    public string Story { get; private set; } = "";

    /// <summary>Seconds that somebody stood.</summary>
    public double Longest { get; private set; }

    public void Look()
    {
        foreach (var person in people.ActivePedestrians)
        {
            if (person.Velocity > 0)
                since.Remove(person);
            else if (!since.TryAdd(person, Clock.Now))
                Longest = Math.Max(Longest, Clock.Now - since[person]);

            foreach (var car in traffic.activeTrafficCars)
            {
                float reach = car.nose + 1;
                if (Vector3.DistanceSquared(car.CarPosition, person.PedestrianPosition) > reach * reach)
                    continue;

                var place = car.Transform.PointToLocal(person.PedestrianPosition);
                if (MathF.Abs(place.X) > car.width / 2 + Elbow || MathF.Abs(place.Z) > car.nose + Elbow)
                    touching.Remove((car, person));
                else if (touching.Add((car, person)))
                    Tell(car, person);
            }
        }
    }

    private void Tell(TrafficCarBehaviour car, PedestrianBehaviour person)
    {
        Touched++;
        if (Story.Length < 600)
            Story += $" {car.Name}@{person.PedestrianPosition.X:0},{person.PedestrianPosition.Z:0}[{car.CurrentVelocity:0.0}m/s]";
    }
}
