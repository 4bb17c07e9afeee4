using Kerbline.Engine.Hosting;

namespace Kerbline.Engine.Tests;

public class SceneLoads
{
    [Fact]
    public void ASceneWakesAtOnceAndGoesWithoutTraces()
    {
        using var game = new HeadlessHost();
        int woken = 0;
        Scenes.Register("town", scene => Town(() => woken++));
        var load = Scenes.Load("town");
        var kept = new SceneObject("Kept");
        World.KeepAcrossLoads(kept);
        Assert.True(game.StepUntil(() => load.IsDone, limit: 5));
        Assert.Equal(2, woken);
        Assert.NotEqual("town", Scenes.Active.Name);

        Scenes.Active = load.Result!;
        var house = new SceneObject("House");
        Assert.Same(load.Result, house.Scene);
        var unload = Scenes.Unload(load.Result);
        Assert.True(Scenes.Unload(load.Result).IsDone);
        Assert.True(game.StepUntil(() => unload.IsDone, limit: 5));
        Assert.Null(house.Alive());
        Assert.Null(World.FindNamed("First", inactiveToo: true));
        Assert.Same(kept, World.FindNamed("Kept"));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void OneSceneInPlaceOfAllOthers()
    {
        using var game = new HeadlessHost();
        Scenes.Register("town", scene => Town(() => { }));
        var thing = new SceneObject("Thing");
        var town = Scenes.LoadNow("town", additive: false)!;
        Assert.Null(thing.Alive());
        Assert.Equal([town], Scenes.Loaded);
        Assert.Same(town, Scenes.Active);
    }

    [Fact]
    public void AFailedSceneLeavesNothingAndAnswers()
    {
        using var game = new HeadlessHost();
        Scenes.Register("ruin", _ => Ruin());
        var load = Scenes.Load("ruin");
        game.Step(2);
        Assert.IsType<InvalidDataException>(load.Error);
        Assert.Null(World.FindNamed("Stone", inactiveToo: true));
        Assert.Null(Scenes.LoadNow("nowhere"));
        Assert.IsType<KeyNotFoundException>(Scenes.Load("nowhere").Error);
    }

    private static IEnumerable<float> Town(Action woke)
    {
        var first = new SceneObject("First");
        first.Add<Sleeper>().Woke = woke;
        yield return 0.5f;
        new SceneObject("Second", first.Transform).Add<Sleeper>().Woke = woke;
    }

    private static IEnumerable<float> Ruin()
    {
        new SceneObject("Stone");
        yield return 0.5f;
        throw new InvalidDataException("No roof.");
    }

    private sealed class Sleeper : Behaviour
    {
        public Action? Woke { get; set; }

        protected internal override void Created() => Woke!();
    }
}
