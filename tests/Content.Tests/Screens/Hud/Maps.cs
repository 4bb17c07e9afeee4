using Kerbline.Content.Screens.Map;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Traffic;
using VirovovIror.UI;
using VirovovIror.Waypoints;

namespace Kerbline.Content.Tests.Screens.Hud;

/// <summary>The small map and the map of the town in a running mission.</summary>
public sealed class Maps : IDisposable
{
    private readonly HeadlessHost game = new(new HostOptions
    {
        Start = () => GameStart.Begin(new StartChoice { Mission = "Halvesk_Car/level03" })
    });

    public Maps()
    {
        Assert.True(game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing, ElapsedTime: < 1 }, limit: 60));
        game.Step(10);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void TheLevelRestsWhileThePlayerLooksAtTheTown()
    {
        Tap(Keys.M);
        var map = Core.UI.GetWindow<TownMapWindow>()!;
        Assert.True(game.StepUntil(() => map.IsFocused && !map.IsInTransition, limit: 5));
        float time = Level.ElapsedTime;
        Assert.True(Level.IsPaused);

        // What is under the pointer stays there when the map grows.
        map.Zoom(3);
        var pixel = map.mapImage.ToScreen(new Vector2(100, 60));
        var place = map.PlaceAt(pixel)!.Value;
        game.Input.MoveMouse(pixel);
        game.Input.TurnWheel(2);
        game.Step(3);
        Assert.Equal(0, Vector3.Distance(place, map.PlaceAt(pixel)!.Value), 0.5f);

        var guide = TrafficGPS.Instance!;
        Click();
        Assert.InRange(Vector3.Distance(place, guide.Chosen!.Value), 0, 75);
        Assert.False(guide.Line.IsEmpty);
        WaypointManager.Instance!.ActiveWaypoint!.VisitWaypoint();
        Assert.Null(guide.Chosen); // the mission leads on from there

        Assert.Equal((true, time), (Level.IsPaused, Level.ElapsedTime));
        Tap(Keys.M);
        game.StepSeconds(4); // 3, 2, 1
        Assert.False(Level.IsPaused);

        // It rests the next time, too, when something else had paused it before, and has let it go on.
        Level.PauseLevel(true);
        Tap(Keys.M);
        Assert.True(game.StepUntil(() => map.IsFocused && !map.IsInTransition, limit: 5));
        Level.PauseLevel(false);
        Tap(Keys.M);
        game.StepSeconds(1);
        Tap(Keys.M);
        Assert.True(game.StepUntil(() => map.IsFocused && !map.IsInTransition, limit: 5));
        Assert.True(Level.IsPaused);
        Assert.Empty(game.Errors);
    }

    /// <summary>The names stand where the houses are, and behind most of those runs another street.</summary>
    [Fact]
    public void APlaceOfTheListIsReachedByItsEntry()
    {
        var (map, guide) = (Core.UI.GetWindow<TownMapWindow>()!, TrafficGPS.Instance!);
        Tap(Keys.M);
        game.WaitForWindow(WindowKeys.Map);
        var row = map.places[0].Area;
        float top = row.Transform.Position.Y;
        map.LeadTo(0);
        game.Step(3);
        Assert.True(map.legend[^1].Object.ActiveInScene);
        Assert.Equal(top, row.Transform.Position.Y, 1f); // the mouse still lies on it
        for (int i = 0; i < map.places.Count(place => place.Object.Active); i++)
        {
            map.LeadTo(i);
            string name = map.ground.Map!.Names.Where(name => name.Room == 0).ElementAt(i).TextKey;
            var entry = World.FindAll<ParkingArea>().Single(area => area.nameKey == name).entry;
            Assert.InRange(Vector3.Distance(entry, guide.Chosen!.Value), 0, 20);
        }

        float end = guide.Line.Length - 1;
        Level.Vehicle!.JumpTo(guide.Line.At(end), Maths.LookAlong(guide.Line.DirectionAt(end)));
        game.Step(10);
        Assert.Null(guide.Chosen); // and nobody is led back there when he drives on
        Assert.False(guide.Line.IsEmpty);
    }

    /// <summary>The cross opens the map, too, to the left.</summary>
    [Fact]
    public void WithAPadAPlaceCanBeChosenOnTheMap()
    {
        var pad = game.Input.PlugPad();
        Press(PadButton.Left);
        game.WaitForWindow(WindowKeys.Map);
        Press(PadButton.Left);
        game.StepSeconds(0.5f);
        var map = Core.UI.GetWindow<TownMapWindow>()!;
        Assert.True(map.IsFocused);
        Assert.Contains(map.places, place => place.Object == InterfaceInput.Current!.Focused);

        void Press(PadButton button)
        {
            foreach (bool isDown in (bool[])[true, false])
            {
                game.Input.Set(pad, button, isDown);
                game.Step(2);
            }
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AheadIsUpAndRightIsRight(bool mirrored)
    {
        PropertyKeys.InvertCamera.Value = mirrored;
        game.Step(2);
        var view = World.Find<GPSCameraPlayer>()!;
        var car = Level.Vehicle!.Transform;
        var ahead = view.Place(car.Position + 10 * car.Forward) - view.playerPlace;
        var right = view.Place(car.Position + 10 * car.Right) - view.playerPlace;
        Assert.Equal(0, ahead.X, 0.2f);
        Assert.Equal(10 * view.Scale, ahead.Y, 0.2f);
        Assert.Equal((mirrored ? -10 : 10) * view.Scale, right.X, 0.2f);
        Assert.Equal(0, view.TurnOf(car), 0.1f);
    }

    private static GameManager Level => GameManager.Instance!;

    private void Tap(Keys key)
    {
        game.Input.Tap(key);
        game.Step(4);
    }

    private void Click()
    {
        game.Input.Press(MouseButton.Left);
        game.Step(2);
        game.Input.Release(MouseButton.Left);
        game.Step(2);
    }
}
