/*
 * Checks that the dots of MRRadar and the pointers of MRMap follow the things marked for them. The
 * constructor starts a level and makes both displays; a test then puts its things in place and
 * calls Begin, which restarts the level and waits until it is played. After that the tests move
 * things or the player, step the host and read both lists.
 */
using Kerbline.Engine.Interface;
using Kerbline.Game.Tests.Levels;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Traffic;

namespace Kerbline.Game.Tests.Traffic.Map;

public sealed class RadarTests : IDisposable
{
    private readonly LevelRun run = new();
    private readonly MRMap map;
    private readonly MRRadar radar;

    /// <summary>Both stand there before the player does.</summary>
    public RadarTests()
    {
        run.Play("level01");
        Assets.RegisterTemplate("Pointer", root =>
        {
            var face = root.Add<Face>();
            root.Add<MRRadarPointer>().drawnParts = [face];
        });
        // One pointer serves as the template for enemies and targets, on the map as well as on the
        // radar.
        var pointer = Assets.Load<SceneObject>("Pointer")!.Get<MRRadarPointer>()!;
        map = new SceneObject("Map").Add<MRMap>(made =>
        {
            made.mapPlane = made.Transform;
            made.pointerTemplates =
            [
                new() { objectType = Radar3DObjectType.ENEMY, pointer = pointer },
                new() { objectType = Radar3DObjectType.TARGET, pointer = pointer }
            ];
        });
        map.Transform.Position = new Vector3(0, 100, 0);
        radar = new SceneObject("Radar").Add<MRRadar>(made =>
        {
            made.enemyRadarObject = made.targetRadarObject = pointer;
            made.dotsParent = new SceneObject("Dots").Transform;
            made.mapScale = 5;
        });
    }

    public void Dispose() => run.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void FarThingsHaveADotInTheirDirection(bool mirrored)
    {
        PropertyKeys.InvertCamera.Value = mirrored;
        Put(new Vector3(30, 0, 0), Radar3DObjectType.ENEMY);
        Begin();
        // The thing is 30 m away but its dot is 5 from the middle, so only the direction is kept.
        // A mirrored camera turns the sign of x.
        Assert.Equal(0, Vector2.Distance(new Vector2(mirrored ? -5 : 5, 0), radar.PlaceOf(radar.RadarDots[0])), 0.1f);

        // What was on the right lies ahead of him who turns there.
        Player.Angles = new Vector3(0, 90, 0);
        run.Host.Step(3);
        Assert.Equal(0, Vector2.Distance(new Vector2(0, 5), radar.PlaceOf(radar.RadarDots[0])), 0.1f);
        Assert.True(radar.RadarDots[0].IsShown);

        Player.Position = new Vector3(12, Player.Position.Y, 0);
        run.Host.Step(3);
        // The thing is now 30 - 12 = 18 m away. Its dot is hidden but stays in the list.
        Assert.False(radar.RadarDots[0].IsShown);
        Assert.Empty(run.Errors);
    }

    [Fact]
    public void EachThingHasOnePointerForAsLongAsItIsThere()
    {
        // The coin is no goal and so gets a pointer on the map but no dot on the radar. The car
        // gets both, the player neither.
        var coin = Put(new Vector3(3, 0, 4), Radar3DObjectType.TARGET, isGoal: false);
        var car = Put(new Vector3(50, 0, 0), Radar3DObjectType.ENEMY, moves: true);
        Put(default, Radar3DObjectType.PLAYER);
        Begin();
        // Both are known already; registering them again must not give them a second pointer.
        map.RegisterObject(coin);
        radar.RegisterObject(car);
        Assert.Equal([coin, car], map.OnMapPointers.Select(pointer => pointer.ObjectPointed));
        Assert.Equal([car], radar.RadarDots.Select(dot => dot.ObjectPointed));

        // Both things move, but only the car was put there with moves set, so the coin's pointer
        // stays at (3, 4). Pointers lie at 101, one above the map's 100, whatever the height of
        // the thing.
        coin.Transform.Position = car.Transform.Position = new Vector3(7, 1, 8);
        run.Host.Step(2);
        Assert.Equal([new Vector3(3, 101, 4), new Vector3(7, 101, 8)], map.OnMapPointers.Select(pointer => pointer.Transform.Position));

        coin.Object.Active = false;
        // An inactive thing hides its pointer without a step and keeps it; a destroyed one loses
        // it within the next two steps.
        Assert.False(map.OnMapPointers[0].IsShown);
        World.Destroy(car.Object);
        run.Host.Step(2);
        Assert.Equal(coin, Assert.Single(map.OnMapPointers).ObjectPointed);
        Assert.Empty(radar.RadarDots);
        // The car's pointer has to leave the scene too, not just the list.
        Assert.Equal(1, map.Transform.ChildCount);
        Assert.Empty(run.Errors);
    }

    private static Transform Player => GameManager.Instance!.Vehicle!.Transform;

    private static MRObjectDetectedOnRadar Put(Vector3 place, Radar3DObjectType type, bool isGoal = true, bool moves = false)
    {
        var thing = new SceneObject($"{type}");
        thing.Transform.Position = place;
        return thing.Add<MRObjectDetectedOnRadar>(mark =>
            (mark.objectType, mark.alwaysShowOnRadar, mark.updateRadarPosition) = (type, isGoal, moves));
    }

    /// <summary>
    /// To be called once the things are in place, so that the restarted level begins with them.
    /// </summary>
    private void Begin()
    {
        run.Level.RestartLevel();
        run.WaitFor(GameState.Playing);
        run.Host.Step(3);
    }

    private sealed class Face : PointerFace
    {
        public override void Paint(Painter painter, MRObjectDetectedOnRadar pointed, ITownMap map) { }
    }
}
