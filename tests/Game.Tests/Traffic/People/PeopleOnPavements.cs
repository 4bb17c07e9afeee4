/*
 * Checks how many pedestrians there are, where they appear, how they cross a road alone or in
 * pairs, and what they do about vehicles. The first test needs nothing but the pool data; the
 * others play the level of PeopleTown and step its host. Most of them use Send, which puts one
 * person at a known point and switches the manager off, so that nobody else comes or goes
 * meanwhile. CheckRoom holds the rules about lists and counts that must be true at any time.
 */
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;
using Kerbline.Game.Tests.Levels;
using Performance;
using VirovovIror.Gameplay;
using VirovovIror.Scoring;
using VirovovIror.Traffic;
using static Performance.DevicePerformanceClass;

namespace Kerbline.Game.Tests.Traffic.People;

public class PeopleOnPavements
{
    [Theory]
    [InlineData(Medium, Medium_Fast, 7)] // the next slower one
    [InlineData(Medium, Medium, 7)]
    [InlineData(Fast, Slow, 3)] // none is slow enough
    public void AsManyAsTheComputerCanBear(DevicePerformanceClass listed, DevicePerformanceClass device, int size)
    {
        var kind = new PedestrianPoolData { defaultPedestrianPool = 3 };
        kind.pedestrianPool.Add(new() { devicePerformance = listed, pedestrianPoolSize = 5 });
        kind.pedestrianPool.Add(new() { devicePerformance = listed, pedestrianPoolSize = 7 });
        // Both entries name the same class, which shows the one taken: an exact match takes the
        // first, 5, while a device between two classes takes the last of the slower ones, 7. The 7
        // in the row with equal classes is not used. If no entry is slow enough, the default of 3
        // remains.
        Assert.Equal(listed == device ? 5 : size, kind.SizeFor(device));
    }

    [Fact]
    public void ComeAndGoOutOfSight()
    {
        using var town = new PeopleTown(people: 20);
        var people = town.People;
        CheckRoom(town);
        Assert.Equal(20, people.ActivePedestrians.Count);

        // Eyes and vehicle jump to z 260, past the last pavement points at 150, so that people
        // have to go and others have to come during the next 900 frames.
        var camera = new SceneObject("Eyes").Add<Camera>();
        GameManager.Instance!.Vehicle!.Object.Get<Body>()!.Transform.Position = camera.Transform.Position =
            new Vector3(0, 2, 260);
        var known = people.ActivePedestrians.ToHashSet();
        int appeared = 0;
        for (int frame = 0; frame < 900; frame++)
        {
            town.Run.Host.Step();
            // Add returns true just for those not yet in the set, so the loop sees each newcomer
            // once.
            foreach (var person in people.ActivePedestrians.Where(known.Add))
            {
                appeared++;
                var seen = camera.PointToView(person.PedestrianPosition);
                // In view means between 0 and 1 across and up, and less than 100 away. Farther
                // off, somebody may appear in front of the camera.
                Assert.False(seen is { X: > 0 and < 1, Y: > 0 and < 1, Z: > 0 and < 100 },
                    $"Somebody appears at {person.PedestrianPosition}");
            }

            // Forgets those who went, so that a person taken from the pool again counts as a
            // newcomer.
            known.IntersectWith(people.ActivePedestrians);
        }

        Assert.InRange(appeared, 5, 100);
        CheckRoom(town);
        town.Run.Level.RestartLevel();
        town.Run.WaitFor(GameState.Playing);
        // A restart must lose nobody: whoever is not walking has to wait in the pool.
        Assert.Equal(20, people.ActivePedestrians.Count + people.multiplayerPedestrianInstances.Count);
        CheckRoom(town);
        Assert.Empty(town.Run.Errors);
    }

    [Fact]
    public void WaitForTheirLightAndKeepCarsOffTheirCrosswalk()
    {
        using var town = new PeopleTown(people: 1);
        var person = town.Send(3);
        var crossing = town.Crossing;
        for (int turn = 0; turn < 3; turn++)
        {
            Assert.True(town.Run.Host.StepUntil(() => person.LastCrossing != null, limit: 60), "He never crosses.");
            // He walks north over the road on the right, beside the cars that come from the
            // bottom, so their green is his too. Meanwhile the crosswalk on the right has to count
            // as taken.
            Assert.Equal(LightState.Green, crossing.lightsStates[(int)CrossroadSide.Bottom]);
            Assert.True(crossing.IsPedestrianOnCrossingSide((int)CrossroadSide.Right));
            Assert.True(town.Run.Host.StepUntil(() => person.LastCrossing == null, limit: 20), "He never arrives.");
            Assert.False(crossing.IsPedestrianOnCrossingSide((int)CrossroadSide.Right));
            Assert.Equal("beyond", person.CurrentGroup!.GUID);
            Assert.True(town.Run.Host.StepUntil(() => person.CurrentGroup!.GUID == "there", limit: 20), "He stays at the kerb.");
            // Takes him off the far pavement and starts him again, for three crossings in all.
            person = town.Send(3);
        }

        // Every change of pavement has to take him off the old count. After three rounds a
        // forgotten one would make the sum more than 1.
        Assert.Equal(1, town.People.TrafficGroups.Sum(group => group.ObjectsOnGroup));
        Assert.Empty(town.Run.Errors);
    }

    [Fact]
    public void TwoWalkSideBySideOverTheRoadAndOneGoesOnWhenTheOtherIsGone()
    {
        using var town = new PeopleTown(people: 2);
        var leader = town.Send(3);
        var other = town.People.ActivePedestrians.Single(person => person != leader);
        // Puts the second person at the leader's point before he joins him, so that they start
        // together.
        town.People.SpawnPedestrian(leader.CurrentPoint!, other)!.WalkWith(leader);
        float nearest = float.MaxValue, farthest = 0;
        Assert.True(town.Run.Host.StepUntil(() =>
        {
            float apart = Vector3.Distance(leader.PedestrianPosition, other.PedestrianPosition);
            (nearest, farthest) = (MathF.Min(nearest, apart), MathF.Max(farthest, apart));
            return leader.CurrentGroup!.GUID == "there";
        }, limit: 90), "They never arrive.");
        // Over the whole way the two may come no nearer than 0.4 m and get no farther apart than
        // 1.5 m.
        Assert.InRange(nearest, 0.4f, farthest);
        Assert.InRange(farthest, nearest, 1.5f);

        town.People.DisablePedestrian(leader, true);
        float before = other.PedestrianPosition.Z;
        town.Run.Host.StepSeconds(5);
        // 5 to 11 m in five seconds is 1 to 2.2 m/s: the one left behind walks on at an ordinary
        // pace.
        Assert.InRange(other.PedestrianPosition.Z, before + 5, before + 11);
        Assert.Equal(1, town.People.TrafficGroups.Sum(group => group.ObjectsOnGroup));
        Assert.Empty(town.Run.Errors);
    }

    /// <summary>All three stood on a crosswalk for ever, and all cars before it.</summary>
    [Fact]
    public void WhoeverGetsBetweenTwoWalksOn()
    {
        using var town = new PeopleTown(people: 3);
        var leader = town.Send(0);
        // With three people about, the first and the last who are not the leader are two different
        // ones.
        var (other, stranger) = (town.People.ActivePedestrians.First(person => person != leader), town.People.ActivePedestrians.Last(person => person != leader));
        town.People.SpawnPedestrian(leader.CurrentPoint!, stranger);
        town.People.SpawnPedestrian(leader.CurrentPoint!, other)!.WalkWith(leader);
        town.Run.Host.StepSeconds(1);
        // Sets all three in one line, the stranger at 0.3 m and the partner at 0.6 m ahead of the
        // leader, so that the stranger separates the pair.
        stranger.PedestrianPosition = leader.PedestrianPosition + 0.3f * leader.Forward;
        other.PedestrianPosition = leader.PedestrianPosition + 0.6f * leader.Forward;
        float before = leader.PedestrianPosition.Z;
        town.Run.Host.StepSeconds(6);
        Assert.InRange(leader.PedestrianPosition.Z, before + 5, before + 13);
    }

    [Fact]
    public void StopForAVehicleAndFallWhenItHitsThem()
    {
        using var town = new PeopleTown(people: 1);
        // The cast holds because the level is already running with a TestJudge, so the town has to
        // be made first.
        var judge = (TestJudge)CrashHandling.Instance!;
        var person = town.Send(0);
        var vehicle = GameManager.Instance!.Vehicle!.Object.Get<Body>()!;
        vehicle.Teleport(new Vector3(PeopleTown.Aside, 0.5f, -55), Quaternion.Identity);
        town.Run.Host.StepSeconds(12);
        // He sets out at z -70 towards the vehicle at -55 and has to stop 2.5 to 7 m before its
        // middle.
        Assert.InRange(person.PedestrianPosition.Z, -62, -57.5f);
        Assert.Equal((0, false), (person.Velocity, person.Crashed));

        judge.PassesOver = false;
        vehicle.Teleport(person.PedestrianPosition with { Y = vehicle.Transform.Position.Y }, Quaternion.Identity);
        town.Run.Host.StepSeconds(1);
        Assert.False(person.Crashed); // a car that stands has hit nobody

        // From 4 m behind at 10 m/s the vehicle reaches him well within the second. The case above
        // differs just in that the vehicle has no speed.
        vehicle.Teleport(person.PedestrianPosition with { Y = vehicle.Transform.Position.Y } - new Vector3(0, 0, 4), Quaternion.Identity);
        vehicle.Velocity = new Vector3(0, 0, 10);
        town.Run.Host.StepSeconds(1);
        Assert.Equal((true, GameState.CheckingContinue), (person.Crashed, town.Run.Level.GameState));
        var figure = person.Object.Get<TestFigure>()!;
        // The crash counts at once, but the figure stays up until the judge has answered with the
        // end of the game.
        Assert.False(figure.Lies);
        judge.Answer(CrashHandling.CrashHandlingResult.EndGame);
        Assert.True(figure.Lies);

        town.People.DisablePedestrian(person, true);
        // The pool has one person, so the same one comes back and must have got up and forgotten
        // the crash.
        town.Send(0);
        Assert.Equal((false, false), (person.Crashed, figure.Lies));
        Assert.Empty(town.Run.Errors);
    }

    /// <summary>As whoever parks at the kerb does. The car comes on for longer than a person is wide.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(0.7f)]
    [InlineData(-0.7f)]
    public void MakeRoomForWhoeverComesAtWalkingPace(float aside)
    {
        using var town = new PeopleTown(people: 1);
        var person = town.Send(0);
        var vehicle = GameManager.Instance!.Vehicle!.Object.Get<Body>()!;
        var place = person.PedestrianPosition;
        vehicle.Teleport(new Vector3(place.X + aside, vehicle.Transform.Position.Y, place.Z - 5), Quaternion.Identity);
        for (int i = 0; i < 60; i++)
        {
            // Set anew every tenth of a second, so that contact cannot slow the vehicle for good.
            // 60 * 0.1 s at 1.5 m/s make 9 m, about 4 m past the place where he began.
            vehicle.Velocity = new Vector3(0, 0, 1.5f);
            town.Run.Host.StepSeconds(0.1f);
        }

        Assert.False(person.Crashed);
        // The vehicle must get past his first place; he may not hold it up by standing there.
        Assert.True(vehicle.Transform.Position.Z > place.Z);
    }

    /// <summary>Everybody is in one list, has room where he appeared, and is counted on his pavement.</summary>
    private static void CheckRoom(PeopleTown town)
    {
        var people = town.People;
        Assert.Empty(people.ActivePedestrians.Intersect(people.multiplayerPedestrianInstances));
        Assert.All(people.multiplayerPedestrianInstances, person => Assert.False(person.Object.Active));
        foreach (var pavement in people.TrafficGroups)
        {
            // Counted afresh from the people themselves, to compare with the number the pavement
            // keeps.
            int there = people.ActivePedestrians.Count(person => person.CurrentGroup == pavement);
            Assert.Equal(there, pavement.ObjectsOnGroup);
            Assert.InRange(there, 0, 3);
        }
    }
}
