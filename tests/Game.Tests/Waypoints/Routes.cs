using System.Runtime.CompilerServices;
using Kerbline.Engine.Drawing;
using VirovovIror.UI;
using VirovovIror.Waypoints;

namespace Kerbline.Game.Tests.Waypoints;

public sealed class Routes : IDisposable
{
    private readonly RouteRun run = new();
    private readonly List<string> told = [];

    public void Dispose() => run.Dispose();

    [Fact]
    public void GatesCountInTheirOrder()
    {
        run.Gates(2, 0, 1).Play();
        Listen();
        Assert.Equal([0, 1, 2], run.Route.Waypoints.Select(gate => gate.Index));

        run.MoveTo(0, 20);
        Assert.Equal(0, run.Route.ActiveWaypointIndex);
        run.MoveTo(0, 10);
        run.MoveTo(0, 20);
        run.MoveTo(0, 10);
        run.MoveTo(0, 30);
        Assert.Equal("0 driven, 1 driven, 2 driven, all", string.Join(", ", told));
        Assert.True(run.Route.VisitedAll);
        Assert.Null(run.Route.ActiveWaypoint);

        run.Restart();
        Assert.False(run.Route.VisitedAll);
        Assert.Equal(0, run.Route.ActiveWaypoint!.Index);
        Assert.Empty(run.Errors);
    }

    [Fact]
    public void TheNextGateShinesAndThoseAfterItAreFaint()
    {
        run.Gates(0, 1, 2, 3).Play();
        run.Wait(0.7f);
        Assert.Equal([1, 0.25f, 0.1f, 0], Seen());

        run.MoveTo(0, 10, seconds: 0.7f);
        Assert.Equal([0, 1, 0.25f, 0.1f], Seen());
        Assert.Equal([false, true, true, true], run.Route.Waypoints.Select(gate => gate.waypointVisualInstance!.Enabled));

        run.Route.Waypoints[0].IsVisited = false; // time was wound back
        run.Route.WaypointStateChanged(run.Route.Waypoints[0]);
        run.Wait(0.7f);
        Assert.Equal([1, 0.25f, 0.1f, 0], Seen());
        Assert.Equal(0, run.Route.ActiveWaypoint!.Index);

        run.Route.waypointAppearanceTime = 1;
        run.MoveTo(0, 0);
        run.MoveTo(0, 10); // the fourth is still appearing when the run begins anew
        run.Restart();
        run.Wait(1.2f);
        Assert.Equal([1, 0.25f, 0.1f, 0], Seen());

        float[] Seen() => [.. run.Route.Waypoints.Select(gate => gate.waypointVisualInstance!.Visibility)];
    }

    /// <summary>Showing it let its sparks wait anew.</summary>
    [Fact]
    public void TheNextRingGlowsAsSuch()
    {
        Assets.RegisterTemplate("Prefabs/Particles/WayPointRoundNew", root => root.Add<ParticleWaypointVisualCircle>(ring =>
            (ring.allowColorChanges, ring.particles) = (true, [AddSparks(root), AddSparks(root)])));
        run.Put("Waypoint/Gate", new Vector3(0, 0, 10), ("index", 0), ("visualType", (int)WaypointVisualType.Ring)).Play();
        run.Wait(0.7f);
        Assert.True(((ParticleWaypointVisualCircle)run.Route.Waypoints[0].waypointVisualInstance!).particles[1].Object.Active);

        static Particles AddSparks(SceneObject root) => new SceneObject("Sparks", root.Transform).Add<Particles>();
    }

    /// <summary>Each holds its whole mission.</summary>
    [Fact]
    public void GatesLeaveMemoryWhenTheNextMissionComes()
    {
        var gates = PlayWithGates();
        run.Play("level02");
        run.Wait(1);
        GC.Collect();
        Assert.DoesNotContain(gates, gate => gate.IsAlive);
    }

    [MethodImpl(MethodImplOptions.NoInlining)] // else its values would keep them
    private List<WeakReference> PlayWithGates()
    {
        run.Gates(0, 1, 2).Play();
        run.Wait(1);
        return [.. run.Route.Waypoints.Select(gate => new WeakReference(gate))];
    }

    [Fact]
    public void AGateRisesAsOneComesNearer()
    {
        run.Put("Waypoint/Gate", new Vector3(0, 0, 90), ("index", 0)).Play();
        run.Wait(0.7f);
        var gate = run.Route.Waypoints[0].waypointVisualInstance!.Transform;
        foreach (var (place, up) in ((float, float)[])[(0, 0), (40, 0.7071f), (70, 1)])
        {
            run.MoveTo(0, place);
            Assert.Equal(up, gate.Up.Y, 0.01f);
        }
    }

    [Fact]
    public void ARouteMayAllowToPassGatesOver()
    {
        run.Gates(0, 1).Put("Waypoint/Group", Vector3.Zero, ("visitMode", VisitMode.OrderedAllowSkipping)).Play();
        Listen();
        for (float z = 0; z <= 20; z += 0.5f)
            run.MoveTo(z < 19 ? 12 : 0, z, seconds: 0.02f); // far beside the first one

        run.Wait(0.2f);
        Assert.Equal("0 passed, 1 driven, all", string.Join(", ", told));
    }

    [Fact]
    public void ABusStopIsServedByItsDoors()
    {
        run.Put("Waypoint/BusStop", new Vector3(0, 0, 20), ("index", 0), ("time", 30f)).Play();
        var stop = (BusStop)run.Route.Waypoints[0];
        stop.ActivateNextBusStop();
        Assert.False(stop.IsVisited);

        run.MoveTo(-1.3f, 20);
        Assert.True(stop is { playerInside: true, IsFarFromKerb: true, CanOpenDoors: false });
        run.MoveTo(0, 22);
        Assert.True(stop.CanOpenDoors);
        Assert.Equal(0, HaltDistance.Now(2)); // nobody is sent back as well
        Assert.False(run.Route.VisitedAll);
        stop.ActivateNextBusStop();
        Assert.True(stop is { IsVisited: true, DoorsOpened: true, CanOpenDoors: false });
        run.MoveTo(0, 40);
        Assert.False(stop.DoorsOpened);
    }

    private void Listen()
    {
        run.Route.WaypointVisited += (gate, driven) => told.Add($"{gate.Index} {(driven ? "driven" : "passed")}");
        run.Route.allWaypointsVisited += () => told.Add("all");
    }
}
