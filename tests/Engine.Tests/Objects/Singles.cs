using Kerbline.Engine.Hosting;

namespace Kerbline.Engine.Tests;

public class Singles
{
    [Fact]
    public void AManagerIsFoundFromTheMomentItIsThere()
    {
        using var game = new HeadlessHost();
        Assert.Null(World.Single<Manager>());
        var hidden = new SceneObject("Hidden") { Active = false }.Add<Manager>();
        Assert.Null(World.Single<Manager>());
        Assert.Same(hidden, World.Single<Manager>(inactiveToo: true));
        World.DestroyNow(hidden.Object);
        Assert.Null(World.Single<Manager>());

        var later = new SceneObject("Later") { Active = false };
        var manager = later.Add<Manager>();
        Assert.Null(World.Single<Manager>());
        later.Active = true;
        Assert.Same(manager, World.Single<Manager>());

        World.DestroyNow(later);
        Assert.Null(World.Single<Manager>());
        Scenes.Register("office", _ => Office());
        Scenes.LoadNow("office");
        Assert.NotNull(World.Single<Manager>());
    }

    private static IEnumerable<float> Office()
    {
        new SceneObject("Desk").Add<Manager>();
        Assert.Null(World.Single<Manager>()); // it still sleeps
        yield return 1;
    }

    private sealed class Manager : Behaviour;
}
