using Kerbline.Content.Measures.Traffic;
using VirovovIror.Traffic;

namespace Kerbline.Content.Tests.Traffic;

public sealed class MarketDay
{
    [Fact]
    public void PeopleCrossBetweenTheStallsAndNobodyIsHit()
    {
        using var run = new TrafficRun("LakeSide", cars: 20, people: 40);
        var crossed = new HashSet<(PedestrianBehaviour, TrafficLineGroup)>();
        for (int frame = 0; frame < 100 * 60; frame++)
        {
            run.Game.Step();
            foreach (var person in run.People.ActivePedestrians)
            {
                Assert.False(person.Crashed);
                if (person is { CurrentGroup: { isOpenCrossing: true } way, CurrentPoint.pointId: 0, NextPoint: not null }
                    && person.CurrentPoint.groupId == way.GroupId)
                {
                    crossed.Add((person, way));
                }
            }

            foreach (var car in run.Traffic.activeTrafficCars)
                Assert.False(car.Crashed, $"{car.Name} had an accident at {car.CarPosition}.");
        }

        Assert.True(crossed.Count >= 5, $"Only {crossed.Count} crossed the street.");
        Assert.Empty(run.Game.Errors);
    }

    /// <summary>They set off just far enough before a car that it can stop gently, and would meet it in its lane.</summary>
    [Fact]
    public void WhoeverHasLeftTheKerbGetsOver()
    {
        const int enough = 12;
        using var run = new TrafficRun("LakeSide", cars: 20, people: 1);
        var ways = World.FindAll<TrafficLineGroup>().Where(lane => lane.isOpenCrossing).ToArray();
        int crossed = 0;
        for (double end = Clock.Now + 400; Clock.Now < end && crossed < enough; run.Game.Step())
        {
            if (Array.Find(ways, way => run.Traffic.activeTrafficCars.Exists(car => IsNear(car, way))) is not { } way)
                continue;

            var person = run.People.ActivePedestrians[0];
            var (from, to) = (way.points[0], way.points[1]);
            person.Transform.Place(from.cachedGlobalPosition, Maths.LookAlong(to.cachedGlobalPosition - from.cachedGlobalPosition));
            person.State = new PedestrianState(true, false, 1, way, from, to, -1, null);
            person.InitAfterTimeRewind();
            run.Game.StepUntil(() => person.CurrentGroup != way, limit: 40);
            Assert.True(person.Initialized, $"He was hit at {person.PedestrianPosition}.");
            crossed++;
        }

        Assert.Equal(enough, crossed);

        static bool IsNear(TrafficCarBehaviour car, TrafficLineGroup way)
        {
            var middle = (way.points[0].cachedGlobalPosition + way.points[1].cachedGlobalPosition) / 2 - car.CarPosition;
            float ahead = Vector3.Dot(middle, car.Transform.Forward), speed = car.CurrentVelocity;
            float stop = 3.5f + 1.8f * speed + speed * speed / 4;
            return speed > 5 && ahead > stop && ahead < stop + 1 && (middle - ahead * car.Transform.Forward).Length() < 4;
        }
    }
}
