using DataManagement;
using Kerbline.Content.Measures.Routes;
using Kerbline.Content.Missions;
using VirovovIror;
using VirovovIror.Controls;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.Traffic;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Tests.Traffic;

/// <summary>The player has green and drives straight on. A bus waits at the same lights and wants to turn over or into his lane.</summary>
public sealed class GivingWay : IDisposable
{
    private const TrafficVehicleType bus = TrafficVehicleType.Car8;

    private readonly DrivenLevel run = new("Halvesk_Car/level01");

    public void Dispose() => run.Dispose();

    /// <param name="from">The lane of the bus, and the one into which it turns.</param>
    /// <param name="comes">It comes when the player's light changes to this.</param>
    /// <param name="reaction">Seconds of green until the player sets off from his line.</param>
    /// <param name="away">Metres from his line at which he comes with 47 km/h instead.</param>
    [Theory]
    [InlineData("r5.B1", "r24.B0", LightState.Red, 2.5f, 0)]
    [InlineData("r5.B1", "r24.B0", LightState.Red, 0, 80)]
    [InlineData("r24.F0", "r5.F0", LightState.Green, 3, 15)]
    public void ABusLetsThePlayerPass(string from, string to, LightState comes, float reaction, float away)
    {
        const float pace = 13, least = 1.2f; // m/s, seconds between the two
        var town = new Town("Halvesk");
        var start = town.On("r4.F0", 0.5f);
        Assets.Register(LevelDataManager.CreateDataPath("level02", "Halvesk_Car"), () => Serializer.Serialize(
            new LevelPlan(target: 60).Start(start).Ahead(bus, town.Route(0.75f, from, to), start).Finish(town.At("Station5")).Make("level02"))!);
        run.Change("Halvesk_Car/level02");
        var lane = TrafficManager.Instance!.trafficGroups.Find(lane => lane.GUID == "r4.F0")!;
        WaitFor(comes == LightState.Red ? LightState.Green : LightState.Red);
        WaitFor(comes);

        var player = (Car)GameManager.Instance!.Vehicle!;
        var (ahead, turned) = (player.Transform.Forward, player.Transform.Rotation);
        PropertyKeys.CanDrive.Value = true;
        player.JumpTo(player.Transform.Position + 4 * ahead, turned); // now the bus comes
        run.Game.StepSeconds(0.5f);
        player.JumpTo(lane.points[^1].cachedGlobalPosition - (9.5f + away) * ahead, turned);
        WaitFor(LightState.Green);
        var other = Assert.Single(TrafficManager.Instance.activeTrafficCars, car => car.vehicleType == bus && car.Route.Exists(IsOnItsWay));
        run.Game.StepSeconds(reaction);

        var input = PlayerInput.Instance;
        (input.UseRemote, input.remoteThrottle) = (true, 1);
        var middle = lane.crossing!.Transform.Position;
        while (Vector3.Dot(middle - player.Transform.Position, ahead) > -10)
        {
            if (away > 0)
                player.Rigidbody!.Velocity = pace * ahead;

            run.Game.Step();
            for (float part = -other.nose; part <= other.nose; part += 0.5f)
            {
                var place = player.Transform.PointToLocal(other.CarPosition + part * other.Transform.Forward);
                Assert.False(MathF.Abs(place.X) < 2 && place.Z > 0 && place.Z < least * player.Velocity, $"It is {place.Z:0.0} m before the player.");
            }
        }

        Assert.Empty(run.Errors);

        void WaitFor(LightState state) => Assert.True(run.Game.StepUntil(() => lane.crossing!.lightsStates[(int)lane.incomingSide] == state, limit: 60));

        bool IsOnItsWay(TrafficPointData point) => TrafficManager.Instance!.trafficGroups[point.groupId].GUID == from;
    }
}
