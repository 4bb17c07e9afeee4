using Kerbline.Content.Measures.Routes;
using VirovovIror.Traffic;

namespace Kerbline.Content.Tests.Traffic;

public sealed class SameSeed
{
    /// <summary>Else a mission that was lost once could not be looked at again.</summary>
    [Fact]
    public void BringsTheSameStreetsWhateverWasDrivenBefore()
    {
        const string mission = "Halvesk_Car/level03";
        using var run = new DrivenLevel("Halvesk_Car/level01");
        run.Change(mission, seed: 3);
        var first = Watch(run);
        run.Change("Halvesk_Car/level02", seed: 8);
        run.Game.StepSeconds(7.1f);
        run.Change(mission, seed: 3);
        var second = Watch(run);
        Assert.Equal(first.Length, second.Length);
        Assert.InRange(first.Zip(second, Vector3.Distance).Max(), 0, 0.1f); // metres: the last digits may differ
        Assert.Empty(run.Errors);
    }

    /// <summary>Where everybody is after some seconds.</summary>
    private static Vector3[] Watch(DrivenLevel run)
    {
        run.Game.StepSeconds(3);
        return [.. TrafficManager.Instance!.activeTrafficCars.Select(car => car.CarPosition),
            .. PedestrianManager.Instance!.ActivePedestrians.Select(person => person.PedestrianPosition)];
    }
}
