using Kerbline.Content.Levels.Elements;
using Kerbline.Content.Measures.Routes;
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
}
