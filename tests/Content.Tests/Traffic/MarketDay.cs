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
}
