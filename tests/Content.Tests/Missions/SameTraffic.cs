using Kerbline.Content.Measures.Routes;
using VirovovIror.Traffic;

namespace Kerbline.Content.Tests.Missions;

public sealed class SameTraffic
{
    /// <summary>To the last digit: all that is left of an earlier drive would grow within a minute.</summary>
    [Theory]
    [InlineData("Halvesk_Car/level05", "LakeSide_Car/level01")]
    [InlineData("Halvesk_Car/level05", "Halvesk_Car/level01")]
    public void DoesNotDependOnWhatWasDrivenBefore(string mission, string other)
    {
        using var run = new DrivenLevel(mission);
        run.Drive();
        var first = Watch(run, mission);
        run.Change(other);
        run.Drive();
        Assert.Equal(first, Watch(run, mission));
        Assert.Empty(run.Errors);
    }

    private static string[] Watch(DrivenLevel run, string mission)
    {
        run.Change(mission);
        run.Game.StepSeconds(20);
        return
        [
            .. TrafficManager.Instance!.activeTrafficCars.Select(car => $"{car.Name} {car.CarPosition}"),
            .. PedestrianManager.Instance!.ActivePedestrians.Select(person => $"{person.Name} {person.PedestrianPosition}"),
        ];
    }
}
