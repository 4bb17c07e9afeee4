using Kerbline.Content.Measures.Routes;
using VirovovIror.Gameplay;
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
        foreach (var (before, now) in first.Zip(Watch(run)))
            Assert.Equal(before, now);

        Assert.Empty(run.Errors);
    }

    /// <summary>Where everybody is, frame by frame.</summary>
    private static List<string> Watch(DrivenLevel run)
    {
        var story = new List<string>();
        for (int frame = 0; frame < 600; frame++)
        {
            run.Game.Step();
            var cars = TrafficManager.Instance!.activeTrafficCars.Select(car => car.CarPosition);
            var people = PedestrianManager.Instance!.ActivePedestrians.Select(person => person.PedestrianPosition);
            story.Add(string.Join(' ', [frame, GameManager.Instance!.Vehicle!.Transform.Position, .. cars, .. people]));
        }

        return story;
    }
}
