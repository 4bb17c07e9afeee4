using System.Text;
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
        string first = Watch(run);
        run.Change("Halvesk_Car/level02", seed: 8);
        run.Game.StepSeconds(7.1f);
        run.Change(mission, seed: 3);
        Assert.Equal(first, Watch(run));
        Assert.Empty(run.Errors);
    }

    private static string Watch(DrivenLevel run)
    {
        var story = new StringBuilder();
        for (int second = 0; second < 20; second++)
        {
            run.Game.StepSeconds(1);
            story.Append($"{GameManager.Instance!.ElapsedTime:0.00}:");
            foreach (var car in TrafficManager.Instance!.activeTrafficCars)
                story.Append($" {car.vehicleType} {car.CarPosition.X:0.00},{car.CarPosition.Z:0.00}");

            foreach (var person in PedestrianManager.Instance!.ActivePedestrians)
                story.Append($" {person.PedestrianPosition.X:0.00},{person.PedestrianPosition.Z:0.00}");

            story.AppendLine();
        }

        return story.ToString();
    }
}
