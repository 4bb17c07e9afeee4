using Kerbline.Content.Measures.Routes;
using Kerbline.Content.Sceneries;
using Kerbline.Content.Sceneries.Blocks;
using Kerbline.Content.Sceneries.Ground;
using VirovovIror.Controls;
using VirovovIror.Gameplay;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Tests.Levels;

public class IntoTheDitch
{
    /// <summary>Along its bottom, and with the nose in the field: low sports cars and lorries, too.</summary>
    [Fact]
    public void WhoeverLeavesTheRoadComesBackByHimself()
    {
        const string mission = "LakeSide_Car/level01";
        using var run = new DrivenLevel(mission);
        var city = SceneryCatalogue.City("LakeSide")!;
        var (side, way) = Nearest(city, GameManager.Instance!.Vehicle!.Transform.Position);
        Vector2 ahead = side.Ahead(way), inwards = side.Inwards(way);
        foreach (var (vehicle, aside) in ((string, float)[])[("Torvan_T150", 4.4f), ("Zerith", 4.4f), ("Grent_L8", 3)]) // before the fence
        {
            run.Change(mission, vehicle: vehicle);
            var car = (Car)GameManager.Instance!.Vehicle!;
            DriverSwitches.Engine();
            Put(car, Ditches.Middle, ahead);
            Drive(car, throttle: 0.8f, brakes: 0, steer: 0.6f, $"{vehicle} along the ditch"); // the block lies on the left
            Put(car, aside, inwards);
            Drive(car, throttle: 0, brakes: 0.8f, steer: 0, $"{vehicle} backwards out of the field"); // that key also drives back
        }

        Assert.Empty(run.Errors);

        void Put(Car car, float aside, Vector2 heading)
        {
            var at = side.At(way, aside);
            car.JumpTo(new Vector3(at.X, side.HeightAt(way) + 0.3f, at.Y), Maths.LookAlong(new Vector3(heading.X, 0, heading.Y)));
            (PlayerInput.Instance.remoteThrottle, PlayerInput.Instance.remoteBrakes) = (0, 0);
            run.Game.StepSeconds(1);
        }

        void Drive(Car car, float throttle, float brakes, float steer, string what)
        {
            var hands = PlayerInput.Instance;
            (hands.UseRemote, hands.remoteThrottle, hands.remoteBrakes, hands.remoteSteer) = (true, throttle, brakes, steer);
            Assert.True(run.Game.StepUntil(() => Aside(car) < -1, limit: 12), $"{what}: {Aside(car):0.0} m from the road's edge with {car.Velocity:0.0} m/s");
            Assert.Equal(GameState.Playing, GameManager.Instance!.GameState);
        }

        float Aside(Car car)
        {
            var place = car.Transform.Position;
            return Vector2.Dot(new Vector2(place.X, place.Z) - side.At(way, 0), inwards);
        }
    }

    /// <summary>The middle of the longest ditch in reach.</summary>
    private static (BlockSide Side, float Way) Nearest(City city, Vector3 place)
    {
        var ditches = new Ditches(city);
        return (from block in city.Blocks
                from side in block.Sides
                from ditch in ditches.Along(side)
                where ditch.To - ditch.From > 60
                let way = (ditch.From + ditch.To) / 2
                orderby Vector2.Distance(side.At(way, 0), new Vector2(place.X, place.Z))
                select (side, way)).First();
    }
}
