using GameStateRecording;
using Kerbline.Content.Measures.Traffic;
using VirovovIror.Gameplay;
using VirovovIror.Traffic;

namespace Kerbline.Content.Tests.Replay;

public sealed class StreetsWoundBack
{
    /// <summary>What was seen in each frame: level time, then every car and walker with his place.</summary>
    private readonly List<(float Time, Dictionary<Behaviour, Vector3> Places)> log = [];

    [Fact]
    public void ShowWhatWasThereAndDriveOnFromThere()
    {
        using var run = new TrafficRun("DrivingLicense", cars: 20, people: 15);
        run.People.despawnDistance = run.Traffic.despawnDistance = 60; // all come and go
        var recorder = GameStateRecorder.Instance!;
        Watch(run, seconds: 14);
        recorder.StartRewind();
        for (int i = 0; i < 40; i++)
            CheckSight(recorder, log[^(1 + i * 20)]);

        foreach (int frame in (int[])[500, 300])
        {
            var (time, places) = log[frame];
            recorder.SetTime(time);
            recorder.StopRewind(GameStateRecorder.StopRewindMethod.Regular);
            Assert.Equal(places.Keys.ToHashSet(), All(run).ToHashSet());
            CheckCounts(run);
            CheckStart(run);
            run.Game.StepSeconds(3);
            CheckCounts(run);
            recorder.StartRewind();
        }

        recorder.StopRewind(GameStateRecorder.StopRewindMethod.Regular);
        run.Game.StepSeconds(12);
        CheckCounts(run);
        Assert.DoesNotContain(run.Traffic.activeTrafficCars, car => car.Crashed || car.DistanceFromPath > 1.5f);

        recorder.StartRewind();
        recorder.SetTime(recorder.recordingStartTime);
        GameManager.Instance!.RestartLevel();
        run.Game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing });
        CheckCounts(run);
        Assert.Empty(run.Game.Errors);
    }

    private void Watch(TrafficRun run, float seconds)
    {
        for (int frame = 0; frame < seconds * 60; frame++)
        {
            run.Game.Step();
            log.Add((GameManager.Instance!.ElapsedTime, Places(All(run))));
        }
    }

    private static void CheckSight(GameStateRecorder recorder, (float Time, Dictionary<Behaviour, Vector3> Places) moment)
    {
        recorder.SetTime(moment.Time);
        var seen = Seen();
        Assert.Equal(moment.Places.Keys.ToHashSet(), seen.Keys.ToHashSet());

        const float most = 0.1f, usual = 0.02f;
        float[] off = [.. moment.Places.Select(known => Vector3.Distance(known.Value, seen[known.Key])).Order()];
        Assert.InRange(off[^1], 0, most);
        Assert.InRange(off[off.Length * 3 / 4], 0, usual);
    }

    /// <summary>Nothing jumps when time runs on.</summary>
    private static void CheckStart(TrafficRun run)
    {
        var before = Places(All(run));
        for (int frame = 0; frame < 30; frame++)
        {
            run.Game.Step();
            var now = Places(All(run));
            foreach (var (who, place) in now)
            {
                float speed = who is TrafficCarBehaviour car ? car.CarRigidbody!.Velocity.Length() : 2;
                if (before.TryGetValue(who, out var last))
                    Assert.InRange(Vector3.Distance(place, last), 0, speed * Clock.Delta + 0.02f);
            }

            before = now;
        }
    }

    /// <summary>Whoever is there, whatever the lists say.</summary>
    private static Dictionary<Behaviour, Vector3> Seen() =>
        Places(World.FindAll<TrafficCarBehaviour>().Cast<Behaviour>().Concat(World.FindAll<PedestrianBehaviour>()));

    private static Dictionary<Behaviour, Vector3> Places(IEnumerable<Behaviour> all) =>
        all.ToDictionary(who => who, who => who.Transform.Position);

    private static IEnumerable<Behaviour> All(TrafficRun run) =>
        run.Traffic.activeTrafficCars.Cast<Behaviour>().Concat(run.People.ActivePedestrians);

    private static void CheckCounts(TrafficRun run)
    {
        Assert.Equal(All(run).ToHashSet(), Seen().Keys.ToHashSet());
        var cars = run.Traffic.activeTrafficCars.ConvertAll(car => ((RouteWrapperTraffic_v2)car.RouteWrapper!).GetCurrentGroup());
        Assert.All(run.Traffic.trafficGroups, lane => Assert.Equal(cars.Count(own => own == lane), lane.ObjectsOnGroup));
        Assert.All(run.People.TrafficGroups, pavement =>
            Assert.Equal(run.People.ActivePedestrians.Count(person => person.CurrentGroup == pavement), pavement.ObjectsOnGroup));
    }
}
