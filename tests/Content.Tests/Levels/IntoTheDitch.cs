using Kerbline.Content.Measures.Routes;
using Kerbline.Content.Sceneries;
using Kerbline.Content.Sceneries.Blocks;
using Kerbline.Content.Sceneries.Ground;
using Kerbline.Engine.Input;
using VirovovIror.Controls;
using VirovovIror.Gameplay;
using VirovovIror.Scoring;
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

    /// <summary>A lorry beside the road paid for the sides of the ditch as for a telegraph pole.</summary>
    [Theory]
    [InlineData(1.8f, 8)] // metres beside the road, degrees towards the field
    [InlineData(3.4f, -8)]
    public void TheGroundBelowIsNoBump(float aside, float turn)
    {
        using var run = new DrivenLevel("LakeSide_Truck/level01");
        DriverSwitches.Engine();
        DriverSwitches.Belt();
        var city = SceneryCatalogue.City("LakeSide")!;
        var camp = city.Spots["Camp4"].At;
        var way = city.Entries.MinBy(entry => Vector2.Distance(entry.Side.At(entry.Way, 0), new Vector2(camp.X, camp.Z)));
        float start = way.From - 13.7f;
        Vector2 at = way.Side.At(start, aside), ahead = way.Side.Ahead(start);
        var heading = Maths.LookAlong(new Vector3(ahead.X, 0, ahead.Y)) * Quaternion.CreateFromAxisAngle(Vector3.UnitY, -turn * MathF.PI / 180);
        var lorry = GameManager.Instance!.Vehicle!;
        lorry.JumpTo(new Vector3(at.X, way.Side.HeightAt(start) + 0.4f, at.Y), heading);
        run.Game.StepSeconds(1);
        lorry.Rigidbody.Velocity = 6 * lorry.Transform.Forward;
        run.Game.Input.Press(Keys.W);
        run.Game.StepSeconds(3.5f);
        Assert.DoesNotContain(ComfortPoints.Instance!.Account.Entries, entry => entry.Type == ComfortPointsType.Crash);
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
