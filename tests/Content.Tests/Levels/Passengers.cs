using Kerbline.Content.Levels.Elements;
using Kerbline.Content.Measures.Routes;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.UI;
using VirovovIror.Waypoints;

namespace Kerbline.Content.Tests.Levels;

public sealed class Passengers
{
    [Fact]
    public void AllChildrenGetInWhileTheVanStandsAtTheSchool()
    {
        using var run = new DrivenLevel("Halvesk_Car/level05");
        var stop = World.FindAll<Checkpoint>().Single();
        var waiting = World.FindAll<Boarding>().Single().Transform;
        var children = Enumerable.Range(0, waiting.ChildCount).Select(waiting.Child).ToList();
        Assert.All(children, child => Assert.True(child.Object.Active));
        run.Drive(limit: 70);
        Assert.True(stop.IsVisited);
        Assert.All(children, child => Assert.False(child.Object.Active));
    }

    [Fact]
    public void WhoStandsTooFarOnAtTheSchoolSeesHowMuchIsMissing()
    {
        using var run = new DrivenLevel("Halvesk_Car/level05");
        run.Game.StepSeconds(1);
        var route = WaypointManager.Instance!;
        var stop = World.FindAll<Checkpoint>().Single();
        while (route.ActiveWaypoint != stop)
            route.HandleWaypointWaypointVisited(route.ActiveWaypoint!);

        var school = stop.Transform;
        GameManager.Instance!.Vehicle!.Rigidbody.Teleport(school.Position + 2.4f * school.Forward, school.Rotation);
        run.Game.StepSeconds(2);
        Assert.True(Core.UI.GetWindow(WindowKeys.ParkingIndicatorHud) is { IsVisible: true });
        Assert.InRange(PropertyKeys.ParkingPrecision.Value, 0.8f, PropertyKeys.RequiredParkingPrecision.Value - 0.01f);
    }
}
